/*
 * Supplies the texts that the app shows, as a flat map from dotted keys to strings. Most of them
 * are the same for each brand and sit in one constant table. Three entries depend on the brand and
 * are added on each call: the title with its name, a switch for the style query, and the loyalty
 * agreement, which is built around the name. The result is a new object each time, so a caller can
 * add or replace texts without touching the shared table.
 */
import type { Brand } from './brands.mts';

/** Texts that a venue words for itself. The app has none of its own for most of them. */
export function variablesOf(brand: Brand): Record<string, string> {
  // The brand's entries come after the spread and therefore win: a text put into TEXTS under one
  // of these three keys would have no effect. The style switch is the string 'true' and not a
  // boolean, because the map holds only strings.
  return {
    ...TEXTS,
    'organization.header.title': brand.name,
    'mobile.use-gql.styles': brand.hasStyleQuery ? 'true' : '',
    'agreement.content': agreement(brand.name),
  };
}

/**
 * Text in double braces, such as {{data.name}} or {{item.name}}, is a placeholder that goes out
 * unfilled, so keep its spelling when the wording changes. Some values hold markup:
 * order.no-delivery.text uses a bold tag and non-breaking spaces. The 200 bonuses in the
 * invitation text are also named in sms_invite_text of APP_SETTINGS, and a new amount has to be
 * written in both. The table stands below variablesOf, which works because it is read only when
 * that function is called.
 */
const TEXTS = {
  'appmetrica.key': '',

  'login.registration-label-enter': 'Вход и регистрация',
  'login-confirm.registration-label-enter': 'Код подтверждения',
  'mobile.confirmation-code.description': 'Мы пришлём на него SMS с кодом из трёх цифр',
  'mobile.confirmation-code.channel': 'введите код из SMS',
  'agreement.header.title': 'Пользовательское соглашение',

  'order-code.top-message': 'Покажите код кассиру перед оплатой',
  'order-code.bottom-message': 'Так мы начислим бонусы и спишем накопленные',
  'order-code.card-payment-message': 'Покажите код кассиру, и покупка оплатится вашей картой',
  'order-code-type-select.card-payment-message': 'Какой код показать кассиру?',
  'order-code-type-select.button.code-common': 'Код бонусной карты',
  'order-code-type-select.button.code-card-payment': 'Код для оплаты картой',
  'order-code-type-select.code-physical-card-payment': 'Оплатить картой на кассе',

  'invite-friend.header.title': 'Пригласить друга',
  'invite-friend.code-note-message.text':
    'Друг получит 200 бонусов при регистрации с вашим кодом, а вы — 200 бонусов после его первой покупки',
  'invite-friend.amount-referrs.title': 'Друзей уже с нами',
  'present-bonus.header.title': 'Подарить бонусы',
  'present-bonus.header.text': 'Угостите друга: бонусы сразу появятся на его карте',
  'present-bonus.deny-purchase.text': 'Дарить бонусы можно после первой покупки',
  'present-bonus.referral-status-text.not-install-app': 'Друг приглашён, но ещё не установил приложение',
  'present-bonus.referral-status-text.not-found': 'Друга с таким номером пока нет с нами',
  'shtamps.list-of-places.button': 'Где собирать штампики',
  'group.title': 'Как растёт статус',
  'group.description':
    'Статус зависит от суммы покупок за всё время. Чем он выше, тем больше бонусов возвращается с каждого чека.',

  'my-purchases.header.title': 'Мои покупки',
  'profile.header.title': 'Профиль',
  'profile.order-history.all-orders': 'Все покупки',
  'profile.order-history.mobile-app': 'Заказы в приложении',

  'brands-list.header.title': 'Выберите кухню',
  'sale-point-list.header.title': 'Выберите из списка',
  'organization-sale-point-list.header.title': 'Наши кафе',
  'organization-sale-point-info.header.title': '{{data.name}}',
  'shop.category-list.header.title': 'Меню',
  'shop.product-list.header.title': '{{item.name}}',
  'shop.cart.header.title': 'Корзина',
  'shop.order.header.title': 'Оформление заказа',
  'shop.order.send-button.before.text': 'Нажимая «Оформить заказ», вы соглашаетесь с условиями доставки',
  'shop-payment.header.title': 'Оплата заказа',
  'acquiring-add-card.header.title': 'Новая карта',
  'order-params-modal.order-type-tip': 'Как вам удобнее получить заказ?',

  'order.type.delivery': 'Доставка',
  'order.type.takeaway': 'Самовывоз',
  'order.type.preorder': 'Предзаказ',
  'order.type.booking': 'Бронирование',
  'order.delivery-not-work.text':
    'Кухня уже закрыта. Пожалуйста, выберите другое время — мы обязательно приготовим ваш заказ.',
  'order.take-away-not-work.text': 'Кафе в это время закрыто. Пожалуйста, выберите другое время самовывоза.',
  'order.no-delivery.text':
    'По этому адресу мы <b>пока&nbsp;не&nbsp;доставляем</b>. Выберите другой адрес или заберите заказ в&nbsp;кафе.',
  'order.result.delivery.title': 'Заказ принят',
  'order.result.delivery.text': 'Спасибо! Уже готовим и скоро привезём.',
  'order.result.takeaway.title': 'Заказ принят',
  'order.result.takeaway.text': 'Спасибо! Заберите заказ у стойки, назвав его номер.',
  'order.result.preorder.title': 'Предзаказ принят',
  'order.result.preorder.text': 'Спасибо! К вашему приходу всё будет готово.',
  'order.result.booking.title': 'Заявка принята',
  'order.result.booking.text': 'Спасибо! Менеджер перезвонит, чтобы подтвердить бронь.',

  'sign-up.header.title': 'Забронировать столик',
  'reservation.button.text': 'Забронировать',
  'reservation.question-modal.header': 'Бронь столика',
  'reservation.question-modal.text': 'Отправить заявку?',
  'reservation.post-modal.header': 'Заявка принята!',
  'reservation.post-modal.text': 'Менеджер перезвонит вам в течение получаса',

  'rating.header.title': 'Мои отзывы',
  'rating-write-message.shop-type': 'Кафе',
  'feedback.salepoint.type.name': 'кафе',
  'cross.header.title': 'Партнёры',
  'social.header.title': 'Мы в соцсетях',
  'social-earn-bonus-list.header.title': 'Бонусы за соцсети',
  'social-earn-bonus-item.header.title': 'Бонусы за соцсети',
};

/**
 * The brand's name goes into the heading alone; the terms are the same for each brand. The figures
 * are plain wording that no code here calculates or enforces, so a change to the bonus rules has
 * to be carried over by hand. By these terms a purchase of 1000 roubles earns 50 to 100 bonuses,
 * and up to 500 roubles of it can be paid with bonuses.
 */
function agreement(name: string): string {
  // The line breaks and indents of the template stay in the string; HTML shows such runs of white
  // space as single spaces, so the paragraphs can be wrapped freely here. Paragraphs are separated
  // by their tags, not by the breaks.
  return `
    <h3>Программа лояльности «${name}»</h3>
    <p>Регистрируясь в приложении, вы становитесь участником программы лояльности. За покупки
    начисляются бонусы: 1 бонус равен 1 рублю скидки.</p>
    <p><b>Начисление.</b> От 5 до 10% суммы чека — в зависимости от вашего статуса. Бонусы
    действуют 180 дней.</p>
    <p><b>Списание.</b> Бонусами можно оплатить до половины чека.</p>
    <p><b>Персональные данные.</b> Мы храним имя, телефон и историю покупок, чтобы вести вашу
    карту, и не передаём их третьим лицам. Удалить карту можно в профиле в любой момент.</p>`;
}
