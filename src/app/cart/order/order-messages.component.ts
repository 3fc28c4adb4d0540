import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';

/** What stands in the way of the order, and what the buyer should know of it. */
@Component({
  selector: 'app-order-messages',
  imports: [SafeHtmlPipe],
  template: `
    @for (message of errors(); track $index) {
      <p class="error" role="alert" [innerHTML]="message | safeHtml"></p>
    }
    @for (message of refusals(); track $index) {
      <p class="error" role="alert" [class.old]="cart.loading()" [innerHTML]="message | safeHtml"></p>
    }
    @for (message of cart.calcedCart().warningMessages; track $index) {
      <p class="warning" [class.old]="cart.loading()" [innerHTML]="message | safeHtml"></p>
    }
    @if (isUnknown()) {
      <p class="error" role="alert">
        <span [innerHTML]="cart.refusal() || noAnswer | safeHtml"></span>
        <button type="button" (click)="calculateAgain()">Посчитать ещё раз</button>
      </p>
    }
  `,
  styleUrl: './order-messages.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderMessagesComponent {
  private readonly shopCart = inject(ShopCartService);
  protected readonly cart = inject(CartStore);
  protected readonly noAnswer = 'Не получилось посчитать заказ. Проверьте подключение к интернету.';

  /** The screen's own checks that have failed. */
  readonly own = input<readonly string[]>([]);
  /** Picks the messages of the calculation that the screen tells elsewhere. */
  readonly without = input<(message: string) => boolean>(() => false);

  /** An order that has just been placed leaves an empty one behind. */
  protected readonly errors = computed(() => (this.cart.count() ? this.own() : []));
  protected readonly refusals = computed(() =>
    (this.cart.calcedCart().errorMessages ?? []).filter((message) => !this.without()(message)),
  );
  /** A calculation that failed leaves nothing behind. */
  protected readonly isUnknown = computed(
    () => this.cart.count() > 0 && !this.cart.loading() && !this.cart.calcedCart().success,
  );

  protected calculateAgain(): void {
    this.shopCart.remoteCalcCart();
  }
}
