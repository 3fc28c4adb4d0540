/*
 * Takes a promo code from the input field, sends it to the backend and tells the buyer how it
 * went. The signals carry the whole state: the code, the lock that stops a second request, and the
 * text of a refusal. An attempt ends in one of three ways: accepted, refused, or broken off with
 * the result unknown. Acceptance and an unknown result both refresh the main page, while a refusal
 * only explains itself and unlocks the field.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { ApiService } from '../../backend/api.service';
import { isRefused, type ApiFailure } from '../../backend/types/api-response';
import { AlertService } from '../../core/alert/alert.service';
import { focusSoon } from '../../core/focus-soon';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';

/** When the page has come to rest; a keyboard that opens earlier makes it jump. */
const FOCUS_DELAY_MS = 300;

/** Where a buyer turns a promo code into bonuses. */
@Component({
  selector: 'app-promocode-page',
  imports: [IonButton, IonContent, IonInput, PageHeaderComponent, SafeHtmlPipe],
  templateUrl: './promocode.page.html',
  styles: `
    .reason {
      margin-top: calc(-1 * var(--s-2));
      color: var(--c-danger);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromocodePage {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly promocode = signal('');
  /** Whether a code is on its way, or has been accepted. */
  readonly disabled = signal(false);
  /** Why the code in the field was refused. */
  readonly errorDescription = signal('');

  private readonly inputElement = viewChild.required(IonInput);

  constructor() {
    // The input is looked up inside the callback because a required view child throws when read
    // before the view exists.
    focusSoon(() => this.inputElement().setFocus(), FOCUS_DELAY_MS);
  }

  protected changeCode(code: string): void {
    this.promocode.set(code);
    // The refusal belonged to the previous text, so any edit removes it.
    this.errorDescription.set('');
  }

  async applyPromocode(): Promise<void> {
    if (this.disabled()) {
      return;
    }
    // Set before the first await, so a second tap in the same tick is already turned away. Only a
    // failure resets it; an accepted code keeps the page locked.
    this.disabled.set(true);
    try {
      await this.api.activatePromocode(this.getPromocode());
    } catch (error) {
      this.disabled.set(false);
      // Without a clear refusal the code may have been used, so the balance is refreshed and no
      // reason is shown at the field.
      if (!isRefused(error)) {
        this.mainPageUpdate.updateSoon();
        await this.alerts.alert(
          'Связь прервалась',
          'Промокод мог примениться: это покажет баланс на главной странице.',
        );
        return;
      }
      this.errorDescription.set((error as ApiFailure | undefined)?.error_description ?? '');
      await this.alerts.error(error);
      return;
    }
    this.mainPageUpdate.updateSoon();
    await this.alerts.alert('', 'Промокод успешно применен');
    // The buyer may have left while the alert was open; navigating then would pull him away from
    // another screen.
    if (!this.destroyRef.destroyed) {
      await this.nav.main();
    }
  }

  /** Nine digits in a row get the hyphens of a printed code. */
  getPromocode(): string {
    // Only the first run of nine digits is split, so "1234567890" becomes "123-456-7890". Text
    // that already has hyphens or spaces, or holds no such run, passes unchanged.
    return this.promocode().replace(/(\d{3})(\d{3})(\d{3})/, '$1-$2-$3');
  }
}
