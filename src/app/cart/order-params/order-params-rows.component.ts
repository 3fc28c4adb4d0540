import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  type OnInit,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import {
  calendarOutline,
  cardOutline,
  chevronForward,
  createOutline,
  locationOutline,
  personOutline,
} from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { ChangeFieldComponent } from '../../core/controls/change-field.component';
import { ChoiceBarComponent } from '../../core/controls/choice-bar.component';
import { dayText } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { DeliveryAddressesStore } from '../../ordering/addresses/delivery-addresses.store';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { CartStore } from '../../ordering/cart/cart.store';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { OrderParamsAndPageService } from '../../ordering/order-params/order-params-and-page.service';
import { orderTimeText } from '../../ordering/order-time/order-time';
import type { OrderType } from '../../ordering/shop-settings/order-type';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

const MAX_COMMENT = 500;

/**
 * How, where, when and for whom the order is, and how it is paid: a row for each, which opens the sheet that
 * changes it. The order parameters sheet and the checkout page show the same rows.
 */
@Component({
  selector: 'app-order-params-rows',
  imports: [ChangeFieldComponent, ChoiceBarComponent, IonIcon, IonTextarea],
  templateUrl: './order-params-rows.component.html',
  styleUrl: './order-params-rows.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsRowsComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly shopCart = inject(ShopCartService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly deliveryAddresses = inject(DeliveryAddressesStore);
  protected readonly acquiringCards = inject(AcquiringCardsStore);
  protected readonly cart = inject(CartStore);
  protected readonly contact = inject(OrderParamsUserInfoStateService);
  protected readonly texts = inject(OrderParamsAndPageService);

  /** Only what has to be known before the first product goes into the cart. */
  readonly isSmall = input(false);
  /** At a table all else is known. */
  readonly isPaymentOnly = input(false);

  protected readonly isNeedOverride = inject(DeliveryOverrideService).isNeedOverride;
  protected readonly deliveryType = this.shopSettings.delivery_type;
  protected readonly maxComment = MAX_COMMENT;
  protected readonly orderTimeText = orderTimeText;
  protected readonly icons = {
    address: locationOutline,
    time: calendarOutline,
    contact: personOutline,
    payment: cardOutline,
    open: chevronForward,
    edit: createOutline,
  };

  /** A single type is shown, but there is nothing to choose. */
  protected readonly shownTypes = computed(() => {
    const current = this.cart.orderType();
    const offered = this.cart.correctOrderTypes();
    if (this.isNeedOverride || offered.length < 2) {
      return current ? [current] : [];
    }
    return offered;
  });

  protected readonly typeChoices = computed(() =>
    this.shownTypes().map((type) => ({
      value: type,
      name: type.name,
      action: { 10: 'delivery', 20: 'pickup', 30: 'pre-order' }[type.code],
    })),
  );
  protected readonly currentType = computed(() =>
    this.shownTypes().find(({ code }) => code === this.cart.orderType()?.code),
  );

  /** Whether the order has lacked its address since this screen opened. */
  private readonly hasLackedAddress = linkedSignal<boolean, boolean>({
    source: this.cart.isAddressEmpty,
    computation: (isLacking, before) => isLacking || !!before?.value,
  });

  /** Some shops hide it, but what has to be chosen here can be corrected here, too. */
  protected readonly showsAddress = computed(() => {
    const type = this.cart.orderType();
    const hasPlace = !!type && (type.isDelivery || type.isAtSalePoint);
    const isLacking = this.hasLackedAddress();
    return hasPlace && (isLacking || !this.shopSettings.hide_mobile_app_shippinng_address());
  });

  /** When an order can be had depends on how it is had, and where. */
  protected readonly showsTime = computed(() => {
    const isInterval = this.deliveryType() === 'interval';
    if (!this.cart.date() || this.cart.isAddressEmpty()) {
      return false;
    }
    if (this.isNeedOverride) {
      return isInterval;
    }
    const isShown = !this.shopSettings.hide_mobile_app_delivery_time() && this.shopSettings.hasDeliveryTime();
    return isShown || (isInterval && !this.isSmall());
  });

  protected readonly time = computed(() => {
    const date = this.cart.date()!;
    if (this.cart.hasNoPeriods()) {
      return 'Нет времени для заказа';
    }
    const isDayOnly =
      this.isNeedOverride ||
      (this.deliveryType() === 'interval' && this.cart.intervalPeriod().start_period == null);
    return isDayOnly ? dayText(date) : orderTimeText(date, this.cart.intervalPeriod());
  });

  /** Why no time can be had where the order goes, and what else there is to choose. */
  protected readonly closed = computed(() =>
    this.cart.isDelivery()
      ? {
          reason: 'У кафе, которое доставляет по этому адресу, нет часов работы: заказать сюда нельзя.',
          wayOut: 'Выбрать другой адрес',
        }
      : {
          reason: 'У этого кафе нет часов работы: заказать отсюда нельзя.',
          wayOut: 'Выбрать другое кафе',
        },
  );

  protected readonly showsPayment = computed(
    () => !this.isSmall() && this.cart.correctPaymentTypesCount() > 0 && !this.cart.isAddressEmpty(),
  );

  /** By its value: more may become known of the same café. */
  private readonly whereTo = computed(() => JSON.stringify(this.cart.whereTo()));

  constructor() {
    effect(() => {
      this.whereTo();
      // The hours of a new place may be known later than the place.
      this.shopSettings.hasDeliveryTime();
      untracked(() => void this.cart.lookAtOrderTime());
    });
    // Until the buyer has chosen how to pay, what is on offer decides.
    effect(() => {
      this.cart.correctPaymentTypes();
      if (!this.isSmall()) {
        untracked(() => this.texts.autoSetPaymentType());
      }
    });
  }

  async ngOnInit(): Promise<void> {
    void this.setupBuyer();
    // The order's address may have been deleted on another phone.
    this.deliveryAddresses.load(true);
    await this.acquiringCards.load();
    if (!this.cart.acquiringCardChanged()) {
      this.texts.autoSetCard();
    }
    void this.acquiringCards.refresh();
  }

  protected async changeOrderType(type: OrderType): Promise<void> {
    if (this.shownTypes().length > 1) {
      await this.texts.changeOrderType(type);
    }
    if (this.cart.orderType()?.isBooking && this.cart.isAddressEmpty()) {
      await this.changeAddress();
    }
  }

  protected async changeAddress(): Promise<void> {
    await (this.cart.isDelivery()
      ? this.nav.openModal('DeliveryAddressListModal', { selectMode: true })
      : this.nav.openModal('OrderSalePointListModal'));
    this.shopCart.remoteCalcCart();
  }

  protected async setOrderTime(): Promise<void> {
    await this.nav.openModal('OrderTimeModal');
  }

  protected async changeCustomerInfo(): Promise<void> {
    await this.nav.openModal('ShopCustomerInfoModal');
  }

  protected async changePaymentType(): Promise<void> {
    const hasChosenCard = await this.nav.openModal('ShopPaymentTypeModal');
    if (hasChosenCard === true) {
      await this.acquiringCards.load(true, true);
    }
  }

  protected changeComment(text: string | null | undefined): void {
    this.cart.comment.set((text ?? '').slice(0, MAX_COMMENT));
  }

  /** What the buyer has told already stays. */
  private async setupBuyer(): Promise<void> {
    try {
      this.contact.setUnfilled(await this.api.buyerInfo());
    } catch (error) {
      await this.alerts.error(error);
    }
  }
}
