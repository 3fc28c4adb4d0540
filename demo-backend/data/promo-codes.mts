/** Promo codes and the bonuses they bring, once for every buyer. */
export const PROMO_CODES = new Map([
  ['COFFEE', 100],
  ['WINTER', 250],
  ['123-456-789', 300],
]);

interface CartCode {
  /** The share of the order that it takes off. */
  share?: number;
  /** A dish that comes for nothing. */
  gift?: string;
  /** The sum of dishes that it begins with. */
  from?: number;
  isExpired?: boolean;
}

/** Codes for the cart, once for every buyer. */
export const CART_CODES = new Map<string, CartCode>([
  ['CROISSANT', { share: 0.1 }],
  ['MUFFIN', { gift: 'muffin' }],
  ['FEAST', { share: 0.2, from: 2000 }],
  ['SUMMER', { share: 0.15, isExpired: true }],
]);
