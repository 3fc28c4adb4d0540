/*
 * Keeps the two menu lists in the NGXS store. An action brings a whole new list, its handler puts
 * it in place of the old one, and selectors of `NAVIGATION_STATE` see the result.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import type { MenuItem } from '../backend/types/menu';
import { SetBottomMenuItems, SetLeftMenuItems } from './navigation.actions';

export interface NavigationStateModel {
  leftMenuItems: readonly MenuItem[];
  bottomMenuItems: readonly MenuItem[];
}

export const NAVIGATION_STATE = new StateToken<NavigationStateModel>('NavigationState');

/**
 * Empty lists let readers take `length` before a menu is stored.
 */
export const defaults: NavigationStateModel = {
  leftMenuItems: [],
  bottomMenuItems: [],
};

/** The entries of the side menu and of the bottom menu. */
@State({ name: NAVIGATION_STATE, defaults })
@Injectable()
export class NavigationState {
  @Action(SetLeftMenuItems)
  setLeftMenuItems(ctx: StateContext<NavigationStateModel>, { leftMenuItems }: SetLeftMenuItems): void {
    // Patching keeps the other list's array, so streams compared by reference don't emit for it.
    ctx.patchState({ leftMenuItems });
  }

  @Action(SetBottomMenuItems)
  setBottomMenuItems(ctx: StateContext<NavigationStateModel>, { bottomMenuItems }: SetBottomMenuItems): void {
    ctx.patchState({ bottomMenuItems });
  }
}
