/*
 * Pins two pure helpers: the one that joins an address into a line, and the one that lifts the
 * delivery out of the purchase's lines. Each table row is a separate case, with the expected
 * result last.
 */
import type { PurchaseInfo } from '../../backend/types/purchase';
import { detectDelivery, getFullAddress } from './purchase-details';

const ADDRESS = { city: 'Пермь', street: 'Ленина', house: '5' };

it.each<[address: Parameters<typeof getFullAddress>[0], isWithoutHouse: boolean, text: string]>([
  [{ ...ADDRESS, apartment: '7' }, false, 'Пермь, ул. Ленина, дом 5, кв. 7'],
  [ADDRESS, false, 'Пермь, ул. Ленина, дом 5'],
  [{ ...ADDRESS, apartment: '7' }, true, 'Пермь, ул. Ленина, кв. 7'],
  [{ ...ADDRESS, street: 'Невский проспект' }, false, 'Пермь, Невский проспект, дом 5'],
  [undefined, false, ''],
])('%j', (address, isWithoutHouse, text) => {
  expect(getFullAddress(address, isWithoutHouse)).toBe(text);
});

// In the first row the delivery line's 150 wins over the 99 given beside it; without such a line
// the given cost stays, even when undefined.
it.each([
  [['Суп', 'Доставка'], 99, 150],
  [['Суп'], 99, 99],
  [['Суп'], undefined, undefined],
])('%j with a delivery cost of %s', (names, delivery_cost, shown) => {
  // The amount is text, as the expected number 150 also proves its conversion.
  const items = names.map((name) => ({ name, quantity: 1, price: 150, amount: '150' }));
  const purchase = { items, delivery_cost } as PurchaseInfo['purchase'];
  const prepared = detectDelivery({ success: true, purchase, order: null }).purchase;
  expect(prepared.items.map(({ name }) => name)).toEqual(['Суп']);
  expect(prepared.delivery_cost).toBe(shown);
});
