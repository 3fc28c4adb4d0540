/**
 * Turns the path of a failed backend request into the Russian sentence that the buyer reads. The
 * table is keyed by the exact path, and its Partial type makes a lookup that finds nothing count
 * as undefined, so whatFailed has to bring a general sentence of its own. The entries end without
 * a full stop, because the function adds it together with the request to try again.
 */
const FAILED: Partial<Record<string, string>> = {
  'acquiring-card-delete': 'Не удалось удалить карту',
  'acquiring-card-registration-url': 'Не удалось начать привязку карты',
  'activate-promocode': 'Не удалось применить промокод',
  'auth-login': 'Не удалось войти',
  'auth-register': 'Не удалось зарегистрироваться',
  'buyer-update': 'Не удалось сохранить профиль',
  'call-waiter': 'Не удалось позвать официанта',
  'clear-client-buyer': 'Не удалось удалить учетную запись',
  'copy-order': 'Не удалось повторить заказ',
  'get-nearest-sale-point': 'Не удалось найти заведение, которое доставляет по этому адресу',
  'order-code-generate': 'Не удалось получить код для кассы',
  'present-bonus': 'Не удалось подарить бонусы',
  'register-table': 'Не удалось открыть заказ за столиком',
  'close-table': 'Не удалось выйти из-за стола',
  'send-brand-rating-with-image': 'Не удалось отправить отзыв',
  'send-register-confirmation-code': 'Не удалось отправить код подтверждения',
  'set-state': 'Не удалось сохранить параметры заказа',
  'shop-calc-cart': 'Не удалось рассчитать корзину',
  'shop-place-order': 'Не удалось оформить заказ',
  'shop-shipping-address-add': 'Не удалось сохранить адрес',
  'shop-shipping-address-delete': 'Не удалось удалить адрес',
  'sign-up': 'Не удалось забронировать столик',
  'upload-image': 'Не удалось загрузить фото',
  logout: 'Не удалось выйти',
};

/** What the buyer reads when the backend gives no reason. Most endpoints only hand something to a screen. */
export function whatFailed(path: string): string {
  // "logout" gives "Не удалось выйти. Попробуйте ещё раз"; a path without an entry gives "Не
  // удалось загрузить данные. Попробуйте ещё раз".
  return `${FAILED[path] ?? 'Не удалось загрузить данные'}. Попробуйте ещё раз`;
}
