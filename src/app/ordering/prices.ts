/*
 * Turns the numbers of a purchase into the text of its price line, whose form depends on the unit
 * type.
 */
import type { PurchaseItem } from '../backend/types/purchase';

/** With two digits after the point. */
export function inHundredths(value: number | string): string {
  return Number(value).toFixed(2);
}

/** The price line of a purchase: "2 x 150 ₽". */
export function priceLine(item: Pick<PurchaseItem, 'unit_type' | 'quantity' | 'price' | 'amount'>): string {
  if (item.price === undefined) {
    return '';
  }
  switch (item.unit_type || 'weight') {
    case 'weight':
      return `${inHundredths(item.quantity)} x ${item.price} ₽`;
    case 'piece':
      // The quantity may be a number or a text, so it is compared as text: "1" gives the price
      // alone, while "1.0" would give "1.0 x 150 ₽".
      return String(item.quantity) === '1' ? `${item.price} ₽` : `${item.quantity} x ${item.price} ₽`;
    default:
      return `${inHundredths(item.amount)} ₽`;
  }
}
