import { readJson } from '../core/read-json';
import type { GuestChanges } from '../core/storage/other-tabs';
import { isService, type CartData, type CartLine, type CartLines } from './cart/cart';
import type { CartParams } from './cart/cart-params';
import type { UnfinishedOrder } from './placement/unfinished-order';
import type { OrderStateModel } from './table/order.state';

type StoredCart = Partial<CartData<Partial<CartParams>>>;

/** So soon the clock may move an order's time on. */
const SOON_MS = 3 * 60 * 60_000;

/** What the guest does that another open tab has to know: who he is, what he orders, where he sits. */
export const guestChanges: GuestChanges = {
  token: (one, other) => one !== other,
  buyerPhone: (one, other) => one !== other,
  isClientBuyerLogin: (one, other) => (one === 'true') !== (other === 'true'),
  cart: (one, other) => isOtherCart(read(one), read(other)),
  OrderState: differsIn(({ deskQrUrl, deskNumber, orderId, lastSign }: Partial<OrderStateModel>) => [
    deskQrUrl,
    deskNumber,
    orderId,
    lastSign,
  ]),
  unfinishedOrder: differsIn(({ since, step }: Partial<UnfinishedOrder>) => [since, step?.is]),
};

function differsIn<T extends object>(part: (stored: Partial<T>) => unknown): GuestChanges[string] {
  return (one, other) => essence(part(read(one))) !== essence(part(read(other)));
}

function isOtherCart(one: StoredCart, other: StoredCart): boolean {
  if (essence(dishes(one)) !== essence(dishes(other))) {
    return true;
  }
  const [here, there] = [place(one), place(other)];
  return (
    // What isn't known yet may be found by the app itself.
    here.some((part, i) => !!part && !!there[i] && String(part) !== String(there[i])) ||
    // These belong to the dishes.
    (!!dishes(one).length && essence(wishes(one)) !== essence(wishes(other)))
  );
}

/** A delivery and presents come and go with the calculation. */
function dishes({ products = {} as CartLines }: StoredCart): unknown[] {
  return Object.entries(products)
    .filter(([, line]) => isDish(line))
    .map(([key, line]) => [key, counts(line), modifiersOf(line), line.kit])
    .sort(([one], [other]) => (String(one) < String(other) ? -1 : 1));
}

/** An earlier version may also have left a line that can't be read. */
function isDish(line: Partial<CartLine> | null): boolean {
  return !!line?.product && !!line.features && !isService(line.product) && !line.product.is_promotional;
}

function counts({ features }: CartLine): unknown {
  return Object.fromEntries(Object.entries(features).map(([id, { count }]) => [id, count]));
}

function modifiersOf({ modifiers }: CartLine): unknown {
  return modifiers && { ...modifiers, sum: undefined };
}

/** The brand is that of the dishes. */
function place({ params = {} }: StoredCart): unknown[] {
  const { orderType, orderSalePoint, deliveryAddressId, cityId } = params;
  return [orderType?.code, orderSalePoint?.id, deliveryAddressId, cityId];
}

/** Cards, and ways to pay until the guest has chosen one, are proposed by the app. */
function wishes({ params = {} }: StoredCart): unknown {
  const { date, intervalPeriod, comment, changeFrom, writeOffBonus, promocode, persons, cutlery } = params;
  const time = date && new Date(date).getTime();
  // In a period the time of day means nothing.
  const isInPeriod = intervalPeriod?.start_period != null;
  const period = isInPeriod && time && [intervalPeriod.id, new Date(time).toDateString()];
  return {
    time: time && time > Date.now() + SOON_MS && (period || Math.floor(time / 60_000)),
    payment: params.paymentTypeChanged && params.paymentType,
    ...{ comment, changeFrom, writeOffBonus, promocode, persons, cutlery },
  };
}

/** The same for records that differ in order or form only: a number may be a text, and what is empty may be missing. */
function essence(value: unknown): string {
  if (typeof value !== 'object' || value === null) {
    return value ? String(value) : '';
  }
  const parts = Object.entries(value)
    .map(([key, part]) => [key, essence(part)])
    .filter(([, text]) => text)
    .sort(([one = ''], [other = '']) => (one < other ? -1 : 1));
  return parts.length ? JSON.stringify(parts) : '';
}

function read<T extends object>(text: string): Partial<T> {
  return readJson<T>(text) ?? {};
}
