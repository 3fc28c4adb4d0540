import type { Pieces } from '../core/pieces/pieces';

/** How to load the pieces that pages of several subjects show, by their tags. */
export const PIECES: Pieces = {
  'order-params-button': () =>
    import('../cart/order-params/order-params-button.component').then((m) => m.OrderParamsButtonComponent),
  'app-registered-desk-buttons': () =>
    import('../table-order/header/registered-desk-buttons.component').then(
      (m) => m.RegisteredDeskButtonsComponent,
    ),
  'app-registered-desk-cart': () =>
    import('../table-order/lists/registered-desk-cart.component').then((m) => m.RegisteredDeskCartComponent),
  'app-registered-desk-product-list': () =>
    import('../table-order/lists/registered-desk-product-list.component').then(
      (m) => m.RegisteredDeskProductListComponent,
    ),
  'app-purchases': () => import('../loyalty/purchases/purchases.component').then((m) => m.PurchasesComponent),
  'main-page-block-shtamps': () =>
    import('../loyalty/stamps/main-page-block-shtamps.component').then(
      (m) => m.MainPageBlockShtampsComponent,
    ),
  'main-page-block-image-slider': () =>
    import('../main-page/blocks/image-slider/image-slider-block.component').then(
      (m) => m.ImageSliderBlockComponent,
    ),
};
