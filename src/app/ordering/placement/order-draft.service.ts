import { inject, Injectable } from '@angular/core';
import { Session } from '../../backend/session';
import type { PlaceOrderRequest } from '../../backend/types/order';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { isService } from '../cart/cart';
import { requestItems } from '../cart/cart-request';
import { CartStore } from '../cart/cart.store';
import { CartSumsService } from '../cart/cart-sums.service';
import type { SentOrder } from './sent-order';

/** The order as the buyer saw it when he tapped. */
export interface Seen {
  order: string;
  /** On the button. */
  sum?: number;
}

/** The order that the cart would make now. */
@Injectable({ providedIn: 'root' })
export class OrderDraftService {
  private readonly cart = inject(CartStore);
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly sums = inject(CartSumsService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly orderState = inject(OrderStateService);
  private readonly session = inject(Session);

  look(): Seen {
    const { cart } = this;
    // A delivery comes and goes with the calculation, and the sum tells of it.
    const dishes = Object.entries(cart.products()).filter(([, { product }]) => !isService(product));
    const order = JSON.stringify([
      // Whoever signs out takes his order back.
      this.session.number,
      // A calculation may bring them in another order.
      requestItems(Object.fromEntries(dishes), cart.promocode())
        .map((item) => JSON.stringify(item))
        .sort(),
      cart.whereTo(),
      this.orderState.getQrUrlDesk(),
      [cart.paymentType(), cart.acquiringCardId(), cart.writeOffBonus()],
    ]);
    return { order, sum: cart.calcedCart().paymentAmount };
  }

  hasChanged({ order }: Seen): boolean {
    return this.look().order !== order;
  }

  /** What the buyer has agreed to; nothing when he has emptied or changed it while it waited for the connection. */
  asAgreed(seen: Seen): SentOrder | undefined {
    const { cart } = this;
    const products = cart.products();
    const isEmpty = Object.values(products).every(({ product }) => isService(product));
    if (isEmpty || this.hasChanged(seen)) {
      return undefined;
    }
    const type = cart.orderType();
    return {
      request: this.request(),
      cart: { products, sum: cart.sum() },
      orderType: type && { code: type.code, name: type.name },
      amount: cart.calcedCart().paymentAmount ?? cart.sum(),
      table: this.orderState.getQrUrlDesk(),
    };
  }

  /** An order may be refused for an address or a card that its buyer has deleted on another phone: he chooses anew. */
  dropDeleted(): void {
    this.addresses.load(true);
    void this.acquiringCards.refresh();
  }

  isPaidOnBankPage({ sum }: Seen): boolean {
    return this.cart.isCardPayment() && !this.cart.acquiringCardId() && sum !== 0;
  }

  private request(): PlaceOrderRequest {
    const { cart, contact, sums } = this;
    const { isActive, isBind } = cart.getIsNewCardInfo();
    const cardId = cart.acquiringCardId();
    const physical_sale_point_id = cart.requestedPointId();
    return {
      phone: contact.getPhone(),
      name: contact.getName(),
      surname: contact.getSurname(),
      middle_name: contact.getMiddleName(),
      date: sums.getDeliveryDate(true),
      comment: cart.comment(),
      changeFrom: cart.changeFrom(),
      payment_type: cart.paymentType(),
      writeOffType: sums.getWriteOffType(),
      write_off_bonus: cart.writeOffBonus(),
      promocodeText: cart.promocode(),
      items: requestItems(cart.products(), cart.promocode()),
      delivery_type: this.shopSettings.delivery_type(),
      interval_period: cart.intervalPeriod(),
      persons: contact.getPersons(),
      cutlery: this.shopSettings.is_cutlery_enabled() ? contact.getCutlery() : null,
      is_nearest_delivery_time: cart.isNearestTime(),
      brand_id: cart.brandId(),
      order_time: { order_time: cart.requestedTime(), physical_sale_point_id },
      allowCardBinding: isActive && isBind && !cardId,
      ...(cardId && { card_id: cardId }),
      physical_sale_point_id,
    };
  }
}
