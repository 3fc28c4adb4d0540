import type { OrderTypeValue } from '../../backend/types/shop-settings';

const CODES = {
  delivery: 10,
  takeaway: 20,
  preorder: 30,
  booking: 40,
  in_institution: 50,
} as const satisfies Record<OrderTypeValue, number>;

/** One way to order, such as delivery, under the title that the organization gives it. */
export class OrderType {
  /** Offered when nothing can be ordered: the menu is only looked at, and counts as delivery. */
  static readonly TYPE_MENU = CODES.delivery;
  static readonly TYPE_DELIVERY = CODES.delivery;
  static readonly TYPE_TAKE_AWAY = CODES.takeaway;
  static readonly TYPE_PREORDER = CODES.preorder;
  static readonly TYPE_BOOKING = CODES.booking;
  static readonly TYPE_IN_INSTITUTION = CODES.in_institution;

  static readonly orderTypePairs = Object.entries(CODES) as [OrderTypeValue, number][];

  static getCodeByValue(value: OrderTypeValue): number {
    return CODES[value];
  }

  constructor(
    readonly code: number,
    readonly name: string,
  ) {}

  get value(): OrderTypeValue | undefined {
    return OrderType.orderTypePairs.find(([, code]) => code === this.code)?.[0];
  }

  get isDelivery(): boolean {
    return this.code === OrderType.TYPE_DELIVERY;
  }

  get isTakeAway(): boolean {
    return this.code === OrderType.TYPE_TAKE_AWAY;
  }

  get isPreorder(): boolean {
    return this.code === OrderType.TYPE_PREORDER;
  }

  get isBooking(): boolean {
    return this.code === OrderType.TYPE_BOOKING;
  }

  /** Whether the order is made in the venue, at a registered table. */
  get isOrderInShop(): boolean {
    return this.code === OrderType.TYPE_IN_INSTITUTION;
  }

  /** Whether the buyer collects the order at a sale point of his choice. */
  get needSalePoint(): boolean {
    return this.isTakeAway || this.isPreorder;
  }

  /** Whether the buyer comes to a sale point of his choice, be it to collect the order or to a booked table. */
  get isAtSalePoint(): boolean {
    return this.needSalePoint || this.isBooking;
  }

  /** Whether an address or a sale point must be known before ordering. */
  get needAddress(): boolean {
    return this.isDelivery || this.needSalePoint;
  }
}
