import { computed, inject, signal } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import type { PaymentTypeKey } from '../../backend/types/shop-settings';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import type { OrderType } from '../shop-settings/order-type';
import { OrderStateService } from '../table/order-state.service';
import {
  CARD_ONLINE,
  CARD_TO_COURIER,
  CASH,
  orderTypesOfGroups,
  paymentsOfGroups,
  withNames,
  type OfferedPayments,
} from './offered-types';
import { OrderTimeStore } from './order-time.store';

/** Paying with a bank card that isn't saved. */
export interface NewCardPayment {
  isActive: boolean;
  /** Whether that card is to be saved for the next time. */
  isBind: boolean;
}

/** Which ways to order and to pay there are, and how the buyer pays. */
export abstract class OrderPaymentStore extends OrderTimeStore {
  protected readonly variables = inject(VariablesStateService);
  protected readonly orderState = inject(OrderStateService);

  readonly paymentType = signal<PaymentTypeKey | ''>('');
  /** Whether the buyer has chosen how to pay; then nobody chooses for him any more. */
  readonly paymentTypeChanged = signal(false);
  /** The sale point that decides how a delivery is paid, where the shop ties the order itself to none. */
  readonly payingPoint = signal<{ addressId?: Id; pointId?: Id }>({});
  /** The saved bank card to pay with; none means another card. */
  readonly acquiringCardId = signal<Id | null>(null);
  /** Whether a saved card has been chosen, by the buyer or for him. */
  readonly acquiringCardChanged = signal(false);
  private readonly newCardPayment = signal<NewCardPayment>({ isActive: false, isBind: true });
  /** The sum in cash for which the courier needs change; a text while it is too long for a number. */
  readonly changeFrom = signal<number | string>(0);

  /** The order types on offer. */
  readonly correctOrderTypes = computed<readonly OrderType[]>(() => {
    if (!this.shopSettings.is_individual_delivery_payment()) {
      return this.shopSettings.orderTypes();
    }
    return orderTypesOfGroups(
      this.shopSettings.delivery_payment_groups(),
      this.orderState.getIsMobileOrderActive(),
      (type) => this.variables.getVariable(`order.type.${type}`),
    );
  });

  /** The payment types on offer for the order as it stands, with their names. */
  readonly correctPaymentTypes = computed<OfferedPayments>(() => {
    const type = this.orderType();
    return type
      ? withNames(this.acceptedPayments(type), type, this.shopSettings.order_and_payment_types_tree)
      : {};
  });
  readonly correctPaymentTypesCount = computed(() => Object.keys(this.correctPaymentTypes()).length);

  readonly isCashPayment = computed(() => this.paymentType() === CASH);
  /** Whether the buyer may say which sum he needs change from. */
  readonly showChange = computed(
    () => this.isCashPayment() && this.shopSettings.allow_set_change() && CASH in this.correctPaymentTypes(),
  );
  readonly isCardPayment = computed(() => this.paymentType() === CARD_ONLINE);
  readonly isCourierCardPayment = computed(() => this.paymentType() === CARD_TO_COURIER);

  setPaymentType(paymentType: PaymentTypeKey | '', changedByUser = false): void {
    this.paymentType.set(paymentType);
    if (changedByUser) {
      this.paymentTypeChanged.set(true);
    }
  }

  setAcquiringCardId(cardId: Id | null): void {
    this.acquiringCardId.set(cardId);
    this.acquiringCardChanged.set(true);
  }

  getIsNewCardInfo(): NewCardPayment {
    return this.newCardPayment();
  }

  setActiveValueForNewCard(isActive: boolean): void {
    this.newCardPayment.update((payment) => ({ ...payment, isActive }));
  }

  changeBindValueForNewCard(): void {
    this.newCardPayment.update((payment) => ({ ...payment, isBind: !payment.isBind }));
  }

  /** Whether the sale point may deliver. */
  isDeliveryActualSalePoint(salePointId: Id): boolean {
    return (
      !this.shopSettings.is_individual_delivery_payment() ||
      this.shopSettings
        .delivery_payment_groups()
        .some(
          ({ delivery, sale_point_ids }) =>
            delivery && Object.values(sale_point_ids ?? {}).some((id) => sameId(id, salePointId)),
        )
    );
  }

  protected clearNewCard(): void {
    this.newCardPayment.update((payment) => ({ ...payment, isBind: true }));
  }

  private acceptedPayments(type: OrderType): PaymentTypeKey[] {
    if (!this.shopSettings.is_individual_delivery_payment()) {
      const accepted = this.shopSettings.payment_types();
      return [CASH, CARD_ONLINE, CARD_TO_COURIER].filter((key) => accepted[key]);
    }
    const groups = this.shopSettings.delivery_payment_groups();
    if (type.isDelivery && !this.shopSettings.is_salepoint_autodetecting()) {
      const { addressId, pointId = null } = this.payingPoint();
      const isCurrent = sameId(addressId, this.deliveryAddressId());
      return this.isAddressEmpty() ? [] : paymentsOfGroups(groups, isCurrent ? pointId : null, type);
    }
    const salePointId = this.addressPointId();
    return salePointId ? paymentsOfGroups(groups, salePointId, type) : [];
  }
}
