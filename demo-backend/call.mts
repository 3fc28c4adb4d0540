import type { Brand } from './data/brands.mts';
import type { Shop } from './data/shops.mts';
import { signedInBuyer } from './state/store.mts';
import type { Buyer, OrganizationState, Session, Values } from './state/types.mts';

/** One request, with all that an endpoint may need to answer it. */
export interface Call {
  readonly body: Values;
  readonly session: Session;
  readonly state: OrganizationState;
  readonly brand: Brand;
  /** What is special about the shop, if anything. */
  readonly shop?: Shop;
  /** Address of this server as the app sees it. */
  readonly origin: string;
}

/** Gives the data fields of the answer, or throws a `Refusal`. */
export type Endpoint = (call: Call) => object | void;
export type Endpoints = Record<string, Endpoint>;

/** A request that the platform turns down with a text for the buyer. */
export class Refusal extends Error {}

/** The signed-in buyer, or nobody. */
export function guestOrBuyer(call: Call): Buyer | undefined {
  return signedInBuyer(call.state, call.session);
}

export function buyerOf(call: Call): Buyer {
  const buyer = guestOrBuyer(call);
  if (!buyer) {
    throw new Refusal('Ошибка авторизации');
  }
  return buyer;
}

/** A field as text; "" when it is missing. */
export function text(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
}

export function list(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

export function record(value: unknown): Values {
  return value && typeof value === 'object' && !Array.isArray(value) ? (value as Values) : {};
}

/** A phone number as digits with its country prefix. */
export function phoneNumber(value: unknown): string {
  const digits = text(value).replace(/\D/g, '');
  if (!/^[1-9]\d{9,14}$/.test(digits)) {
    throw new Refusal('Проверьте номер телефона');
  }
  return digits;
}
