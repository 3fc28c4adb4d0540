/*
 * Draws the button that places an order, with its label, icon and amount, and passes the tap on as
 * action. It decides nothing about the order itself: the screen around it says through disabled
 * whether it may be tapped, while the busy state and its text come from the shared cart.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { CartStore } from '../../ordering/cart/cart.store';

/** Takes the order a step further, and tells what it comes to. */
@Component({
  selector: 'app-order-button',
  imports: [FooterButtonComponent],
  template: `
    <app-footer-button
      [disabled]="disabled()"
      [busy]="cart.loadingOrder()"
      [busyText]="cart.loadingOrderText()"
      (action)="action.emit()"
    >
      <span class="label" data-action="place-order">
        <i [class]="icon()" aria-hidden="true"></i>
        <span>Оформить заказ</span>
        @if (withAmount() && cart.calcedCart().paymentAmount !== undefined) {
          <b>{{ cart.calcedCart().paymentAmount }} ₽</b>
        }
      </span>
    </app-footer-button>
  `,
  styles: `
    .label {
      display: flex;
      gap: var(--s-2);
      align-items: center;
      justify-content: center;
      width: 100%;
      text-align: start;
    }

    i {
      font-size: 22px;
    }

    b {
      margin-inline-start: auto;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderButtonComponent {
  protected readonly cart = inject(CartStore);

  readonly disabled = input(false);
  readonly icon = input('app-icon-shop-cart');
  /**
   * Even when this is true, the amount waits for a calculation that has one. The template compares
   * with undefined, so a sum of 0 is shown as 0 ₽ and isn't left out.
   */
  readonly withAmount = input(true);
  readonly action = output<void>();
}
