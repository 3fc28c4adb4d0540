/** What a waiter can be called for; the backend knows the calls by number. */
export const WAITER_CALLS = [
  { type: 1, title: 'Позвать официанта' },
  { type: 2, title: 'Счёт: оплата картой' },
  { type: 3, title: 'Счёт: оплата наличными' },
] as const;

/** Calls that make sense only after an order. */
export const BILL_CALLS: readonly number[] = [2, 3];
