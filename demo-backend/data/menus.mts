/*
 * Builds the entries of the app's side menu and bottom menu. Both start from the same small record
 * made by one helper, and a last pass over each list adds an element_code derived from the action.
 * The side menu is put together anew on each call, because a brand's edition can add an article
 * entry of its own at the end. The bottom menu doesn't depend on the brand, so it is built once at
 * load and shared.
 */
import { articleMenuOf } from './article-menus.mts';
import type { Brand } from './brands.mts';

/** One entry of the side or the bottom menu. */
interface MenuItem {
  title: string;
  icon: string;
  action: string;
  action_param?: string;
}

/**
 * The default for action_param means that an entry without a parameter still carries the field, as
 * an empty string.
 */
const item = (title: string, icon: string, action: string, action_param = ''): MenuItem => ({
  title,
  icon,
  action,
  action_param,
});

const SIDE_MENU = [
  item('Главная', 'home_new', 'home'),
  item('Меню и заказ', 'catalogue', 'shop'),
  item('Каталог', 'restaurant', 'catalog'),
  item('Корзина', 'cart', 'cart'),
  item('Код для кассы', 'qr_1', 'ident_code'),
  item('Мои покупки', 'history', 'purchase_history'),
  item('Подарить бонусы', 'bonus_gift', 'present_bonus'),
  item('Пригласить друга', 'friend', 'invite_friend_code'),
  item('Ввести промокод', 'promokod', 'promocode'),
  item('Наши кафе', 'placeholder-food', 'sale_point_list'),
  item('Кафе на карте', 'map', 'sale_point_map'),
  item('Забронировать столик', 'reserved_2_new', 'signup'),
  item('Заказ за столиком', 'dinner', 'register_desk'),
  item('Позвать официанта', 'support', 'call_waiter'),
  item('Новости и акции', 'new', 'content_category', 'news'),
  item('О кафе', 'info', 'content_item', 'about'),
  item('Сообщения', 'message', 'messages'),
  item('Оставить отзыв', 'star', 'give_feedback'),
  item('Мои отзывы', 'commets_2', 'feedback'),
  item('Бонусы за соцсети', 'social_like', 'social_earn_bonus'),
  item('Мы в соцсетях', 'share', 'social_list'),
  item('Мои рецепты', 'cook_1', 'kiosk_recipes'),
  item('Выпечка из печи', 'kruasan', 'shop_group', 'bakery'),
  item('Кофе недели', 'food_coffee', 'shop_product', 'cappuccino'),
  item('Партнёры', 'peoples', 'cross'),
  item('Как мы печём хлеб', 'food_bread', 'url_internal', '/pages/bread'),
  item('Сайт кафе', 'www', 'url_external', 'https://example.com/'),
  item('Профиль', 'profile', 'profile'),
  item('Изменить профиль', 'profile_settings', 'profile_change'),
];

export function sideMenuOf({ edition }: Brand): object[] {
  // Can be missing for an edition; the list below then spreads an empty array and gains no entry.
  const own = articleMenuOf(edition);
  // The map copies each entry, so SIDE_MENU itself stays as written. The action alone makes the
  // code: 'home' becomes "side-menu-home", and action_param plays no part in it.
  return [
    ...SIDE_MENU,
    ...(own ? [item(own.title, 'food_coffee', 'content_category', own.category)] : []),
  ].map((entry) => ({ ...entry, element_code: `side-menu-${entry.action}`, is_unusual_icon: false }));
}

/**
 * The raised middle button has a radius of 38, half of its 76 by 76 size, which makes the square a
 * circle; change the three numbers together.
 */
export const BOTTOM_MENU = [
  { ...item('Главная', 'home_new', 'home'), is_unusual_icon: false },
  { ...item('Меню', 'catalogue', 'catalog'), is_unusual_icon: false },
  {
    ...item('Мой код', 'qr_1', 'ident_code'),
    is_unusual_icon: true,
    unusual_img: '/pictures/code-button.svg',
    unusual_img_width: 76,
    unusual_img_height: 76,
    unusual_border_width: 4,
    unusual_border_color: '#ffffff',
    unusual_border_radius: 38,
  },
  {
    ...item('Кафе', 'placeholder-food', 'sale_point_list'),
    is_unusual_icon: false,
  },
  { ...item('Профиль', 'profile', 'profile'), is_unusual_icon: false },
].map((entry) => ({ ...entry, element_code: `bottom-menu-${entry.action}` }));
