/*
 * Feeds odd backend answers to the readers and pins down what comes out of them: numbers written
 * as texts, null in place of a list, lists that come as records or as JSON text. A path picks the
 * reader through `answerReader`, which resolves to a plain function from raw answer to read
 * answer. The first table runs over many paths and reads every answer twice. The other two tables
 * stay with `shop-calc-cart` and look only at its lines and its messages. The tests share nothing
 * but constants and the silenced console.
 */
import { answerReader } from './read-answer';

// `usable` in the shapes warns about an entry it leaves out, unless that entry is null. Many rows
// hold such entries on purpose, so without the spy the test output would fill with expected
// warnings. No test checks the warnings themselves.
beforeEach(() => vi.spyOn(console, 'warn').mockImplementation(() => undefined));

/**
 * What the `main-page` reader fills in when the answer tells none of these fields. Rows spread it
 * first and lay their own fields over it, so a changed default shows up in several rows at once.
 * Reading must add exactly these three keys to an answer without lists.
 */
const NO_BLOCK = { countries: [], country_code: '', blocks: [] };

// A row holds the path, the rest of the test's title, the raw answer and what it must be read as.
// The expected side tells several outcomes apart: a value is converted, a key disappears, a
// default steps in, null stays, or a whole entry leaves its list. In the row with the odd weekday,
// `text_size: null` disappears while `mainColor: null` stays, the period `{ id: 2 }` is left out
// for want of its times, `is_active` is filled in as true, and '1767261600000' becomes a number
// while '2026-01-01 10:00:00' remains a text.
it.each<[path: string, what: string, answer: object, read: object]>([
  ['main-page', 'without lists', { blocks: null }, NO_BLOCK],
  [
    'main-page',
    'with numbers as texts and texts as numbers',
    { group: 7, card: { balance_total: '100', balance_action: null, own: 1 }, payment_amount: '' },
    { ...NO_BLOCK, group: '7', card: { balance_total: 100, own: 1 } },
  ],
  [
    'main-page',
    'with odd blocks',
    {
      blocks: [
        null,
        { type: 'widget', widget_hash: null },
        { type: 'shtamps', counter_value: { a: { sale_point_name: null, value: '2' }, b: { value: null } } },
        { type: 'block_with_buttons', block_content: null },
        { type: 'of tomorrow', own: 1 },
      ],
    },
    {
      ...NO_BLOCK,
      blocks: [
        { type: 'shtamps', shtamps_options: {}, counter_value: [{ sale_point_name: '', value: 2 }] },
        { type: 'block_with_buttons', block_content: [] },
        { type: 'of tomorrow', own: 1 },
      ],
    },
  ],
  [
    'app-start',
    'with an odd weekday and periods as a text',
    {
      style: {
        customCss: null,
        navBackgroundColor: '#123456',
        mainColor: null,
        bottomMenu: { text_size: null },
      },
      app_variables: { a: 'A', b: null },
      app_settings: { main_page_type: '2', menu_type: null, major_app_version: '' },
      shop_settings: {
        interval_settings: { interval_days: { monday: null, friday: { available: true } } },
        interval_periods:
          '[{"id":1,"start_period":"2026-01-01 10:00:00","end_period":"1767261600000","next_day":"0"},{"id":2}]',
        delivery_time_step_minutes: '10',
      },
    },
    {
      // What was taken back is told apart from what isn't there.
      style: { customCss: null, navBackgroundColor: '#123456', mainColor: null, bottomMenu: {} },
      app_variables: { a: 'A', b: '' },
      app_settings: { main_page_type: 2, menu_type: null, major_app_version: null },
      shop_settings: expect.objectContaining({
        interval_settings: { interval_days: { friday: { available: true } } },
        interval_periods: [
          {
            id: 1,
            start_period: '2026-01-01 10:00:00',
            end_period: 1767261600000,
            is_active: true,
            next_day: 0,
          },
        ],
        delivery_time_step_minutes: 10,
        delivery_add_days: 366,
      }),
    },
  ],
  [
    'order-list',
    'keeps every order with an id',
    { list: [null, { id: 1, date: 'soon', items_as_objects: [{ name: 5 }] }, { date: '2026-01-01' }] },
    {
      limit: 0,
      size: 3,
      list: [
        expect.objectContaining({
          id: 1,
          date: '',
          items_as_objects: [{ name: '5', quantity: 1, amount: 0 }],
        }),
      ],
    },
  ],
  [
    'sale-point-list',
    'with odd points',
    {
      sale_point_list: {
        a: null,
        b: {
          id: 'b',
          latitude: '59.9',
          address_coord: 7,
          order_time: '{"in_work":7,"time_start_hours":{"mon":["10",null],"tue":null,"wed":9}}',
          delivery_zone: [null, [{ latitude: 1, longitude: 2 }, {}]],
        },
      },
    },
    {
      sale_point_list: [
        {
          id: 'b',
          latitude: 59.9,
          address_coord: '7',
          order_time: { time_start_hours: { mon: ['10'], tue: [], wed: '9' } },
          delivery_zone: [[], [{ latitude: 1, longitude: 2 }]],
        },
      ],
    },
  ],
  [
    'shop-calc-cart',
    'with a sum missing',
    { items: [{ product: { id: 1 }, count: '2', amount: 5 }], paymentAmount: '10', purchaseAmount: null },
    expect.objectContaining({ items: [{ product: { id: 1 }, count: 2, amount: 5 }], paymentAmount: 10 }),
  ],
  [
    'shop-calc-cart',
    'with its lines by key and an odd offer',
    {
      items: { 3: { product: { id: 1 }, count: 2, amount: 5 } },
      blocks: [{ slider_content: [null, { file: 'a.png', action_params: 7 }] }],
    },
    expect.objectContaining({
      items: [{ product: { id: 1 }, count: 2, amount: 5 }],
      blocks: [{ cashbox_products: [], slider_content: [{ file: 'a.png', action_params: '7' }] }],
    }),
  ],
  [
    'main-menu',
    'keeps a button that is all picture',
    { bottom_menu: [{ title: null, action: 'order_code', unusual_img: 'cup.png' }, { title: 'Меню' }] },
    { side_menu: [], bottom_menu: [{ title: '', action: 'order_code', unusual_img: 'cup.png' }] },
  ],
  [
    'app-start',
    'keeps the showcase of a shop without brands',
    { shop_settings: { showcases: [{ id: 1, client_organization_brand_id: null }] } },
    expect.objectContaining({ shop_settings: expect.objectContaining({ showcases: [{ id: 1 }] }) }),
  ],
  [
    'app-start',
    'with yes and no written in other ways',
    {
      style: { sideMenuShowDivider: '1' },
      app_settings: { show_referral_code: 1, form_name_enabled: '0', form_email_enabled: null },
      shop_settings: {
        is_delivery_enabled: '1',
        hide_mobile_app_cart: '0',
        is_add_order_allow: 1,
        delivery_payment_groups: [{ takeaway: 1, delivery: [], condition: { takeaway: { cash: 'true' } } }],
        interval_settings: { interval_days: { friday: { available: '0' } } },
        interval_periods: [{ id: 1, start_period: 1, end_period: 2, is_active: '0' }],
      },
    },
    {
      style: { sideMenuShowDivider: true },
      app_variables: {},
      app_settings: expect.objectContaining({ show_referral_code: true, form_name_enabled: false }),
      shop_settings: expect.objectContaining({
        is_delivery_enabled: true,
        hide_mobile_app_cart: false,
        is_add_order_allow: 1,
        delivery_payment_groups: [
          { takeaway: true, delivery: false, condition: { takeaway: { cash: true } } },
        ],
        interval_settings: { interval_days: { friday: { available: false } } },
        interval_periods: [{ id: 1, start_period: 1, end_period: 2, is_active: false }],
      }),
    },
  ],
  [
    'main-page',
    'with its flags and sizes written another way',
    {
      profile_filled: '1',
      is_agreed_receive_electronic_receipt: [],
      has_unread_messages: null,
      client_group_transition_leftover: { max_level_achieved: '0' },
      countries: [{ code: 'UA', phone_code: 380, mask: null }],
      blocks: [
        { type: 'balance', params: { balance_detailed: '0', balance_generate_code: 1 } },
        {
          type: 'image_with_buttons',
          style: { buttonHeight: '40', height: '' },
          image_param: [],
          button1: {},
        },
        {
          type: 'slider',
          slider_options: { autoplay: '3000', loop: 'false', pager: 1 },
          image_param: { width: '3', height: '2' },
          cashbox_products: [],
        },
        { type: 'slider', slider_options: { autoplay: '1' } },
        { type: 'shtamps', hide_block_on_main: '0' },
      ],
    },
    {
      profile_filled: true,
      is_agreed_receive_electronic_receipt: false,
      client_group_transition_leftover: { client_group_transitions_list: [], max_level_achieved: false },
      country_code: '',
      countries: [{ code: 'UA', name: '', phone_code: '380' }],
      blocks: [
        { type: 'balance', params: { balance_detailed: false, balance_generate_code: true } },
        {
          ...{ type: 'image_with_buttons', style: { buttonHeight: 40 }, button1: {} },
          image_param: { width: 0, height: 0 },
        },
        {
          type: 'slider',
          slider_options: { autoplay: 3000, loop: false, pager: true },
          image_param: { width: 3, height: 2 },
          slider_content: [],
        },
        { type: 'slider', slider_options: { autoplay: true }, slider_content: [] },
        { type: 'shtamps', shtamps_options: {}, counter_value: [], hide_block_on_main: false },
      ],
    },
  ],
  [
    'buyer-info',
    'keeps what is no date, and of a birthday the day',
    {
      birth_date: '0000-00-00',
      can_change_birth_date: '0',
      child1_birth_date: '2018-09-03 00:00:00+03',
      child2_birth_date: 'весной',
      child3_name: null,
    },
    expect.objectContaining({
      birth_date: '0000-00-00',
      can_change_birth_date: false,
      is_refused_receive_messages: false,
      child1_birth_date: '2018-09-03',
      child2_birth_date: 'весной',
      child3_name: null,
      received: expect.objectContaining({ can_change_birth_date: '0' }),
    }),
  ],
  ['order-code-generate', 'with an empty list', { order_code: 5, list: [] }, { order_code: '5' }],
  [
    'order-code-generate',
    'with a code that names no form',
    { list: [{ order_code: '5', type: null }] },
    { list: [{ order_code: '5', expired_at: '' }] },
  ],
  [
    'transaction-package-list',
    'with dates that are none',
    { list: [{ transactions_sum: 5, datetime_local: '-0001-11-30 00:00:00', expire_at: '0000-00-00' }] },
    { list: [{ transactions_sum: '5', datetime_local: '' }] },
  ],
  [
    'push-notification-list',
    'keeps a message without an id',
    { list: [{ message: 'Привет', read: '0', images: '[{"src":"a.png","width":"5"}]' }, { images: 'null' }] },
    {
      list: [
        {
          ...{ message: 'Привет', created_at: '', read: false },
          images: [{ src: 'a.png', width: 5, height: 0 }],
        },
        { message: '', created_at: '', read: false, images: [] },
      ],
    },
  ],
  [
    'get-brand-rating-list',
    'keeps a review without a rating',
    { rating_list: [{ message: 'Вкусно', rating: null }] },
    { rating_list: [{ message: 'Вкусно', date: '', sale_poin_name: '' }] },
  ],
  ['get-nearest-sale-point', 'when nobody delivers there', { result: null }, { result: null }],
  ['get-nearest-sale-point', 'when nobody does, told by an empty list', { result: [] }, { result: null }],
  ['get-nearest-sale-point', 'when any café will do', {}, {}],
  [
    'get-nearest-sale-point',
    'with hours alone',
    { result: { id: null, order_time: '{"in_work":{"mon":1}}' } },
    { result: { order_time: { in_work: { mon: 1 } } } },
  ],
  [
    'shop-place-order',
    'with odd echoes',
    { order_code: 17, interval_period: {}, error: [], continue_payment: '0', shipping_date: null },
    { order_code: '17', continue_payment: false },
  ],
  [
    'shop-product-list-page',
    'with a dish whose cafés can’t be read: all have it',
    { product_list: { 1: { id: 1, allowed_physical_sale_points: 'some' } } },
    {
      category: { id: '', name: '' },
      category_list: [],
      product_list: [{ id: 1, allowed_physical_sale_points: [] }],
    },
  ],
  [
    'shop-place-order',
    'that names the bank’s page alone',
    { continue_payment: null, payment_url: '/bank/1' },
    { continue_payment: true, payment_url: '/bank/1' },
  ],
  [
    'order-list',
    'with intervals that tell no times',
    { list: ['{}', '[]', 'null', 'soon', ''].map((interval_period) => ({ id: 1, interval_period })) },
    {
      limit: 0,
      size: 5,
      list: [{}, {}, {}, { interval_period: 'soon' }, { interval_period: '' }].map((interval) => ({
        id: 1,
        status: 0,
        status_name: '',
        date: '',
        order_code: '',
        write_on_bonus: 0,
        payment_amount: 0,
        items_as_objects: [],
        ...interval,
      })),
    },
  ],
  [
    'copy-order',
    'with empty modifiers, a dish without a count and one that is gone',
    {
      cart: [
        { product: { id: 1 }, count: '2', modifiers: { single: null, groups: { a: null, nut: '2' } } },
        { product: { id: 2 }, count: null },
        { product: null },
      ],
    },
    {
      cart: [
        { product: { id: 1 }, count: 2, modifiers: { groups: { a: {}, nut: 2 } } },
        { product: { id: 2 } },
      ],
      skippedProducts: [],
      size: 3,
    },
  ],
  ['iiko-street-list', 'without ids', { list: [{ name: 'Ленина' }] }, { list: [{ name: 'Ленина' }] }],
  [
    'sale-point-list',
    'keeps a café without an id',
    { sale_point_list: [{ id: null, name: 'На углу' }] },
    { sale_point_list: [{ name: 'На углу' }] },
  ],
])('%s %s', async (path, _, answer, expected) => {
  // The reader is fetched once and used for both readings, so the second one goes through exactly
  // the same shapes as the first.
  const read = await answerReader(path);
  // Kept so that it can serve as input in its turn. A reader must accept its own output and change
  // nothing more in it. The first `order-list` row shows the trap: three raw entries give `size:
  // 3` and a list of one order. Counted afresh, the second reading would say 1, so a size that is
  // already there has to win. Likewise `received` in the `buyer-info` row must still hold the raw
  // '0' after the second reading, not the false that was made of it.
  const once = read(answer);
  // `toEqual` takes a key with the value undefined for a missing one, but null for a value of its
  // own, so null and missing stay apart here. A row written as a plain object also fails on a
  // field it doesn't name. Rows with `expect.objectContaining` check only the fields they name: in
  // the row about yes and no, nothing is said of what becomes of `form_email_enabled: null`.
  expect(once).toEqual(expected);
  // What is stored is read again.
  expect(read(once)).toEqual(expected);
});

/**
 * A cart line that passes through the reader unchanged, as its numbers are numbers already. It can
 * therefore stand on both sides of a row, and a row spoils just the one field it is about.
 */
const DISH = { product: { id: 1 }, count: 1, amount: 5 };

// `size` counts the lines that have a product, before those are dropped whose other fields can't
// be read. With `[DISH, { ...DISH, count: null }]` both lines have a product, so `size` is 2, yet
// the second has no readable count and `items` holds one line. A line that is null or has
// `product: null` goes before the count, which leaves 1 in the first row. When `items` is null
// there is nothing to count and `size` falls back to 1, so that an untold cart differs from an
// empty list, which would give 0.
it.each<[what: string, items: unknown, read: object[], size: number]>([
  ['leaves out lines without a product', [null, { ...DISH, product: null }, DISH], [DISH], 1],
  ['knows of a missing amount', [{ ...DISH, amount: null }], [{ product: { id: 1 }, count: 1 }], 1],
  ['counts what it can’t read', [DISH, { ...DISH, count: null }], [DISH], 2],
  ['doesn’t take a cart that wasn’t told for an empty one', null, [], 1],
  [
    'finds no modifiers in null',
    [{ ...DISH, product: { id: 1, modifiers_info: { single: null, groups: { nut: '2' } } } }],
    [{ ...DISH, product: { id: 1, modifiers_info: { groups: { nut: 2 } } } }],
    1,
  ],
])('a calculated cart %s', async (_, items, expected, size) => {
  // One reader serves the whole table, as the rows differ only in the `items` they hand to it.
  const read = await answerReader('shop-calc-cart');
  // `toMatchObject` ignores the fields that the reader adds to the cart, such as `canOrder: false`
  // and the empty message lists, but it compares arrays by length. A line too many or too few in
  // `items` therefore fails the test.
  expect(read({ items })).toMatchObject({ items: expected, size });
});

// Covers the ways in which messages may arrive. In the list, null is no text and is left out, and
// the empty sentence is filtered afterwards, so one of three remains. A bare sentence is wrapped
// into a list of its own. An empty text and an empty record both end as an empty list, so whoever
// shows the messages can loop over them without a check.
it.each([
  [['', 'Кухня закрыта', null], ['Кухня закрыта']],
  ['Кухня закрыта', ['Кухня закрыта']],
  ['', []],
  [{}, []],
])('takes %j for the sentences %j', async (errorMessages, sentences) => {
  // The answer has no `items` here, which the reader bears: the messages are read whatever became
  // of the lines.
  const read = await answerReader('shop-calc-cart');
  // An expected `[]` matches only an empty array, so the last two rows would fail on a leftover
  // empty sentence.
  expect(read({ errorMessages })).toMatchObject({ errorMessages: sentences });
});
