/*
 * Gives the rest of the app the unread count without any dealings with NGXS. A count set here
 * travels as an action to the state and comes back through both streams.
 */
import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngxs/store';
import { map } from 'rxjs';
import { SetNumOfUnreadMessages } from './unread-messages.actions';
import { UNREAD_MESSAGES_STATE } from './unread-messages.state';

/** How many push messages the buyer hasn't read. */
@Injectable({ providedIn: 'root' })
export class UnreadMessagesStateService {
  private readonly store = inject(Store);

  /**
   * Emits the present count on subscription, then again whenever it changes.
   */
  readonly showUnreadMessages = this.store.select(
    createSelector([UNREAD_MESSAGES_STATE], (state) => state.numOfUnreadMessages),
  );
  /** 1 when there is nothing to read, else 0. */
  readonly noUnreadMessages = this.showUnreadMessages.pipe(map((count) => (count > 0 ? 0 : 1)));

  setNumOfUnreadMessages(count: number): void {
    this.store.dispatch(new SetNumOfUnreadMessages(count));
  }
}
