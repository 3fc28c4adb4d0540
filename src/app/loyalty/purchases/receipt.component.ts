/*
 * Holds the inputs and the output of one history entry for its template, together with the brand's
 * look. It converts nothing itself: the entry arrives as a ready `Receipt`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { HISTORY_LOOK } from './history-look';
import { PurchaseLinesComponent } from './purchase-lines.component';
import type { Receipt } from './receipt';
import { RepeatOrderButtonComponent } from './repeat-order-button.component';

/** One order or purchase of a history. */
@Component({
  selector: 'app-receipt',
  imports: [PurchaseLinesComponent, RepeatOrderButtonComponent],
  templateUrl: './receipt.component.html',
  styleUrl: './receipt.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptComponent {
  protected readonly look = inject(HISTORY_LOOK);

  /**
   * Optional because `receiptOfOrder` gives `undefined` for an order that is neither open nor
   * completed.
   */
  readonly receipt = input<Receipt>();
  /** Whether a tap anywhere on it opens the details. */
  readonly canOpen = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, so the listener has to know which receipt it belongs to.
   */
  readonly opened = output<void>();
}
