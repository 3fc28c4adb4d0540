/*
 * Maps addresses to pages and says what must happen before each one opens. Most entries give
 * `withLoader` two imports, one for the page and one for the loader of its data, so their code
 * stays out of the first download; `signedIn` guards some of them, and the router runs guards
 * before resolvers. The main, offline and stub pages are imported directly. The empty address
 * redirects only on a full match, because an empty prefix would match every address. The router
 * tries the entries from top to bottom, and no wildcard catches an unknown address.
 */
import { inject, isDevMode } from '@angular/core';
import type { Routes } from '@angular/router';
import { MainPageDataLoader } from '../main-page/main-page-data.loader';
import { MainPage } from '../main-page/main.page';
import { deadEnds } from './dead-end';
import { DefaultStubPage } from './default-stub/default-stub.page';
import { OfflinePage } from './offline/offline.page';
import { signedIn } from './signed-in.guard';
import { withLoader } from './with-loader';

/** Every screen with an address of its own; all others open as sheets, see `sheets.ts`. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'main' },
  // Every way into the app leads here, so this page comes with the app itself.
  { path: 'main', component: MainPage, resolve: { data: () => inject(MainPageDataLoader).resolve() } },

  {
    path: 'content/list/:id',
    ...withLoader(
      () => import('../content/articles/content-list.page').then((m) => m.ContentListPage),
      () => import('../content/articles/content-list.loader').then((m) => m.ContentListLoader),
    ),
  },
  {
    path: 'content/show/:id',
    ...withLoader(
      () => import('../content/articles/content-show.page').then((m) => m.ContentShowPage),
      () => import('../content/articles/content-item.loader').then((m) => m.ContentItemLoader),
    ),
  },
  {
    path: 'recipes/list',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../content/recipes/recipes-list.page').then((m) => m.RecipesListPage),
      () => import('../content/recipes/recipes-list.loader').then((m) => m.RecipesListLoader),
    ),
  },
  {
    path: 'feedback/list',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../content/feedback/feedback-list.page').then((m) => m.FeedbackListPage),
      () => import('../content/feedback/feedback-list.loader').then((m) => m.FeedbackListLoader),
    ),
  },
  {
    path: 'social/list',
    ...withLoader(
      () => import('../content/social/social-list.page').then((m) => m.SocialListPage),
      () => import('../content/social/social-list.loader').then((m) => m.SocialListLoader),
    ),
  },
  {
    path: 'social/earn_bonus_list',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../content/social/social-earn-bonus-list.page').then((m) => m.SocialEarnBonusListPage),
      () =>
        import('../content/social/social-earn-bonus-list.loader').then((m) => m.SocialEarnBonusListLoader),
    ),
  },
  {
    path: 'social/earn_bonus_item/:type/:id',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../content/social/social-earn-bonus-item.page').then((m) => m.SocialEarnBonusItemPage),
      () =>
        import('../content/social/social-earn-bonus-item.loader').then((m) => m.SocialEarnBonusItemLoader),
    ),
  },

  {
    path: 'profile/view',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../profile/view/profile-view.page').then((m) => m.ProfileViewPage),
      () => import('../profile/profile-view.loader').then((m) => m.ProfileViewLoader),
    ),
  },
  {
    path: 'purchase/list',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../loyalty/purchases/purchase-list.page').then((m) => m.PurchaseListPage),
      () => import('../loyalty/purchases/purchase-list.loader').then((m) => m.PurchaseListLoader),
    ),
  },
  {
    path: 'invite_friend/code',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../loyalty/invite-friend/invite-friend.page').then((m) => m.InviteFriendPage),
      () => import('../loyalty/invite-friend/invite-friend.loader').then((m) => m.InviteFriendLoader),
    ),
  },
  {
    path: 'present_bonus',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../loyalty/present-bonus/present-bonus.page').then((m) => m.PresentBonusPage),
      () => import('../loyalty/present-bonus/present-bonus.loader').then((m) => m.PresentBonusLoader),
    ),
  },
  {
    path: 'promocode',
    canActivate: [signedIn],
    // The page has no loader, so the route hands it no data. The router asks the guard before it
    // fetches the component, so a visitor who is turned away does not download the page.
    loadComponent: () => import('../loyalty/promocode/promocode.page').then((m) => m.PromocodePage),
  },

  {
    path: 'sale_point/list',
    ...withLoader(
      () => import('../places/list-page/sale-point-list.page').then((m) => m.SalePointListPage),
      () => import('../places/sale-point-list.loader').then((m) => m.SalePointListLoader),
    ),
  },
  {
    path: 'sale_point/show/:id/:mode',
    ...withLoader(
      () => import('../places/show-page/sale-point-show.page').then((m) => m.SalePointShowPage),
      () => import('../places/sale-point-show.loader').then((m) => m.SalePointShowLoader),
    ),
  },
  {
    path: 'sign_up',
    ...withLoader(
      () => import('../table-order/booking/sign-up.page').then((m) => m.SignUpPage),
      () => import('../table-order/booking/sign-up.loader').then((m) => m.SignUpLoader),
    ),
  },

  {
    path: 'shop/category-list',
    ...withLoader(
      () => import('../shop/category-list/shop-category-list.page').then((m) => m.ShopCategoryListPage),
      () => import('../shop/category-list/shop-category-list.loader').then((m) => m.ShopCategoryListLoader),
    ),
  },
  {
    path: 'shop/product-list/:categoryId',
    ...withLoader(
      () => import('../shop/product-list/shop-product-list.page').then((m) => m.ShopProductListPage),
      () => import('../shop/product-list/shop-product-list.loader').then((m) => m.ShopProductListLoader),
    ),
  },
  {
    path: 'shop/cart',
    ...withLoader(
      () => import('../cart/page/shop-cart.page').then((m) => m.ShopCartPage),
      () => import('../cart/shop-cart.loader').then((m) => m.ShopCartLoader),
    ),
  },
  {
    path: 'shop/order',
    canActivate: [signedIn],
    ...withLoader(
      () => import('../cart/order/shop-order.page').then((m) => m.ShopOrderPage),
      () => import('../cart/shop-cart.loader').then((m) => m.ShopCartLoader),
    ),
  },
  {
    path: 'brands/list',
    // `HardWareBackService` compares the current address with "/brands/list" and navigates there
    // again after it has closed a dialog, so a new path here must be changed there too. The route
    // has neither a guard nor a loader.
    loadComponent: () => import('../shop/brands/brands-list.page').then((m) => m.BrandsListPage),
  },

  ...deadEnds([
    // Without a connection it could not be loaded.
    { path: 'offline', component: OfflinePage },
    {
      path: 'redirect_update_page',
      // This page is fetched when it is first opened and so needs a connection, unlike the offline
      // page above. Its path also stands in `ROOT_SCREENS` of `HardWareBackService`, which makes
      // the back button leave the app here; if the two differed, back would look for an earlier
      // page instead.
      loadComponent: () => import('./redirect-update/redirect-update.page').then((m) => m.RedirectUpdatePage),
    },
    {
      path: 'set_country_page',
      // The back button treats this path as a root screen as well, so it too must agree with
      // `ROOT_SCREENS`. The `then` picks the class out of the module because it is a named export;
      // the router unwraps only a default export by itself.
      loadComponent: () => import('./set-country/set-country.page').then((m) => m.SetCountryPage),
    },
  ]),
  {
    path: 'stub',
    component: DefaultStubPage,
  },

  {
    path: 'cards',
    canMatch: [isDevMode],
    // In a production build `isDevMode` returns false and the router passes over the entry as if
    // it were not in the list, so the gallery's code is never requested through it. With
    // `canActivate` the address would still match and only the visit would be refused.
    loadComponent: () => import('./card-gallery/card-gallery.page').then((m) => m.CardGalleryPage),
  },
  {
    path: 'cards/all',
    canMatch: [isDevMode],
    // The entry for "cards" does not swallow this address, although paths match by prefix: it
    // would leave "all" over, and without child routes to take the rest the router moves on to
    // this entry. As a sibling and not a child, it inherits nothing from "cards" and needs its own
    // `canMatch`.
    loadComponent: () => import('./card-gallery/all-cards.page').then((m) => m.AllCardsPage),
  },
];
