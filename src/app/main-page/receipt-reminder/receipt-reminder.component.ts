/*
 * Shows a picture over the page to a logged-in buyer whose page data says that he has not agreed
 * to electronic receipts. An effect follows that condition and the page's visibility, and each run
 * starts a check of the stored day. On a new day the check stores the day first, then reads the
 * count of earlier reminders and decides whether to show the picture.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { fromEvent } from 'rxjs';
import { ASSET_STORE } from '../../../editions/hosts';
import { AuthService } from '../../backend/auth.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';
import type { MainPageModel } from '../../core/main-page/main-page.model';

const MOST_REMINDERS = 3;

/** Reminds a buyer to agree to electronic receipts: at most once a day, and on three days in all. */
@Component({
  selector: 'app-receipt-reminder',
  imports: [IonIcon],
  template: `
    @if (isShown()) {
      <div class="backdrop">
        <button type="button" class="picture" (click)="goToProfile()">
          <img alt="Получайте чеки на почту" [src]="picture" />
        </button>
        <button type="button" class="close" aria-label="Закрыть" (click)="isShown.set(false)">
          <ion-icon aria-hidden="true" [icon]="closeIcon" />
        </button>
      </div>
    }
  `,
  styleUrl: './receipt-reminder.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptReminderComponent {
  private readonly storage = inject(StorageService);
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);

  readonly data = input.required<MainPageModel>();

  protected readonly isShown = signal(false);
  protected readonly picture = `${ASSET_STORE}kvr-upload/brands/quentovy/img/receipt.png`;
  protected readonly closeIcon = close;

  /**
   * The strict comparison matters: while the consent is undefined, nothing is known of the buyer
   * and no reminder is due.
   */
  private readonly isWanted = computed(
    () => this.auth.isLogged() && this.data().is_agreed_receive_electronic_receipt() === false,
  );
  private readonly checkLastVisitDate = oneRun(() => this.remindOnNewDay());

  constructor() {
    // An app that stays open overnight comes back into view on a new day.
    const visible = toSignal(fromEvent(document, 'visibilitychange'));
    // The value of `visible` is not used; reading it makes the effect run again on each visibility
    // change. Hiding the page triggers it too, and the stored day then ends the check early.
    effect(() => {
      visible();
      if (this.isWanted()) {
        // Untracked, so that signals read while the check starts don't become reasons to run the
        // effect again.
        void untracked(this.checkLastVisitDate);
      }
    });
  }

  protected async goToProfile(): Promise<void> {
    this.isShown.set(false);
    await this.nav.profileEdit();
  }

  private async remindOnNewDay(): Promise<void> {
    const today = new Date().getDate();
    if ((await this.stored(STORAGE_KEYS.dayOfMonth)) === today) {
      return;
    }
    // Stored even when the reminders are used up, so later checks on this day stop after their
    // first read.
    await this.storage.set(STORAGE_KEYS.dayOfMonth, String(today));
    const count = await this.stored(STORAGE_KEYS.receiptDayCount);
    // Counts 0, 1 and 2 show the picture and are stored as 1, 2 and 3; from 3 on nothing shows.
    if (count < MOST_REMINDERS) {
      this.isShown.set(true);
      await this.storage.set(STORAGE_KEYS.receiptDayCount, String(count + 1));
    }
  }

  /**
   * A missing or empty value reads as 0. As a day that matches no date, so the first check finds a
   * new day; as a count it means no reminder yet.
   */
  private async stored(key: string): Promise<number> {
    return Number((await this.storage.get(key)).value || 0);
  }
}
