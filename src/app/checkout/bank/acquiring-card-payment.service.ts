import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';

const PERIOD_MS = 2500;

/** Asks the backend about a payment while the bank's page for it is open; one payment at a time. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardPaymentService {
  private readonly api = inject(ApiService);
  private readonly modals = inject(ModalCtrlService);

  private subscription?: ReturnType<typeof setInterval>;

  private readonly paid = signal(false);
  /** Whether the payment whose page is open has gone through. */
  readonly isPaid = this.paid.asReadonly();

  createSuccessPaymentSubscription(paymentId: Id): void {
    if (this.subscription) {
      return;
    }
    const subscription = setInterval(async () => {
      try {
        const { status } = await this.api.acquiringStatus({ payment_id: paymentId });
        // A late answer must not lock the next sheet.
        if ((status === 2 || status === 3) && subscription === this.subscription) {
          this.stopWatchAndUnsubscribe();
          this.modals.setIsCanDismissValue(false);
          this.paid.set(true);
        }
      } catch (error) {
        console.warn('[AcquiringCardPaymentService] no status', error);
      }
    }, PERIOD_MS);
    this.subscription = subscription;
  }

  stopWatchAndUnsubscribe(): void {
    clearInterval(this.subscription);
    this.subscription = undefined;
    this.paid.set(false);
  }
}
