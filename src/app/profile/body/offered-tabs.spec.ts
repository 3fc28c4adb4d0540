/*
 * Runs a table of payment groups through both tab rules and compares the names of the tabs that
 * come out. The stubbed settings have delivery enabled and a payment type '200', so both tabs
 * appear whenever the groups aren't consulted.
 */
import type { DeliveryPaymentGroup, PaymentTypes } from '../../backend/types/shop-settings';
import { canShowAddresses, canShowCards } from './offered-tabs';

/**
 * `delivery` is missing although its condition allows cards: a condition alone must not bring up
 * the addresses.
 */
const TAKE_AWAY_BY_CARD: DeliveryPaymentGroup = {
  takeaway: true,
  condition: { takeaway: { card_online: true }, delivery: { card_online: true } },
};
/**
 * The mirror case: cards are allowed only for takeaway, which this group doesn't offer, so the
 * cards stay hidden.
 */
const DELIVERY_FOR_CASH: DeliveryPaymentGroup = {
  delivery: true,
  condition: { delivery: { cash: true }, takeaway: { card_online: true } },
};

it.each<[groups: DeliveryPaymentGroup[], follows: boolean, shown: string]>([
  [[], true, 'addresses, cards'],
  [[TAKE_AWAY_BY_CARD], true, 'cards'],
  [[DELIVERY_FOR_CASH], true, 'addresses'],
  [[DELIVERY_FOR_CASH], false, 'addresses, cards'],
])('groups %j, followed: %s → %s', (groups, follows, shown) => {
  const settings = {
    is_individual_delivery_payment: () => true,
    delivery_payment_groups: () => groups,
    is_delivery_enabled: () => true,
    payment_types: () => ({ '200': { name: 'Картой' } }) as PaymentTypes,
  } as unknown as Parameters<typeof canShowCards>[0];
  const tabs = [
    canShowAddresses(settings, follows) && 'addresses',
    canShowCards(settings, follows) && 'cards',
  ];
  expect(tabs.filter(Boolean).join(', ')).toBe(shown);
});
