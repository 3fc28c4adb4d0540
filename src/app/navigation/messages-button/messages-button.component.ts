/*
 * Shows signed-in buyers a button that opens the list of messages, with a badge for the unread
 * ones. The stream of counts becomes a signal, from which both the badge and the spoken label are
 * computed, so the two can't disagree.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Session } from '../../backend/session';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { NavService } from '../../core/nav/nav.service';
import { LineIconComponent } from '../../core/ui/line-icon.component';
import { UnreadMessagesStateService } from '../../core/unread-messages/unread-messages-state.service';

/** The envelope in a page's header: how many messages are unread, and the way to them. */
@Component({
  selector: 'app-messages-button',
  imports: [AppMetricaIdDirective, LineIconComponent],
  template: `
    @if (isLogged()) {
      <button
        type="button"
        appMetricaId="message-button-click"
        class="message-button message-button__button"
        [attr.aria-label]="label()"
        (click)="open()"
      >
        @if (unread(); as count) {
          <b class="message-button__text">{{ count }}</b>
        }
        <app-line-icon name="mail" />
      </button>
    }
  `,
  styleUrl: './messages-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesButtonComponent {
  private readonly unreadMessages = inject(UnreadMessagesStateService);
  private readonly nav = inject(NavService);

  protected readonly isLogged = inject(Session).isLogged;
  /**
   * Undefined until the stream gives its first value. `toSignal` ends the subscription together
   * with the component.
   */
  private readonly count = toSignal(this.unreadMessages.showUnreadMessages);
  /**
   * A count not yet known and a negative one both become 0, which the template takes as no badge.
   */
  protected readonly unread = computed(() => Math.max(this.count() ?? 0, 0));
  /**
   * With 3 unread the label ends in "непрочитанных: 3"; with 0 it names only the messages.
   */
  protected readonly label = computed(() =>
    this.unread() ? `Сообщения, непрочитанных: ${this.unread()}` : 'Сообщения',
  );

  protected open(): Promise<unknown> {
    return this.nav.openModal('MessagesListModal');
  }
}
