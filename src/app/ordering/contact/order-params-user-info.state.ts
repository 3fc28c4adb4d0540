/*
 * Holds the contact details of an order as one slice of the NGXS store, with its shape, its
 * starting values and the handlers that write it. A handler patches its own field, leaves the
 * others as they are, and neither checks nor converts the value.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import {
  SetCutlery,
  SetMiddleName,
  SetName,
  SetPersons,
  SetPhone,
  SetSurname,
} from './order-params-user-info.actions';

/** Pieces of each kind to put into the bag. */
export interface Cutlery {
  spoon: number;
  fork: number;
  knife: number;
  sticks: number;
}

/**
 * The defaults share this very object, so replace it with a new one rather than changing its
 * counts.
 */
export const NO_CUTLERY: Cutlery = { spoon: 0, fork: 0, knife: 0, sticks: 0 };

export interface OrderParamsUserInfoModel {
  name: string;
  surname: string;
  middleName: string;
  /** Digits only. */
  phone: string;
  persons: number;
  cutlery: Cutlery;
}

export const ORDER_PARAMS_USER_INFO_STATE = new StateToken<OrderParamsUserInfoModel>(
  'OrderParamsUserInfoState',
);

/**
 * Also fills the gaps in the service's setAll, so a change here affects that as well as the
 * starting state.
 */
export const defaults: OrderParamsUserInfoModel = {
  name: '',
  surname: '',
  middleName: '',
  phone: '',
  persons: 1,
  cutlery: NO_CUTLERY,
};

type Context = StateContext<OrderParamsUserInfoModel>;

/** Whom an order is for. */
@State({ name: ORDER_PARAMS_USER_INFO_STATE, defaults })
@Injectable()
export class OrderParamsUserInfoState {
  @Action(SetName)
  setName(ctx: Context, { name }: SetName): void {
    ctx.patchState({ name });
  }

  @Action(SetSurname)
  setSurname(ctx: Context, { surname }: SetSurname): void {
    ctx.patchState({ surname });
  }

  @Action(SetMiddleName)
  setMiddleName(ctx: Context, { middleName }: SetMiddleName): void {
    ctx.patchState({ middleName });
  }

  @Action(SetPhone)
  setPhone(ctx: Context, { phone }: SetPhone): void {
    ctx.patchState({ phone });
  }

  @Action(SetPersons)
  setPersons(ctx: Context, { persons }: SetPersons): void {
    ctx.patchState({ persons });
  }

  @Action(SetCutlery)
  setCutlery(ctx: Context, { cutlery }: SetCutlery): void {
    // patchState merges only the top level: the new object replaces all four counts together and
    // must be complete.
    ctx.patchState({ cutlery });
  }
}
