/*
 * Lets the buyer set a count for each kind of cutlery on a draft held in a signal. The draft
 * starts from the counts in the order's user info state, and the incrementers change only the
 * draft. The footer button hands the whole draft to the cart service and then closes the sheet
 * with true, so closing it any other way leaves the order's counts as they were.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { QuantityIncrementerComponent } from '../../core/controls/quantity-incrementer.component';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import type { Cutlery } from '../../ordering/contact/order-params-user-info.state';

/** Which cutlery goes with the order; counts until "Применить" only in this sheet. */
@Component({
  selector: 'app-cutlery-modal',
  imports: [FooterButtonComponent, QuantityIncrementerComponent],
  template: `
    <header class="sheet-title">
      <span class="sign"><i class="app-icon-fork" aria-hidden="true"></i></span>
      <h2>Приборы</h2>
    </header>
    <div class="sheet-body">
      <div role="list">
        @for (row of rows; track row.kind) {
          <div role="listitem" class="row" [class.active]="currentCutlery()[row.kind] > 0">
            <span>{{ row.label }}</span>
            <app-quantity-incrementer
              role="group"
              [attr.aria-label]="row.label"
              [value]="currentCutlery()[row.kind]"
              [max]="Infinity"
              (increment)="set(row.kind, $event)"
              (decrement)="set(row.kind, $event)"
            />
          </div>
        }
      </div>
    </div>
    <app-footer-button (action)="applyCutlery()">Применить</app-footer-button>
  `,
  styles: `
    .active > span {
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CutleryModal extends SheetBase<true> {
  private readonly shopCart = inject(ShopCartService);

  /**
   * Read once when the sheet is created; later changes of the order's state do not reach an open
   * sheet.
   */
  protected readonly currentCutlery = signal(inject(OrderParamsUserInfoStateService).getCutlery());

  /**
   * Each kind is a key of the counts: it picks the value shown, names the count to change and
   * tracks the row.
   */
  protected readonly rows: { kind: keyof Cutlery; label: string }[] = [
    { kind: 'spoon', label: 'Ложка' },
    { kind: 'fork', label: 'Вилка' },
    { kind: 'knife', label: 'Нож' },
    { kind: 'sticks', label: 'Палочки' },
  ];
  /**
   * A template sees only members of its component, so the global has to be repeated here to serve
   * as the open upper bound.
   */
  protected readonly Infinity = Infinity;

  /**
   * The count is the new total, not a step. A fresh object makes the signal notify and leaves the
   * one taken from the state untouched: with spoon 1 and fork 0, setting fork to 2 gives spoon 1
   * and fork 2.
   */
  protected set(kind: keyof Cutlery, count: number): void {
    this.currentCutlery.update((cutlery) => ({ ...cutlery, [kind]: count }));
  }

  protected async applyCutlery(): Promise<void> {
    // Handed over before the sheet closes, so whoever waits for the answer true finds the counts
    // already passed on.
    this.shopCart.applyCutlery(this.currentCutlery());
    await this.dismiss(true);
  }
}
