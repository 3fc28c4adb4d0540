/*
 * Fetches a card registration from the backend and shows its page in the bank frame, then waits
 * for the frame to tell the outcome. Success reloads the saved cards before the sheet closes with
 * true; a refusal or a failed request is shown to the buyer and closes it with false. Either way
 * the frame is released before the sheet is dismissed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { CardRegistration } from '../../backend/types/card';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { SheetBase } from '../../core/sheets/sheet-base';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { BankFrameComponent } from './bank-frame.component';

/** The bank's page on which a card is saved; closes with whether one was. */
@Component({
  selector: 'app-acquiring-card-add-page',
  imports: [BankFrameComponent, SheetHeaderComponent, VarTextPipe],
  template: `
    <app-sheet-header [title]="'acquiring-add-card.header.title' | var_text" />
    <app-bank-frame
      [url]="registration() && (registration()?.url ?? '')"
      [paymentId]="registration()?.payment_id"
      (told)="finish($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcquiringCardAddModal extends SheetBase<boolean> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly destroyRef = inject(DestroyRef);

  readonly acquiringId = input('');

  private readonly frame = viewChild.required(BankFrameComponent);
  /**
   * While undefined, the frame shows its loading text; a registration without a url becomes an
   * empty string, which makes it say that the page did not open.
   */
  protected readonly registration = signal<CardRegistration | undefined>(undefined);

  async ngOnInit(): Promise<void> {
    try {
      const request = { acquiring_id: this.acquiringId() };
      this.registration.set(await this.api.loadAcquiringCardRegistration(request));
    } catch (error) {
      // A request may fail after the sheet is gone; then there is no one to tell and nothing to
      // close.
      if (!this.destroyRef.destroyed) {
        await this.alerts.error(error);
        await this.close(false);
      }
    }
  }

  /** Takes the first message only: after it the sheet is on its way out. */
  protected readonly finish = oneRun(async (message: unknown): Promise<void> => {
    // Destructuring would throw on null, but the frame never passes null on.
    const { success, error_description } = message as { success?: unknown; error_description?: string };
    if (success === true) {
      // Reloading comes first so that whoever waits for the answer true finds the list already
      // fetched anew.
      await this.acquiringCards.load(true);
      await this.close(true);
    } else {
      // With `||` an empty description falls back to the general advice, too.
      await this.alerts.alert('Не удалось зарегистрировать карту', error_description || 'Попробуйте ещё раз');
      await this.close(false);
    }
  });

  private async close(isSaved: boolean): Promise<void> {
    // A payment seen as paid locks dismissal, so the lock has to be opened before `dismiss` is
    // called.
    this.frame().release();
    await this.dismiss(isSaved);
  }
}
