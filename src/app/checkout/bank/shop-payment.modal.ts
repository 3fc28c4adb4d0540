import { afterNextRender, ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { Id } from '../../backend/types/id';
import { SheetBase } from '../../core/sheets/sheet-base';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { AcquiringCardPaymentService } from './acquiring-card-payment.service';
import { BankFrameComponent } from './bank-frame.component';

/**
 * The bank's page on which an order is paid. The sheet answers true when it is known to be paid, false when the page
 * says that the payment has failed, and nothing otherwise: whoever opened it asks the backend how it went.
 */
@Component({
  selector: 'app-acquiring-card-add-page',
  imports: [BankFrameComponent, SheetHeaderComponent, VarTextPipe],
  template: `
    <app-sheet-header [title]="'shop-payment.header.title' | var_text" />
    <app-bank-frame [url]="url() ?? ''" [paymentId]="paymentId()" (told)="closeOnResult($event)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopPaymentModal extends SheetBase<boolean> {
  readonly url = input<string>();
  readonly paymentId = input<Id>();

  private readonly payment = inject(AcquiringCardPaymentService);
  private readonly frame = viewChild.required(BankFrameComponent);

  constructor() {
    super();
    const tracker = inject(ZentorService);
    afterNextRender(() => tracker.getEvents().goal(ZentorGoal.VisitPaymentPage));
  }

  /** Any message with a `success` of its own is the end, whatever it says. */
  protected async closeOnResult(message: unknown): Promise<void> {
    if (Object.hasOwn(Object(message), 'success')) {
      const { success } = message as { success: unknown };
      this.frame().release();
      await this.dismiss(this.payment.isPaid() || (success === false ? false : undefined));
    }
  }
}
