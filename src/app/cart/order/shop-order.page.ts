/*
 * Prepares a cart for ordering, tells what is still missing, and sends the order when nothing is.
 * The constructor starts an asynchronous setup that settles the order type, then the way to pay,
 * and ends with a calculation of the cart. The cart store is the shared state: the parameter rows
 * change it, and the computed signals here derive the errors and the state of the button from it.
 * A tap on the button runs through the same conditions again before the order goes to
 * ShopCartService.
 */
import {
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  inputBinding,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { cartOutline } from 'ionicons/icons';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { PaymentTypeKey } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { OnceSeenDirective } from '../../core/controls/once-seen.directive';
import { NavService } from '../../core/nav/nav.service';
import { PieceDirective } from '../../core/pieces/pieces';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { isService } from '../../ordering/cart/cart';
import { BrandOfDishesService } from '../../ordering/cart/brand-of-dishes.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { OrderParamsAndPageService } from '../../ordering/order-params/order-params-and-page.service';
import { NO_ORDER_TIME } from '../../ordering/order-time/order-time';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { OrderParamsRowsComponent } from '../order-params/order-params-rows.component';
import { OrderButtonComponent } from './order-button.component';
import { OrderMessagesComponent } from './order-messages.component';
import { OrderTotalsComponent } from './order-totals.component';

/** The last look at an order before it is sent: how, where, when, for whom, and what it costs. */
@Component({
  selector: 'app-shop-order',
  imports: [
    EmptyStateComponent,
    IonButton,
    IonContent,
    OnceSeenDirective,
    OrderButtonComponent,
    OrderMessagesComponent,
    OrderParamsRowsComponent,
    OrderTotalsComponent,
    PageHeaderComponent,
    PieceDirective,
    SafeHtmlPipe,
    VarTextPipe,
  ],
  templateUrl: './shop-order.page.html',
  styleUrl: './shop-order.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopOrderPage {
  private readonly shopCart = inject(ShopCartService);
  private readonly order = inject(OrderService);
  private readonly brandOfDishes = inject(BrandOfDishesService);
  private readonly orderParams = inject(OrderParamsAndPageService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly mobileOrder = inject(MobileOrderService);
  private readonly orderState = inject(OrderStateService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);
  private readonly alerts = inject(AlertService);
  private readonly zentor = inject(ZentorService);
  protected readonly nav = inject(NavService);
  protected readonly cart = inject(CartStore);

  protected readonly emptyIcon = cartOutline;

  protected readonly table = computed(() => this.orderState.getOrderState());
  /**
   * A desk number alone makes the desk registered. It takes isAddOrderAllow as well to make this a
   * table order, so a desk may be registered while its order accepts nothing more.
   */
  protected readonly isRegisteredDesk = computed(() => !!this.table().deskNumber);
  /** Whether the products go to the order of the buyer's table. */
  protected readonly isTableOrder = computed(() => this.isRegisteredDesk() && this.table().isAddOrderAllow);
  /**
   * Each binding holds a function, not a value, so the buttons follow the table's state without
   * this list being built again.
   */
  protected readonly tableButtons: Binding[] = [
    inputBinding('qrUrlDesk', () => this.table().deskQrUrl),
    inputBinding('orderId', () => this.table().orderId),
    inputBinding('isAddOrderAllow', () => this.table().isAddOrderAllow),
  ];

  protected readonly products = computed(() =>
    Object.values(this.cart.products()).filter(({ product }) => !isService(product)),
  );
  /**
   * Read once, when the page is created, and so it has to stand below products. A cart that had
   * dishes then gives false for good, and the page doesn't turn into the empty one when placing
   * the order clears the cart.
   */
  private readonly wasEmpty = !this.products().length;
  /** Whoever has just ordered keeps his page until he is led on. */
  protected readonly isEmpty = computed(() => this.wasEmpty && !this.products().length);

  /** Without an address nobody can tell, and there is nothing to delete. */
  private readonly isCommonExcluded = computed(
    () =>
      !this.cart.isAddressEmpty() &&
      this.products().some(
        (line) => this.order.isExcludedInDelivery(line) || this.order.isExcludedInTakeAway(line),
      ),
  );
  /** The chosen way to pay may not be on offer for another way to order. */
  private readonly isPaymentOpen = computed(() => {
    // With nothing on offer there is nothing to choose, so the payment isn't open. With something
    // on offer, a type that isn't among it has to be chosen anew.
    const offered = Object.keys(this.cart.correctPaymentTypes());
    return offered.length > 0 && !offered.includes(this.cart.paymentType());
  });

  /** What the buyer still has to mend himself. */
  protected readonly ownErrors = computed(() => [
    // At a table nobody asks for the name.
    ...(this.isRegisteredDesk() || this.contact.checkValidFullName() ? [] : ['Заполните ФИО полностью.']),
    ...(this.cart.isAddressEmpty() ? ['Время и/или адрес доставки/самовывоза не заполнены.'] : []),
    ...(this.cart.hasNoPeriods() ? [NO_ORDER_TIME] : []),
    ...(this.isCommonExcluded()
      ? [
          'В корзине имеются товары, недоступные для заказа по указанному адресу. Удалите их или выберите другой адрес.',
        ]
      : []),
    ...(this.isPaymentOpen() ? ['Выберите способ оплаты.'] : []),
  ]);

  /**
   * One reason is enough to turn the button off. Before the first calculation canOrder isn't true
   * yet, so the button starts disabled and waits for the answer.
   */
  protected readonly isDisabled = computed(() => {
    const { canOrder, errorMessages } = this.cart.calcedCart();
    return (
      canOrder !== true ||
      this.cart.loading() ||
      !!errorMessages?.length ||
      this.cart.isAddressEmpty() ||
      this.cart.isTimeImpossible() ||
      this.isCommonExcluded() ||
      this.isPaymentOpen()
    );
  });

  constructor() {
    // A constructor can't wait, so the page is drawn while the setup is still running.
    void this.start();
  }

  /** It may have lain beneath another page for hours. */
  ionViewWillEnter(): void {
    // Ionic keeps a page alive beneath the ones opened over it, so the constructor doesn't run
    // again on the way back, but this hook does.
    void this.cart.lookAtOrderTime();
  }

  /**
   * The checks run one after another and the first that fails ends the attempt: the button's
   * state, whether paying is allowed, the table number, and the brand of the dishes. The first
   * needs no waiting, so a tap that is too early asks nobody.
   */
  protected async placeOrder(): Promise<void> {
    // A tap may come before a busy phone shows that the button is off, as when his table has just been closed.
    if (this.isDisabled() || !(await this.mobileOrder.isAllowToPay())) {
      return;
    }
    if (this.cart.requiredComment() && !this.cart.comment().trim()) {
      await this.alerts.alert('', 'Укажите номер стола');
      return;
    }
    if (await this.brandOfDishes.isKnown()) {
      await this.shopCart.placeOrder(true);
    }
  }

  /**
   * The order of steps matters. The type comes before the payment, because what can be paid with
   * depends on it, and the calculation comes last so that it counts with both. A failure to forget
   * the place or to save the type is only logged, and the setup goes on.
   */
  private async start(): Promise<void> {
    if (this.isTypeWithdrawn()) {
      // Where the order goes now, the buyer says himself.
      await this.cart.forgetPlace().catch((error: unknown) => {
        console.error('[ShopOrderPage] place not forgotten', error);
      });
    }
    // Read after the wait above, so that it sees the cart as forgetPlace has left it. A type that
    // is already there is kept; if none can be found, the cart stays without one and nothing is
    // saved.
    const firstType = this.cart.orderType() ? undefined : await this.order.firstOrderType();
    if (firstType) {
      this.cart.setOrderType(firstType);
    }
    this.setupPaymentType();
    if (firstType) {
      // The cart has the type already; this tells the remote state. It is awaited so that the
      // calculation below doesn't overtake it.
      await this.statefull.set({ type: firstType.value ?? null }).catch((error: unknown) => {
        console.error('[ShopOrderPage] type not saved', error);
      });
    }
    this.shopCart.remoteCalcCart();
  }

  /** The café may have stopped delivering since the cart was filled. */
  private isTypeWithdrawn(): boolean {
    const type = this.cart.orderType();
    // At a desk, or where the type is overridden, the offered types don't decide, so such a type
    // is never treated as withdrawn.
    const isFixed = this.isRegisteredDesk() || this.deliveryOverride.isNeedOverride;
    // Types are compared by code, since the same type may be another object. With 10 in the cart
    // and 20 and 30 on offer the type is withdrawn; with no type in the cart there is nothing to
    // withdraw.
    return !!type && !isFixed && !this.cart.correctOrderTypes().some(({ code }) => code === type.code);
  }

  private setupPaymentType(): void {
    if (this.isTableOrder() && this.isPaymentOpen()) {
      // At a table nobody is asked, and how he paid for an earlier order may not be on offer here.
      const [offered] = Object.keys(this.cart.correctPaymentTypes()) as PaymentTypeKey[];
      // The first type on offer is taken. There is one for certain, because isPaymentOpen is true
      // only when the offer isn't empty.
      this.cart.setPaymentType(offered!);
      return;
    }
    const known = this.shopSettings.payment_types();
    // Only a type unknown to the shop is replaced here, and only once the shop's types are there
    // to compare with. One that the shop knows but doesn't offer for this order passes, and
    // isPaymentOpen then keeps the button off.
    if (Object.keys(known).length && !(this.cart.paymentType() in known)) {
      this.orderParams.autoSetPaymentType();
      // Reported after the automatic choice, so that the goal carries the new type and not the one
      // it replaced.
      this.zentor.getEvents().goal(ZentorGoal.SelectPaymentMethod, { item_id: this.cart.paymentType() });
    }
  }
}
