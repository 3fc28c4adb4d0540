import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { UnreadMessagesStateService } from '../../core/unread-messages/unread-messages-state.service';

/** Keeps the number of unread push messages up to date. */
@Injectable({ providedIn: 'root' })
export class MessagesService {
  private readonly api = inject(ApiService);
  private readonly state = inject(UnreadMessagesStateService);

  async setUnreadMessages(): Promise<void> {
    try {
      const { num_of_messages } = await this.api.unreadMessages();
      this.state.setNumOfUnreadMessages(num_of_messages);
    } catch (error) {
      console.error('[MessagesService] unread messages', error);
    }
  }

  setUnreadToZero(): void {
    this.state.setNumOfUnreadMessages(0);
  }
}
