/** A way to a screen, and the answers that can spoil it. */
export interface Visit {
  /**
   * No two entries of the list below share a name, so it is enough to tell visits apart. Where one
   * thing is reached in two ways, each way has a name of its own, as with "article" and "article
   * in a sheet".
   */
  readonly screen: string;
  /** Endpoints, or fields of theirs: "main-page.countries". */
  readonly answers: readonly string[];
  /**
   * The route as it follows "#/", without a slash in front. It may carry a fragment of its own, as
   * "profile/view#cards" does. It is left out where the taps alone lead to the screen, or where
   * the screen needs neither, like the main page.
   */
  readonly address?: string;
  /** What to tap there, one after another, or where to type which text. */
  readonly taps?: readonly (string | readonly [field: string, text: string])[];
  /** Whether the next start has to be a good one, whatever was kept of the odd answer. */
  readonly restarts?: boolean;
  /**
   * Set for the main page of a guest and for the sign-in, whose only tap is on "Войти". Left out
   * it is undefined, which reads as false.
   */
  readonly isGuest?: boolean;
}

/**
 * A name that starts with a slash goes in bare, so Playwright reads it as a regular expression,
 * flags included. Any other name is quoted and has to match whole. So "Меню" gives
 * role=button[name="Меню"], while "/160/" gives role=button[name=/160/] and finds a button with
 * 160 anywhere in its name. A quoted name must not hold a double quote, which would end the string
 * early.
 */
const button = (name: string) => `role=button[name=${name.startsWith('/') ? name : `"${name}"`}]`;
/**
 * The name is quoted in every case, so unlike with the buttons above, a pattern between slashes
 * would be looked for as plain text.
 */
const radio = (name: string) => `role=radio[name="${name}"]`;
/**
 * The tag is CSS below ion-modal, and what follows ">>" is searched only within it, by whichever
 * selector engine it names. The stamps need this: their first and second tap both go to a button
 * "Подробнее", and only the second one is in the sheet.
 */
const sheet = (tag: string, inside: string) => `ion-modal ${tag} >> ${inside}`;
/**
 * A selector doesn't cross into an iframe by itself. The middle part is the step that Playwright's
 * own frameLocator puts there; without it the button would be sought in the outer page. It is
 * internal to Playwright, so a new version of the library may want another spelling.
 */
const bank = (inside: string) =>
  `iframe[title="Страница банка"] >> internal:control=enter-frame >> ${inside}`;

/**
 * A pattern, so the button may say more than these words. As it is a finished selector, another
 * one can be put in front of it: the order at the table uses 'app-shop-order >> ' + ORDER to keep
 * to the button of the checkout.
 */
const ORDER = button('/Оформить заказ/');
/**
 * Each tap brings up the button that the next one needs, so the order counts. "table" ends after
 * these three, and "order at the table" spreads them in front of its own taps.
 */
const AT_TABLE = [button('Меню'), button('Заказ за столиком'), button('Отсканировать QR-код')];

/**
 * One array shared by the dishes, a dish and a set, which differ only in address and taps. A
 * change to it would reach all three.
 */
const PRODUCTS = ['shop-product-list-page'];

/** Fills the cart that `shop/cart` and what follows it need. */
export const FILLING_THE_CART: Visit = {
  screen: 'filling the cart',
  answers: [],
  address: 'shop/product-list/coffee',
  taps: [
    button('/160/'),
    radio('Самовывоз'),
    button('/адрес самовывоза/'),
    sheet('app-order-sale-point-list-modal', 'text=На Литейном'),
    button('Продолжить'),
  ],
};

/**
 * Each entry stands for itself: it names its own address and taps instead of going on from the
 * entry before it. Within an entry the taps do build on one another. For "a new address" the sheet
 * is opened, "Ломоносова 14" is typed, the first suggestion is taken, and only then is it saved. A
 * pair types its text into the field, and a plain string is tapped. Where a selector may match
 * several elements, "nth=0" takes the first. Entries may share an address, like the cafés on a
 * list and on a map, where one tap makes the difference.
 */
export const VISITS: readonly Visit[] = [
  {
    screen: 'main page',
    answers: ['app-start', 'main-page', 'main-menu'],
    restarts: true,
  },
  { screen: 'main page of a guest', answers: ['main-page'], isGuest: true, restarts: true },
  { screen: 'side menu', answers: ['main-menu'], taps: [button('Меню')] },
  {
    screen: 'stamps',
    answers: ['main-page.blocks[shtamps]'],
    taps: [button('Подробнее'), sheet('app-shtamp-row', button('Подробнее'))],
  },
  { screen: 'sign-in', answers: ['app-start', 'main-page'], isGuest: true, taps: [button('Войти')] },
  { screen: 'messages', answers: ['push-notification-list'], taps: [button('/^Сообщения/')] },
  { screen: 'code for the till', answers: ['order-code-generate', 'get-state'], taps: [button('Мой код')] },

  {
    screen: 'profile',
    answers: ['buyer-info', 'status-data', 'gift-list', 'main-page'],
    address: 'profile/view',
  },
  { screen: 'status', answers: ['status-data'], address: 'profile/view', taps: [button('/Текущий статус/')] },
  {
    screen: 'bonuses',
    answers: ['transaction-package-list'],
    address: 'profile/view',
    taps: [button('/бонусов/')],
  },
  {
    screen: 'present',
    answers: ['gift-list'],
    address: 'profile/view',
    taps: [button('/Подарки/'), '.present >> nth=0'],
  },
  { screen: 'profile form', answers: ['app-start.app_settings', 'buyer-info'], address: 'profile/view#info' },
  { screen: 'saved addresses', answers: ['shop-shipping-address-list'], address: 'profile/view#addresses' },
  { screen: 'saved cards', answers: ['acquiring-client-buyer-card-list'], address: 'profile/view#cards' },
  { screen: 'orders', answers: ['order-list', 'purchase-list'], address: 'purchase/list' },
  { screen: 'purchases', answers: ['purchase-list'], address: 'purchase/list', taps: [radio('Все покупки')] },
  {
    screen: 'receipt',
    answers: ['order-list', 'purchase-info'],
    address: 'purchase/list',
    taps: [button('/Подробнее о покупке/')],
  },
  {
    screen: 'repeated order',
    answers: ['copy-order'],
    address: 'purchase/list',
    taps: [button('Повторить'), button('Новый заказ')],
  },
  { screen: 'invitation', answers: ['referral-code-invite'], address: 'invite_friend/code' },
  { screen: 'gift of bonuses', answers: ['max-bonus-for-present'], address: 'present_bonus' },

  { screen: 'news', answers: ['content-list'], address: 'content/list/news' },
  {
    screen: 'article in a sheet',
    answers: ['content-item'],
    address: 'content/list/news',
    taps: [button('/Вечера у камина/')],
  },
  { screen: 'article', answers: ['content-item'], address: 'content/show/fireside' },
  { screen: 'reviews', answers: ['get-brand-rating-list'], address: 'feedback/list' },
  { screen: 'recipes', answers: ['recipes-list'], address: 'recipes/list' },
  { screen: 'social networks', answers: ['social-list'], address: 'social/list' },
  { screen: 'bonuses for posts', answers: ['social-earn-bonus-list'], address: 'social/earn_bonus_list' },
  { screen: 'a post', answers: ['social-earn-bonus-item'], address: 'social/earn_bonus_item/post/ok-post' },

  {
    screen: 'cafés on a list',
    answers: ['sale-point-list'],
    address: 'sale_point/list',
    taps: [button('Списком')],
  },
  { screen: 'cafés on a map', answers: ['sale-point-list'], address: 'sale_point/list' },
  {
    screen: 'a café in a sheet',
    answers: ['sale-point-list'],
    address: 'sale_point/list',
    taps: [button('Списком'), '#addreses-page-list-item >> nth=0'],
  },
  { screen: 'a café', answers: ['sale-point-info'], address: 'sale_point/show/rubinshteina/list' },
  { screen: 'booking', answers: ['signup-page'], address: 'sign_up' },

  {
    screen: 'menu',
    answers: ['app-start.shop_settings', 'shop-root-category-list-page'],
    address: 'shop/category-list',
  },
  { screen: 'dishes', answers: PRODUCTS, address: 'shop/product-list/coffee' },
  {
    screen: 'dish',
    answers: PRODUCTS,
    address: 'shop/product-list/coffee',
    taps: ['app-shop-product img >> nth=0'],
  },
  {
    screen: 'set',
    answers: PRODUCTS,
    address: 'shop/product-list/sets',
    taps: ['app-shop-product img >> nth=0'],
  },
  {
    screen: 'search',
    answers: ['shop-product-search-list-page'],
    address: 'shop/category-list',
    taps: [['role=searchbox', 'капу']],
  },
  {
    screen: 'cart',
    answers: ['app-start.shop_settings', 'shop-calc-cart', 'related-products-recommendation'],
    address: 'shop/cart',
  },
  {
    screen: 'order',
    answers: ['app-start.shop_settings', 'shop-calc-cart', 'acquiring-client-buyer-card-list'],
    address: 'shop/order',
  },
  {
    screen: 'another café for the order',
    answers: ['self-sale-point-list', 'shop-calc-cart'],
    address: 'shop/order',
    taps: [button('/Адрес самовывоза/i'), sheet('app-order-sale-point-list-modal', '.about')],
  },
  {
    screen: 'an address for the order',
    answers: ['shop-shipping-address-list', 'get-nearest-sale-point', 'shop-calc-cart'],
    address: 'shop/order',
    taps: [
      radio('Доставка'),
      button('/Выбрать адрес доставки/'),
      sheet('app-delivery-address-list-modal', 'role=radio'),
    ],
  },
  {
    screen: 'a new address',
    answers: ['shop-shipping-address-add', 'shop-shipping-address-list'],
    address: 'profile/view#addresses',
    taps: [
      button('/Добавить/'),
      ['role=textbox[name="Адрес"]', 'Ломоносова 14'],
      'role=option >> nth=0',
      button('Сохранить'),
    ],
  },
  {
    screen: 'placed order',
    answers: ['shop-place-order'],
    address: 'shop/order',
    taps: [ORDER],
  },
  {
    screen: 'order paid at the bank',
    answers: ['shop-place-order', 'acquiring-payment-status'],
    address: 'shop/order',
    taps: [
      button('/Способ оплаты/'),
      radio('Картой онлайн'),
      radio('Оплатить другой картой'),
      'role=checkbox[name="Сохранить"]',
      button('Применить'),
      ORDER,
      bank(button('оплатит')),
      bank(button('Оплатить')),
    ],
  },
  {
    screen: 'a café for the booking',
    answers: ['signup-page', 'sale-point-list'],
    address: 'sign_up',
    taps: [button('- Не выбран -'), sheet('sale-point-list-modal', '.row:enabled')],
  },
  {
    screen: 'table',
    answers: ['register-table'],
    taps: AT_TABLE,
  },
  {
    screen: 'order at the table',
    answers: ['register-table', 'shop-place-order', 'get-order'],
    taps: [
      ...AT_TABLE,
      'ion-router-outlet >> text=Выпечка',
      button('Добавить: Маффин с черникой'),
      button('OK'),
      'app-shop-product-list >> text=Заказать',
      'app-shop-cart >> text=Заказать',
      'app-shop-order >> ' + ORDER,
      button('ПОДТВЕРЖДАЮ'),
      button('ОК'),
      button('Счёт'),
    ],
  },
];
