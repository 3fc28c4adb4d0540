/*
 * Describes the answers about places: sale points, addresses, cities and streets, tables with
 * their bills, and the signup page. Most are plain records with defaults. The nearest sale point
 * and the bill need more: one turns a result that names nobody into null, the other first gathers
 * fields from several spots and then checks them. Several exports serve more than one endpoint, so
 * a change to one can reach another screen.
 */
import * as v from 'valibot';
import type { ListAnswer } from '../types/api-response';
import type {
  DeliveryAddress,
  NamedPlace,
  NearestSalePointAnswer,
  SalePointInfo,
  SalePointListAnswer,
} from '../types/place';
import type {
  PrepaymentBill,
  RegisterTableAnswer,
  SignupPageAnswer,
  SignupPageData,
  TableStatusAnswer,
} from '../types/table';
import { salePoint, schedule } from './sale-point';
import { amount, clock, flag, id, list, maybe, or, orEmpty, record, text } from './shapes';

export const salePoints = record<SalePointListAnswer>({ sale_point_list: list(salePoint) });

/**
 * Missing coordinates become 0, so a pair of zeros can mean that the place is unknown and not a
 * point on the map.
 */
export const salePointInfo = record<SalePointInfo>({
  name: or(text, ''),
  address_street: or(text, ''),
  short_description: or(text, ''),
  mobile_app_description: or(text, ''),
  phone_number: or(text, ''),
  latitude: or(amount, 0),
  longitude: or(amount, 0),
});

/** An empty record tells of nobody. */
const deliveringPoint = v.pipe(
  record<NonNullable<NearestSalePointAnswer['result']>>({
    id: maybe(id),
    order_time: maybe(schedule),
    order_time_additional: maybe(schedule),
  }),
  v.check((point) => point.id !== undefined || !!point.order_time),
);

/**
 * A missing `result` stays missing, and null stays null. One that can't be used becomes null too:
 * {} has neither id nor order time, fails the check above and ends as null, without costing the
 * whole answer.
 */
export const nearestSalePoint = record<NearestSalePointAnswer>({
  result: v.optional(v.fallback(v.nullable(deliveringPoint), null)),
});

/**
 * The id is required, as an address is chosen and deleted by it; any other part may be empty.
 */
export const addresses = record<ListAnswer<DeliveryAddress>>({
  list: list(
    record<DeliveryAddress>({
      id,
      city: or(text, ''),
      street: or(text, ''),
      house: or(text, ''),
      bld: or(text, ''),
      str: or(text, ''),
      apartment: or(text, ''),
    }),
  ),
});

/**
 * The reverse of an address: the name is needed and the id may be missing. Cities and streets are
 * both read with it.
 */
export const namedPlaces = record<ListAnswer<NamedPlace>>({
  list: list(record<NamedPlace>({ id: maybe(id), name: text })),
});

export const table = record<RegisterTableAnswer>({
  table_id: or(text, ''),
  physical_sale_point: maybe(salePoint),
  table_title: or(text, ''),
  showcase_id: or(text, ''),
});

/**
 * Absent stays distinct from false, so a missing answer isn't taken for an open table.
 */
export const tableStatus = record<TableStatusAnswer>({ is_closed: maybe(flag) });

/**
 * The number of pieces may come as `quantity`: {quantity: 3} gives a count of 3, and a line with
 * neither gives 1. A count of 0 is kept, since `??` passes over null and undefined only.
 */
const billLine = v.pipe(
  record<{ count?: unknown; quantity?: unknown }>({}),
  v.transform((line): unknown => ({ ...line, count: line.count ?? line.quantity })),
  record<NonNullable<PrepaymentBill['items']>[number]>({
    name: or(text, ''),
    count: or(amount, 1),
    amount: maybe(amount),
  }),
);

/**
 * Unknown on purpose of type: these values are only moved around, and the last step of `bill`
 * checks them.
 */
interface BillFields {
  items?: unknown;
  products?: unknown;
  amount?: unknown;
}

/** It may stand in a record of its own, and its lines under another name. */
export const bill = v.pipe(
  record<BillFields & { order?: BillFields }>({ order: maybe(record<BillFields>({})) }),
  v.transform((answer): unknown => {
    // Relies on `record` letting through keys that its shape doesn't list, such as `items` here.
    const { order, items, products } = answer;
    // The outer record goes before the inner one. From {order: {products: [...], amount: 500}}
    // come the products as `items` and 500 as `amount`. An empty outer `items` still wins, because
    // `??` doesn't pass over an empty list.
    return {
      ...answer,
      items: items ?? products ?? order?.items ?? order?.products,
      amount: answer.amount ?? order?.amount,
    };
  }),
  record<PrepaymentBill>({ items: list(billLine), amount: maybe(amount) }),
);

/**
 * With `orEmpty` around the data, the page can look for its services and times without asking
 * whether any data came. The times stay absent when they aren't told.
 */
export const signup = record<SignupPageAnswer>({
  data: orEmpty(
    record<SignupPageData>({
      service_list: list(text),
      time_from: maybe(clock),
      time_till: maybe(clock),
      time_step: maybe(amount),
      is_address_required: maybe(flag),
    }),
  ),
});
