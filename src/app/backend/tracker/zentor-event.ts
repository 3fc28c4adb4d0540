import type { ZentorGoal } from './zentor-goal';
import type { Id } from '../types/id';

/** An event as screens and the widget engine tell it: a name and fields of its own. */
export interface RawZentorEvent {
  ecom_event_name?: string;
  /** Lengthens the visit address; isn't sent itself. */
  postfix?: string;
  [field: string]: unknown;
}

/** An event as the tracker gets it: flat, with the visitor's facts in every one. */
export interface ZentorEvent {
  ecom_event_name: string;
  ecom_site_key: string;
  ecom_visitor_id?: string;
  ecom_external_id: string;
  ecom_session_key: string | null;
  ecom_visit_url: string;
  ecom_page_title: string;
  ecom_referrer: string;
  ecom_app_name: string;
  [field: string]: unknown;
}

/** The signed-in buyer. */
export interface ZentorVisitor {
  phone: string;
  email: string | null;
  firstName: string | null;
  lastName: string | null;
  secondName: string | null;
  userId: Id | null;
}

export interface ZentorItem {
  item_id: string | null;
  item_name: string;
  price: number;
  quantity: number;
}

export interface ZentorCartState {
  sum: number;
  discount: number;
  currency: 'RUB';
  items: ZentorItem[];
}

export interface ZentorOrderStatus {
  order_id: Id;
  status: 'IN_PROCESSING';
  phone: string;
  payment: {
    type: 'CASH' | 'CARD_ONLINE' | 'CARD_COURIER';
    sum: number;
    discount: number;
    currency: 'RUB';
    promocode: string | null;
  };
  delivery: { type: 'DELIVERY' | 'PICKUP'; date: string | null } | null;
  items: ZentorItem[];
}

export interface ZentorGoalReached {
  code: ZentorGoal;
  payload: object;
}

/** A link of the chain that events pass on their way to the tracker. */
export interface ZentorDispatcher<E = RawZentorEvent> {
  dispatch(event: E): void;
}
