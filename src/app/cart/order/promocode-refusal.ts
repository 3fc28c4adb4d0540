const SHOWN_AT_THE_FIELD = ['промокод не найден', 'истёк срок действия промокода'];
const USED_BEFORE = 'вы уже использовали этот промокод';

const contains = (message: string, text: string) => message.toLowerCase().includes(text);

/** Whether a message of the calculation says no more than the promo code's field does. */
export function isToldAtPromocode(message: string): boolean {
  return SHOWN_AT_THE_FIELD.some((text) => contains(message, text));
}

/** Whether a message of the calculation turns the promo code down. */
export function isPromocodeRefusal(message: string): boolean {
  return isToldAtPromocode(message) || contains(message, USED_BEFORE);
}
