/*
 * Lists the lines of a bill handed in as a whole, then the total; nothing is fetched or added up
 * here. RegisteredDeskButtonsComponent gets the bill first and opens this sheet by its class name,
 * with the bill under `order`. The footer button closes it through the inherited `dismiss`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { PrepaymentBill } from '../../backend/types/table';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';

/** What the guests of the table have ordered so far, and what it comes to. */
@Component({
  selector: 'app-prepayment-list-modal',
  imports: [FooterButtonComponent, ScrollModalDirective],
  template: `
    <header class="sheet-title">
      <span class="sign"><i class="app-icon-precheck" aria-hidden="true"></i></span>
      <h2>Предварительный счет</h2>
    </header>
    <div class="sheet-body modal-content-wrapper" scrollModal>
      @for (item of order().items; track $index) {
        <div class="row item">
          <span>{{ item.name }} × {{ item.count }}</span>
          @if (item.amount !== undefined) {
            <span class="amount">{{ item.amount }} ₽</span>
          }
        </div>
      }
      @if (order().amount !== undefined) {
        <b class="row item">
          <span>Итого</span>
          <span class="amount">{{ order().amount }} ₽</span>
        </b>
      }
    </div>
    <app-footer-button (action)="dismiss()">Закрыть</app-footer-button>
  `,
  styles: `
    .amount {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrepaymentListModalComponent extends SheetBase {
  /**
   * Amounts are compared with undefined, not tested for truth: an amount of 0 still shows as "0
   * ₽", while a missing one leaves out the price, or the whole total row.
   */
  readonly order = input.required<PrepaymentBill>();
}
