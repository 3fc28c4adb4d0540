import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import type { PushMessage } from '../../backend/types/content';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { MessagesService } from './messages.service';
import { MessageItemComponent } from './message-item.component';
import { getLastMonthMessages, prepareMessages } from './messages';
import { PushService } from './push.service';

/** Shown at first; the rest of the last month comes on request. */
const FIRST = 3;

/** Long enough for the placeholders not to flicker. */
const SHORTEST_LOADING_MS = 1000;

const SKELETON_HEIGHT = 86;

/** The sheet with what the organization and the buyer have written to each other. */
@Component({
  selector: 'app-messages-list',
  imports: [
    DatexPipe,
    FooterButtonComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    MessageItemComponent,
    ModalSwipeToCloseDirective,
  ],
  templateUrl: './messages-list.modal.html',
  styleUrl: './messages-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesListModal extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly messagesService = inject(MessagesService);
  private readonly auth = inject(AuthService);
  private readonly push = inject(PushService);
  private readonly metrica = inject(MetricaService);
  private readonly destroyRef = inject(DestroyRef);

  /** Whether a tapped notification has opened the list. */
  readonly fromPush = input(false);

  protected readonly loading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly messages = signal<readonly PushMessage[]>([]);
  /** The messages of the last month, while there are more of them than are shown. */
  protected readonly previous = signal<readonly PushMessage[]>([]);
  protected readonly skeletons = Array.from({
    length: Math.floor((window.innerHeight * 0.9) / SKELETON_HEIGHT),
  });

  constructor() {
    super();
    this.push.isMessageComponentOpened = true;
    this.destroyRef.onDestroy(() => (this.push.isMessageComponentOpened = false));
  }

  async ngOnInit(): Promise<void> {
    const shown = new Promise((resolve) => setTimeout(resolve, SHORTEST_LOADING_MS));
    this.loading.set(true);
    this.hasFailed.set(false);
    void this.sendMetricaEvents();
    try {
      const { list } = await this.api.pushNotificationList();
      if (this.destroyRef.destroyed) {
        // Closed too early: what nobody has seen stays unread.
        return;
      }
      const messages = prepareMessages(list);
      const lastMonth = getLastMonthMessages(messages);
      this.messages.set(messages.slice(0, FIRST));
      this.previous.set(lastMonth.length > FIRST ? lastMonth : []);
      await this.markUnreadMessagesAsRead(messages);
    } catch (error) {
      this.hasFailed.set(true);
      if (!this.destroyRef.destroyed) {
        await this.alerts.error(error);
      }
    }
    await shown;
    this.loading.set(false);
  }

  protected showLastMessages(): void {
    this.messages.set(this.previous());
    this.previous.set([]);
  }

  protected async leaveFeedback(): Promise<void> {
    await this.nav.openModal('FeedbackAddModal', { onSent: () => void this.ngOnInit() });
  }

  /** On the screen they stay marked as new until the list is opened again. */
  private async markUnreadMessagesAsRead(messages: readonly PushMessage[]): Promise<void> {
    const ids = messages.flatMap(({ id, read }) => (id && !read ? [id] : []));
    try {
      if (ids.length && this.auth.getToken()) {
        await this.api.pushNotificationsRead(ids);
      }
      this.messagesService.setUnreadToZero();
    } catch (error) {
      console.error('[MessagesListModal] not marked as read', error);
    }
  }

  private async sendMetricaEvents(): Promise<void> {
    await this.metrica.event('messages-list-modal');
    if (this.fromPush()) {
      await this.metrica.event('message-push-click');
    }
  }
}
