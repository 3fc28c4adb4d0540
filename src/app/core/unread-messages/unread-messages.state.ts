/*
 * Holds the unread count in the NGXS store, starting from 0. Its one handler replaces the count
 * and doesn't add to it.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import { SetNumOfUnreadMessages } from './unread-messages.actions';

export interface UnreadMessagesModel {
  numOfUnreadMessages: number;
}

/**
 * Ties the slice's name to its model, so that selectors built on the token are typed.
 */
export const UNREAD_MESSAGES_STATE = new StateToken<UnreadMessagesModel>('UnreadMessagesState');

export const defaults: UnreadMessagesModel = { numOfUnreadMessages: 0 };

@State({ name: UNREAD_MESSAGES_STATE, defaults })
@Injectable()
export class UnreadMessagesState {
  @Action(SetNumOfUnreadMessages)
  setNum(ctx: StateContext<UnreadMessagesModel>, { num }: SetNumOfUnreadMessages): void {
    ctx.patchState({ numOfUnreadMessages: num });
  }
}
