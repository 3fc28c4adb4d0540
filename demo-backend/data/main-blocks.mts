/*
 * Puts together the main page as a list of plain objects, coloured for a brand. One function sets
 * the order and calls a helper for each larger block; the helpers take their look from a shared
 * style and the things to tap from a shared slide builder. The buyer matters only to the stamps,
 * and may be absent. Dishes, cafés and promotions are looked up by id in the other data.
 */
import { product } from './products.mts';
import type { Brand } from './brands.mts';
import { salePoint } from './places.mts';
import { PROMOTIONS } from './promotions.mts';
import { SHOWCASE, SHOWCASE_TO_ORDER } from './menu.mts';
import type { Buyer } from '../state/types.mts';

/** The blocks of the main page, from the loyalty card down to the address line. */
export function mainBlocks(brand: Brand, buyer: Buyer | undefined): object[] {
  // The stamps are spread because they are a list with one block for each promotion; the other
  // helpers return a single block. The constants used here are declared further down, so this may
  // only be called once the module has loaded.
  return [
    {
      id: 'card',
      type: 'balance',
      title: '',
      style: NO_MARGINS,
      element_code: 'main-card',
      params: {
        balance_detailed: true,
        balance_generate_code: true,
        balance_card_payment_code: true,
      },
    },
    banners(brand),
    ...stamps(buyer),
    quickButtons(brand),
    recommended(brand),
    visit(brand),
    news(brand),
    about(brand),
    {
      id: 'poll',
      type: 'widget',
      title: '',
      style: blockStyle(brand),
      element_code: 'main-poll',
      widget_hash: 'coffee-poll',
    },
  ];
}

/**
 * The card and the stamps use it as it is, while blockStyle() starts from it and replaces the
 * margins and customCss.
 */
const NO_MARGINS = {
  marginVertical: 0,
  marginHorizontal: 0,
  borderWidthVertical: 0,
  borderWidthHorizontal: 0,
  borderColor: 'transparent',
  customCss: '',
};

/**
 * The zero margins come first so that those below win. Callers spread the result in the same way
 * and put their own customCss or margin after it; placed before, it would be lost.
 */
function blockStyle({ palette }: Brand): object {
  return {
    ...NO_MARGINS,
    marginVertical: 12,
    marginHorizontal: 16,
    buttonHeight: 44,
    buttonInnerSpacing: 8,
    buttonOuterSpacing: 12,
    buttonBackgroundColor: palette.accent,
    buttonTextColor: palette.onAccent,
    buttonOpacity: 1,
    customCss: '.element { border-radius: 16px; overflow: hidden; }',
  };
}

/**
 * A base with everything switched off. Each slider spreads it and then names only what differs, so
 * the shared object itself is not changed.
 */
const SLIDER = {
  show_slider_mode: 'all',
  autoplay: false,
  loop: false,
  pager: false,
  free_mode: false,
  slides_per_view: 1,
  slides_offset: 0,
  space_between: 0,
  show_slide_name: false,
};

/**
 * A new action that opens a part of the shop must be added here, or its slides will carry an empty
 * showcase id.
 */
const SHOP_ACTIONS = ['shop', 'shop_group', 'shop_product'];

/** What leads into the shop names the showcase that it is sold from. */
function slide(
  name: string,
  file: string,
  action_code: string,
  action_params = '',
  showcase = SHOP_ACTIONS.includes(action_code) ? SHOWCASE.id : '',
): object {
  // The showcase follows from the action unless given: "shop_group" gets "main-menu",
  // "content_item" gets an empty string. The element code is made of the picture's name, so two
  // slides with one picture would share it.
  return {
    file: `/pictures/${file}.svg`,
    name,
    title: name,
    action_code,
    action_params,
    upper_block_product_showcase_id: showcase,
    showcase_id: '',
    element_code: `slide-${file}`,
  };
}

function banners(brand: Brand): object {
  // One edition gets an extra slide in front, for cakes made to order. It passes its showcase
  // itself, as the default would lead to the main menu.
  return {
    id: 'banners',
    type: 'slider',
    title: 'Акции',
    style: blockStyle(brand),
    element_code: 'main-banners',
    image_param: { width: 358, height: 190 },
    slider_options: { ...SLIDER, autoplay: true, loop: true, pager: true },
    slider_content: [
      ...(brand.edition === 'nuvelo'
        ? [slide('Торты на заказ', 'banner-cakes', 'shop_group', 'desserts', SHOWCASE_TO_ORDER)]
        : []),
      slide('Завтраки весь день', 'banner-breakfast', 'shop_group', 'breakfast'),
      slide('Круассан за 90 ₽ к любому кофе', 'banner-croissant', 'content_item', 'croissant-deal'),
      slide('Зимнее меню', 'banner-winter', 'content_item', 'winter-menu'),
      slide('Бонусы за друга', 'banner-friend', 'invite_friend_code'),
    ],
  };
}

function stamps(buyer: Buyer | undefined): object[] {
  // Without a buyer, or without stamps for a promotion, the list of counters is empty but the
  // block is still there. Cafés are counted apart: 2 croissant stamps in one and 1 in another give
  // two counters, not a 3. The keys of buyer.stamps must be the ids of PROMOTIONS.
  return PROMOTIONS.map(({ id, max_value, texts }) => ({
    id: `stamps-${id}`,
    type: 'shtamps',
    title: 'Штампики',
    style: NO_MARGINS,
    element_code: 'main-stamps',
    shtamps_options: { ...texts, iconSize: 'medium' },
    counter: { max_value },
    counter_value: (buyer?.stamps[id] ?? []).map(({ sale_point_id, value }) => ({
      sale_point_name: salePoint(sale_point_id)?.name ?? '',
      value,
    })),
    hide_block_on_main: false,
  }));
}

function quickButtons(brand: Brand): object {
  return {
    id: 'quick',
    type: 'block_with_buttons',
    title: 'Быстрые действия',
    // Its pictures have a little air around them.
    style: { ...blockStyle(brand), marginHorizontal: 13, customCss: '' },
    element_code: 'main-quick',
    image_param: { width: 120, height: 116 },
    block_options: { buttons_per_view: 3 },
    block_content: [
      slide('Меню', 'quick-menu', 'catalog'),
      slide('Столик', 'quick-table', 'signup'),
      slide('Кафе рядом', 'quick-places', 'sale_point_map'),
    ],
  };
}

function recommended(brand: Brand): object {
  // Ids from the menu, which product() turns into full products. As map() calls it directly, it is
  // also handed the index and the list, so a second parameter added to product() would receive a
  // number. The dishes go into cashbox_products, and slider_content stays empty.
  const products = ['syrniki', 'raf', 'cinnamon-roll', 'pumpkin-soup', 'honey-cake', 'lemonade'];
  return {
    id: 'recommended',
    type: 'slider',
    title: 'Добавьте к заказу',
    style: { ...blockStyle(brand), customCss: '' },
    element_code: 'main-recommended',
    image_param: { width: 200, height: 200 },
    slider_options: {
      ...SLIDER,
      free_mode: true,
      slides_per_view: 2,
      slides_offset: 30,
      space_between: 12,
    },
    slider_content: [],
    cashbox_products: products.map(product),
  };
}

function visit(brand: Brand): object {
  // The action also ends the element code, so two buttons with the same action would share one
  // code.
  const button = (title: string, action: string) => ({
    title,
    action,
    action_param: '',
    product_showcase_id: '',
    element_code: `visit-${action}`,
  });
  // A tap on the picture itself has the same action as the first button, the list of cafés.
  return {
    id: 'visit',
    type: 'image_with_buttons',
    title: 'Приходите в гости',
    style: blockStyle(brand),
    element_code: 'main-visit',
    image: '/pictures/interior.svg',
    image_param: { width: 358, height: 260 },
    action: 'sale_point_list',
    action_param: '',
    product_showcase_id: '',
    button3: button('Наши кафе', 'sale_point_list'),
    button4: button('Забронировать', 'signup'),
  };
}

function news(brand: Brand): object {
  // The rounding is for the images alone, not the whole element as in blockStyle(), and slide
  // names are switched on.
  return {
    id: 'news',
    type: 'slider',
    title: 'Новости',
    style: { ...blockStyle(brand), customCss: '.element img { border-radius: 16px; }' },
    element_code: 'main-news',
    image_param: { width: 260, height: 170 },
    slider_options: {
      ...SLIDER,
      free_mode: true,
      slides_offset: 35,
      space_between: 12,
      show_slide_name: true,
    },
    slider_content: [
      slide('Как мы печём хлеб', 'news-bread', 'content_item', 'bread-story'),
      slide('Мастер-класс бариста', 'news-barista', 'content_item', 'barista-class'),
      slide('Открылись у Новой Голландии', 'news-opening', 'content_item', 'new-cafe'),
    ],
  };
}

function about(brand: Brand): object {
  // Colours are written straight into the CSS and the HTML, because this block brings its own
  // markup. The full stop after the slogan is added here.
  const { palette, name, slogan } = brand;
  return {
    id: 'about',
    type: 'text',
    title: '',
    style: {
      ...blockStyle(brand),
      customCss: `.element { padding: 16px; border-radius: 16px; text-align: center; color: ${palette.muted}; background: ${palette.surface}; }`,
    },
    element_code: 'main-about',
    text_content: {
      text: `<p style="margin: 0"><b style="color: ${palette.text}">${name}</b><br>${slogan}.<br>Ежедневно с 8:00 до 23:00</p>`,
      action_code: 'content_item',
      action_params: 'about',
      element_code: 'main-about-text',
      upper_block_product_showcase_id: '',
    },
  };
}
