/** Promo codes and the bonuses they bring, once for every buyer. */
export const PROMO_CODES = new Map([
  ['COFFEE', 100],
  ['WINTER', 250],
  ['123-456-789', 300],
]);

/** Codes for the cart and the share of the order they take off. */
export const CART_CODES = new Map([['CROISSANT', 0.1]]);
