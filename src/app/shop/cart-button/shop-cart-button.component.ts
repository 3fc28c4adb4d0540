/*
 * Counts the cart's amount into view on a button and leads the buyer through what an order still
 * needs before it opens the cart. The cart's signals feed a target sum; an effect hands a new
 * target to a timer, which moves the displayed sum there in steps. The button stays while the
 * displayed sum isn't zero, so an emptied cart counts down before it goes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cartOutline } from 'ionicons/icons';
import { map, merge } from 'rxjs';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { KeyboardDevice } from '../../platform/keyboard-device';

const REFRESH_FREQUENCY_MS = 100;
const REFRESH_COUNT = 10;

/** What the cart comes to, and the way there. A new sum is counted up or down to. */
@Component({
  selector: 'app-shop-cart-button',
  imports: [IonIcon],
  template: `
    @if (displaySum()) {
      <button type="button" data-action="place-order" (click)="goToCart()">
        <ion-icon aria-hidden="true" [icon]="icon" />
        <span class="label"> Оформить заказ </span>
        <b>{{ displaySum() }} ₽</b>
      </button>
    }
  `,
  styleUrl: './shop-cart-button.component.scss',
  host: { '[class.container-bottom]': 'keyboardShowing() || isAbovePicture()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCartButtonComponent {
  private readonly cart = inject(CartStore);
  private readonly order = inject(OrderService);
  private readonly tables = inject(MobileOrderService);
  private readonly nav = inject(NavService);
  private readonly keyboard = inject(KeyboardDevice);
  private readonly navigation = inject(NavigationStateService);

  /**
   * An empty cart gives 0 even if the calculated cart still holds amounts. Otherwise the first
   * amount that isn't zero wins: with purchaseAmount 0, paymentAmount 450 and a plain sum of 500
   * it is 450.
   */
  private readonly sum = computed(() => {
    const { purchaseAmount, paymentAmount } = this.cart.calcedCart();
    return this.cart.sum() && (purchaseAmount || paymentAmount || this.cart.sum());
  });
  /**
   * Starts at the present sum, so a cart that is already filled shows without counting up.
   */
  protected readonly displaySum = signal(untracked(this.sum));

  protected readonly keyboardShowing = toSignal(
    merge(this.keyboard.willShow.pipe(map(() => true)), this.keyboard.willHide.pipe(map(() => false))),
    { initialValue: false },
  );
  /** The bottom menu's picture stands out of its bar. */
  protected readonly isAbovePicture = computed(() =>
    this.navigation.bottomMenu().some((item) => item.is_unusual_icon && item.unusual_img),
  );
  protected readonly icon = cartOutline;

  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    effect(() => {
      const sum = this.sum();
      // runAnimation reads displaySum, which its own timer writes. Tracked here, a tick would run
      // the effect again and restart the timer.
      untracked(() => this.runAnimation(sum));
    });
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  protected readonly goToCart = oneRun(async (): Promise<void> => {
    if (!(await this.tables.isAllowToPay()) || !(await this.order.login())) {
      return;
    }
    if (this.cart.isAddressEmpty() && (await this.order.setupOrderType())) {
      await this.order.setupAddress();
    }
    // Asked again, because the buyer may have left the steps above without an address. Then he
    // stays where he is.
    if (!this.cart.isAddressEmpty()) {
      await this.nav.shopCart();
    }
  });

  private runAnimation(sum: number): void {
    clearInterval(this.timer);
    const difference = Math.round(sum - this.displaySum());
    if (!difference) {
      return;
    }
    // From 0 to 250 the step is 25: ten ticks, one second. For a change of 3 a tenth would be 0.3,
    // which rounds back to the same sum, so the timer would never arrive; hence at least 1.
    const size = Math.max(1, Math.abs(difference) / REFRESH_COUNT);
    const step = Math.sign(difference) * size;
    this.timer = setInterval(() => {
      const next = Math.round(this.displaySum() + step);
      const isThere = step > 0 ? next >= sum : next <= sum;
      // The last tick sets the exact sum, so nothing overshoots and a fraction survives the
      // rounding.
      this.displaySum.set(isThere ? sum : next);
      if (isThere) {
        clearInterval(this.timer);
      }
    }, REFRESH_FREQUENCY_MS);
  }
}
