const SYSTEMS: Partial<Record<string, string>> = {
  visa: 'Visa',
  mastercard: 'Mastercard',
  mir: 'Мир',
  jcb: 'JCB',
};

/** The payment system of a bank card, in its own spelling. */
export function cardSystem(cardType: string): string {
  return SYSTEMS[comparableCardName(cardType)] ?? 'Карта';
}

/** Backends write the names of bank cards in any case. */
export function comparableCardName(name: string): string {
  return name.toLowerCase();
}

/** 2200 **** **** 4417 */
export function inGroups(cardNumber: string): string {
  return [0, 4, 8].map((start) => `${cardNumber.slice(start, start + 4)} `).join('') + cardNumber.slice(12);
}
