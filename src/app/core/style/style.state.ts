/*
 * Holds the app's look in the store, starting from `defaults` so that readers have a complete
 * style before any answer. Each `SetStyle` is run through `givenSettings` together with those
 * defaults, and the result is patched in.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import type { StyleSettings } from '../../backend/types/style';
import { givenSettings } from '../given-settings';
import { SetStyle } from './style.actions';

export const STYLE_STATE = new StateToken<StyleSettings>('StyleState');

export const defaults: StyleSettings = {
  appMaxWidth: 800,
  style: {},
  bottomMenu: {},
  elementBackgroundColor: '#000',
  elementTextColor: '#fff',
  sideMenuLogoImage: '',
  customCss: '',
  sideMenuShowDivider: false,
  sideMenuShowDevelopedBy: false,
  contentImageRateProduct: 1,
  contentImageRateArticle: 1,
  blockBalanceHorizontalMargin: 0,
  blockBalanceVerticalMargin: 0,
  pageBgColor: '#f3f3f3',
  blockBgColor: '#e3e7e7',
  mainColor: '#000',
  blackColor: '#000',
  whiteColor: '#fff',
};

@State({ name: STYLE_STATE, defaults })
@Injectable()
export class StyleState {
  @Action(SetStyle)
  setStyle(ctx: StateContext<StyleSettings>, { style }: SetStyle): void {
    // A patch replaces top-level fields only: a new `bottomMenu` takes the old one's place whole,
    // and fields it leaves out stay.
    ctx.patchState(givenSettings(style, defaults));
  }
}
