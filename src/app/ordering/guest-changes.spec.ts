/*
 * Checks which differences between two stored records count as something the guest did. The cases
 * turn records into JSON, as storage holds them, and pass both texts to the function that
 * guestChanges has for the key. The expected answer is false where only form, calculated sums or
 * the app's own proposals differ.
 */
import { guestChanges } from './guest-changes';

const HOUR = 60 * 60_000;
/**
 * Counted from now, because a cart's time matters only when it is more than three hours ahead: 48
 * hours counts, half an hour doesn't.
 */
const later = (hours: number): string => new Date(Date.now() + hours * HOUR).toISOString();

const tea = { product: { id: 'tea', price: 100 }, features: { big: { count: 2, sum: 200 } } };
const params = {
  orderType: { code: 10, name: 'Доставка' },
  deliveryAddressId: 5,
  comment: '',
  persons: 1,
  date: later(48),
};
const cart = { products: { tea }, count: 2, sum: 200, params };
/**
 * Changes single params and keeps the dishes, so a case shows the effect of one difference.
 */
const withParams = (changed: object) => ({ ...cart, params: { ...params, ...changed } });
const withTea = (changed: object) => ({ ...cart, products: { tea: { ...tea, ...changed } } });

// An open address against 5 is no change, since places are compared only where both are known; 6
// against 5 is one. A payment type counts only together with paymentTypeChanged.
it.each([
  ['the same in another form', { params: { ...params, deliveryAddressId: '5' }, products: { tea } }, false],
  ['sums', withTea({ amount: 180, features: { big: { count: 2, sum: 180, amount: 180 } } }), false],
  ['a delivery', { ...cart, products: { road: { product: { type: 3 }, features: {} }, tea } }, false],
  ['modifiers nobody wants', withTea({ modifiers: { single: { milk: 0 }, groups: {}, sum: 0 } }), false],
  ['the contact', withParams({ name: 'Анна', phone: '79000000001' }), false],
  ['a proposed way to pay', withParams({ paymentType: '200', acquiringCardId: 1 }), false],
  ['an address that was open', withParams({ deliveryAddressId: null }), false],
  ['the count', withTea({ features: { big: { count: 3 } } }), true],
  ['the size', withTea({ features: { small: { count: 2 } } }), true],
  ['modifiers', withTea({ modifiers: { single: { milk: 1 } } }), true],
  ['another dish', { ...cart, products: { tea, cake: { ...tea, product: { id: 'cake' } } } }, true],
  ['an emptied cart', { products: {}, params }, true],
  ['another address', withParams({ deliveryAddressId: 6 }), true],
  ['another way to order', withParams({ orderType: { code: 20 } }), true],
  ['a chosen way to pay', withParams({ paymentType: '200', paymentTypeChanged: true }), true],
  ['a comment', withParams({ comment: 'Без орехов' }), true],
  ['another day', withParams({ date: later(72) }), true],
])('the guest has changed his cart: %s', (_case, other, expected) => {
  const [one, two] = [JSON.stringify(cart), JSON.stringify(other)];
  // Asked both ways round, as the answer mustn't depend on which record is the newer.
  expect([guestChanges['cart']!(one, two), guestChanges['cart']!(two, one)]).toEqual([expected, expected]);
});

it('a time that is near moves with the clock', () => {
  // Both 30 and 45 minutes lie within the three hours, so neither time enters the comparison.
  const [one, two] = [0.5, 0.75].map((hours) => JSON.stringify(withParams({ date: later(hours) })));
  expect(guestChanges['cart']!(one!, two!)).toBe(false);
});

it.each([
  ['OrderState', { deskNumber: 7 }, { deskNumber: '7', isAddOrderAllow: true, showCaseId: 1 }, false],
  ['OrderState', { deskNumber: 7 }, { deskNumber: '' }, true],
  ['OrderState', { deskNumber: 7 }, { deskNumber: 7, orderId: 1 }, true],
  ['unfinishedOrder', { since: 1, step: { is: 'sent' } }, { since: 1, step: { is: 'accepted' } }, true],
  ['unfinishedOrder', { since: 1, step: { is: 'sent' } }, undefined, true],
  ['isClientBuyerLogin', false, undefined, false],
  ['isClientBuyerLogin', false, true, true],
])('%s: from %j to %j', (key, one, other, expected) => {
  // JSON.stringify gives undefined for undefined, and the empty text then stands for a record that
  // is gone.
  expect(guestChanges[key]!(JSON.stringify(one), JSON.stringify(other) ?? '')).toBe(expected);
});
