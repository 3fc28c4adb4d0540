import { inject, Injectable } from '@angular/core';
import type { PaymentTypeKey } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { newestOnly } from '../../core/newest-only';
import { OrgService } from '../../core/org/org.service';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { CartStore } from '../cart/cart.store';
import { ShopCartService } from '../cart/shop-cart.service';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { OrderParamsPaymentsStateService } from '../payment-memory/order-params-payments-state.service';
import { ChooseAddressService } from '../destination/choose-address.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';

interface RowTexts {
  address: string;
  noAddress: string;
  time: string;
  contact: string;
}

const TEXTS: Partial<Record<number, RowTexts>> = {
  [OrderType.TYPE_DELIVERY]: {
    address: 'Выбрать адрес доставки',
    noAddress: 'Не указан',
    time: 'Дата и время доставки',
    contact: 'Данные для связи',
  },
  [OrderType.TYPE_TAKE_AWAY]: {
    address: 'Выбрать адрес самовывоза',
    noAddress: 'Адрес самовывоза',
    time: 'Дата и время самовывоза',
    contact: 'Ваши данные',
  },
  [OrderType.TYPE_PREORDER]: {
    address: 'Выбрать адрес предзаказа',
    noAddress: 'Адрес предзаказа',
    time: 'Дата и время предзаказа',
    contact: 'Ваши данные',
  },
  [OrderType.TYPE_BOOKING]: {
    address: 'Адрес/Заведение',
    noAddress: 'не выбран',
    time: '',
    contact: 'Ваши данные',
  },
  [OrderType.TYPE_IN_INSTITUTION]: {
    address: '',
    noAddress: '',
    time: 'Дата и время заказа',
    contact: 'Ваши данные',
  },
};
const OTHER: RowTexts = { address: '', noAddress: '', time: '', contact: 'Ваши данные' };

/** What the sheet of the order's parameters and the checkout page say and do alike. */
@Injectable({ providedIn: 'root' })
export class OrderParamsAndPageService {
  private readonly org = inject(OrgService);
  private readonly cart = inject(CartStore);
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly payments = inject(OrderParamsPaymentsStateService);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly shopCart = inject(ShopCartService);
  private readonly statefull = inject(StatefullService);
  private readonly alerts = inject(AlertService);

  private readonly beginChange = newestOnly();
  /** What a change that fails goes back to; none while no change is under way. */
  private settled?: { type: OrderType | null };

  getAddressHeader(): string {
    return this.org.edition.hasTypeByShowcase ? 'Откуда заберете заказ' : this.texts().address;
  }

  getAddressDescription(): string {
    const type = this.cart.orderType();
    const addressId = this.cart.deliveryAddressId();
    if (type?.isDelivery && addressId) {
      return this.addresses.getTitle(addressId);
    }
    return (type?.isAtSalePoint && this.cart.orderSalePoint()?.name) || this.texts().noAddress;
  }

  getTimeHeader(): string {
    return this.org.edition.hasTypeByShowcase ? 'Дата' : this.texts().time;
  }

  getContactHeader(): string {
    return this.texts().contact;
  }

  getContactDescription(): string {
    return this.contact.getName() ? this.contact.getFullName() : 'Фамилия Имя';
  }

  getCommentAreaName(kind: 'title' | 'placeholder'): string {
    if (this.cart.requiredComment()) {
      return 'Укажите номер стола';
    }
    return kind === 'title' ? 'Комментарий к заказу' : '...комментарий';
  }

  getTypePaymentName(paymentType: PaymentTypeKey | ''): string {
    return (paymentType && this.cart.correctPaymentTypes()[paymentType]) || 'Выбрать способ оплаты';
  }

  /** Until the buyer has chosen: how he last paid for such an order, else the second way on offer. */
  autoSetPaymentType(): void {
    const type = this.cart.orderType();
    if (!type || this.cart.paymentTypeChanged()) {
      return;
    }
    const offered = Object.keys(this.cart.correctPaymentTypes()).sort() as PaymentTypeKey[];
    const last = offered.find((key) => key === this.payments.getLastUsedPaymentType(type.code));
    this.cart.setPaymentType(last ?? offered[1] ?? offered[0] ?? '');
  }

  /** The saved card paid with last, else the first one. */
  autoSetCard(): void {
    const card = this.acquiringCards.lastUsedCard().id ?? this.acquiringCards.list()[0]?.id;
    if (card) {
      this.cart.setAcquiringCardId(card);
    }
  }

  /** Orders in another way, from where the buyer last did so. */
  async changeOrderType(type: OrderType): Promise<void> {
    const previous = this.cart.orderType();
    // A table's number is no comment, and the reverse.
    if (this.org.edition.hasTablePreorders && previous && previous.isPreorder !== type.isPreorder) {
      this.cart.comment.set('');
    }
    const isNewest = this.beginChange();
    this.settled ??= { type: previous };
    this.cart.setOrderType(type);
    this.cart.expectCalculation();
    await this.tellOrderType(type, this.settled.type, isNewest);
    if (isNewest()) {
      this.settled = undefined;
      this.shopCart.remoteCalcCart();
    }
  }

  private async tellOrderType(type: OrderType, settled: OrderType | null, isNewest: () => boolean) {
    const { isLastChoice } = this.chooseAddress;
    try {
      await this.statefull.set({ type: type.value });
    } catch (error) {
      // Orders go as the backend remembers it; a later choice tells it anew.
      if (isNewest()) {
        this.cart.setOrderType(settled);
        this.statefull.takeBack({ type: settled?.value ?? null });
        await this.alerts.error(error);
      }
      return;
    }
    const isAsBefore = type.code === settled?.code;
    const keepsAddress = isAsBefore && type.isDelivery && !this.cart.isAddressEmpty();
    // What he has begun to choose himself, since or before, isn't undone by what he chose another time.
    if (!isNewest() || !isLastChoice() || keepsAddress) {
      return;
    }
    try {
      // Whoever goes on as before keeps his café, whatever that is said to serve.
      const own = isAsBefore ? this.cart.orderSalePoint() : null;
      await (type.isDelivery
        ? this.chooseAddress.setDeliveryAddress()
        : this.chooseAddress.setSalePoint(own ?? undefined));
    } catch (error) {
      if (isNewest()) {
        await this.alerts.error(error);
      }
    }
  }

  private texts(): RowTexts {
    return TEXTS[this.cart.orderType()?.code ?? 0] ?? OTHER;
  }
}
