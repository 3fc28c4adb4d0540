/*
 * Lists a buyer's purchases and orders, shows one purchase in detail and turns an earlier order
 * into a cart again. The lists and the detail view get their buyer from settledBuyer, so that
 * completeOrders has run before any status is read. They build their entries on summary and
 * itemOf, which keeps the common fields the same, and pageOf cuts both lists into pages.
 */
import { buyerOf, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { product } from '../data/products.mts';
import { salePoint } from '../data/places.mts';
import { localTime } from '../dates.mts';
import { completeOrders } from '../state/buyer.mts';
import { purchaseOf, statusName } from '../state/order-progress.mts';
import { fullModifiers } from '../state/pricing.mts';
import type { Buyer, Order, Purchase, PurchaseItem } from '../state/types.mts';

/**
 * The page size when a request names no positive limit.
 */
const PAGE = 20;
/**
 * A purchase of a type that isn't listed here is shown with order_type null.
 */
const ORDER_TYPES: Record<string, number> = {
  delivery: 10,
  takeaway: 20,
  preorder: 30,
  booking: 40,
  in_institution: 50,
};

export const purchases: Endpoints = {
  'purchase-list': (call) => {
    // A purchase may have no order; the search below then finds nothing, and summary works without
    // one.
    const { purchases, orders } = settledBuyer(call);
    return pageOf(purchases, call, (purchase) => ({
      ...summary(
        purchase,
        orders.find(({ id }) => id === purchase.order_id),
      ),
      id: purchase.id,
      order_id: purchase.order_id ?? null,
      order_type: ORDER_TYPES[purchase.type] ?? null,
      items: purchase.items.map(({ name }) => name),
      physical_sale_point_id: purchase.sale_point_id,
      physical_sale_point_name: salePoint(purchase.sale_point_id)?.name ?? '',
    }));
  },

  'order-list': (call) => {
    const buyer = settledBuyer(call);
    return pageOf(buyer.orders, call, (order) => ({
      ...summary(purchaseOf(buyer, order), order),
      id: order.id,
      purchase_id: order.purchase_id,
      delivery_date: order.delivery_date ? localTime(order.delivery_date) : null,
      interval_period: order.interval_period ? JSON.stringify(order.interval_period) : '',
    }));
  },

  'purchase-info': (call) => {
    const buyer = settledBuyer(call);
    const purchase = buyer.purchases.find(({ id }) => id === text(call.body.purchase_id));
    if (!purchase) {
      throw new Refusal('Покупка не найдена');
    }
    // The delivery address is looked up in the buyer's present address book, so for an address
    // deleted since then the field is undefined and drops out of the JSON.
    const order = buyer.orders.find(({ id }) => id === purchase.order_id);
    return {
      purchase: {
        ...summary(purchase),
        id: purchase.id,
        items: purchase.items.map((item) => ({
          ...itemOf(item),
          images: picturesOf(item),
        })),
        delivery_cost: purchase.delivery_cost,
        discount: purchase.discount,
        write_off_bonus: purchase.write_off_bonus,
      },
      order: order
        ? {
            id: order.id,
            order_code: purchase.code,
            external_order_code: '',
            delivery_address: buyer.addresses.find(({ id }) => id === order.address_id),
          }
        : null,
    };
  },

  'copy-order': (call) => {
    const buyer = buyerOf(call);
    const order = buyer.orders.find(({ id }) => id === text(call.body.order_id));
    if (!order) {
      throw new Refusal('Заказ не найден');
    }
    // Each item stays paired with the product as it is in the data now, because that product may
    // be gone or inactive.
    const lines = purchaseOf(buyer, order).items.map((item) => ({
      item,
      product: product(item.product_id),
    }));
    // Each line lands in exactly one list. Active products go into the cart, which is why product!
    // holds there; the others are skipped and shown by the product or, if that is gone, by what
    // the purchase itself remembers.
    return {
      cart: lines
        .filter(({ product }) => product?.active)
        .map(({ item, product }) => ({
          product,
          feature_id: item.feature_id ?? '',
          count: item.quantity,
          modifiers: fullModifiers(product!, item.modifiers),
        })),
      skippedProducts: lines
        .filter(({ product }) => !product?.active)
        .map(({ item, product }) => product ?? itemOf(item)),
    };
  },
};

function settledBuyer(call: Call): Buyer {
  const buyer = buyerOf(call);
  completeOrders(call.state, buyer);
  return buyer;
}

function pageOf<T>(all: T[], { body }: Call, view: (entry: T) => object): object {
  // A missing, negative or unreadable offset counts as 0. With 45 entries and no limit, offset 40
  // gives the last five, and offset 60 gives an empty list.
  const offset = Math.max(0, Number(body.offset) || 0);
  const limit = Number(body.limit) > 0 ? Number(body.limit) : PAGE;
  return { list: all.slice(offset, offset + limit).map(view), limit };
}

/** What purchases and orders show alike. */
function summary(purchase: Purchase, order?: Order): object {
  // The pictures go out here as a JSON string in images_url, while purchase-info adds them as a
  // plain array in images.
  return {
    status: purchase.completed ? 2 : 1,
    status_name: statusName(purchase, order),
    date: localTime(purchase.date),
    order_code: purchase.code,
    external_order_code: '',
    write_on_bonus: purchase.write_on_bonus,
    payment_amount: purchase.payment_amount,
    items_as_objects: purchase.items.map((item) => ({
      ...itemOf(item),
      images_url: JSON.stringify(picturesOf(item)),
    })),
  };
}

/**
 * Copies just these five fields, so product_id and modifiers stay out of the answer.
 */
function itemOf({ name, unit_type, quantity, price, amount }: PurchaseItem): object {
  return { name, unit_type, quantity, price, amount };
}

function picturesOf({ product_id }: PurchaseItem): string[] {
  return product(product_id)?.images_url ?? [];
}
