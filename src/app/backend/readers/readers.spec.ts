import { answerReader } from './read-answer';

beforeEach(() => vi.spyOn(console, 'warn').mockImplementation(() => undefined));

const NO_BLOCK = { countries: [], country_code: '', blocks: [] };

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
      style: { customCss: null, navBackgroundColor: '#123456' },
      app_variables: { a: 'A', b: null },
      app_settings: { main_page_type: '2', menu_type: null },
      shop_settings: {
        interval_settings: { interval_days: { monday: null, friday: { available: true } } },
        interval_periods: '[{"id":1,"start_period":"2026-01-01 10:00:00","end_period":5},{"id":2}]',
        delivery_time_step_minutes: '10',
      },
    },
    {
      style: { navBackgroundColor: '#123456' },
      app_variables: { a: 'A' },
      app_settings: { main_page_type: 2 },
      shop_settings: expect.objectContaining({
        interval_settings: { interval_days: { friday: { available: true } } },
        interval_periods: [{ id: 1, start_period: '2026-01-01 10:00:00', end_period: 5, is_active: true }],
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
])('%s %s', async (path, _, answer, expected) => {
  const read = await answerReader(path);
  const once = read(answer);
  expect(once).toEqual(expected);
  // What is stored is read again.
  expect(read(once)).toEqual(expected);
});

it("can't use a calculation that lacks a dish: the guest would lose it and pay for it", async () => {
  const read = await answerReader('shop-calc-cart');
  const dish = { product: { id: 1 }, count: 1, amount: 5 };
  expect(read({ items: null })).toBeUndefined();
  for (const odd of [null, { ...dish, product: null }, { ...dish, count: null }]) {
    expect(read({ items: [dish, odd] })).toBeUndefined();
  }
});
