import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { loadedBy } from './loaded-by';

/** A section that isn't open yet, under the title and the menu entry it will have. */
function standIn(title: string, action?: string): Partial<Route> {
  return { data: { title, action }, loadComponent: standInPage };
}

const standInPage = (): Promise<Type<unknown>> =>
  import('./stand-in/stand-in.page').then((m) => m.StandInPage);

const mainPage = (): Promise<Type<unknown>> =>
  import('../main-page/main.page').then((m) => m.MainPage);

/** Every screen with an address of its own; all others open as sheets, see `sheets.ts`. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'main' },
  {
    path: 'main',
    loadComponent: mainPage,
    resolve: {
      data: loadedBy(
        () => import('../main-page/main-page-data.loader').then((m) => m.MainPageDataLoader),
        mainPage,
      ),
    },
  },

  { path: 'content/list/:id', ...standIn('Новости', 'content_category') },
  { path: 'content/show/:id', ...standIn('Новость') },
  { path: 'recipes/list', ...standIn('Рецепты') },
  { path: 'feedback/list', ...standIn('Отзывы', 'feedback') },
  { path: 'social/list', ...standIn('Мы в соцсетях', 'social_list') },
  { path: 'social/earn_bonus_list', ...standIn('Бонусы за репосты', 'social_earn_bonus') },
  { path: 'social/earn_bonus_item/:type/:id', ...standIn('Бонусы за репост') },

  { path: 'profile/view', ...standIn('Профиль', 'profile') },
  { path: 'purchase/list', ...standIn('История покупок', 'purchase_history') },
  { path: 'invite_friend/code', ...standIn('Пригласить друга') },
  { path: 'present_bonus', ...standIn('Подарить бонусы') },
  { path: 'promocode', ...standIn('Промокод') },

  { path: 'sale_point/list', ...standIn('Наши заведения', 'sale_point_list') },
  { path: 'sale_point/show/:id/:mode', ...standIn('Заведение') },
  { path: 'sign_up', ...standIn('Запись', 'signup') },

  { path: 'shop/category-list', ...standIn('Меню', 'shop') },
  { path: 'shop/product-list/:categoryId', ...standIn('Меню', 'shop') },
  { path: 'shop/cart', ...standIn('Корзина', 'cart') },
  { path: 'shop/order', ...standIn('Оформление заказа') },
  { path: 'brands/list', ...standIn('Бренды', 'brands') },

  {
    path: 'offline',
    loadComponent: () => import('./offline/offline.page').then((m) => m.OfflinePage),
  },
  {
    path: 'redirect_update_page',
    loadComponent: () =>
      import('./redirect-update/redirect-update.page').then((m) => m.RedirectUpdatePage),
  },
  {
    path: 'set_country_page',
    loadComponent: () => import('./set-country/set-country.page').then((m) => m.SetCountryPage),
  },
  {
    path: 'stub',
    loadComponent: () => import('./default-stub/default-stub.page').then((m) => m.DefaultStubPage),
  },
];
