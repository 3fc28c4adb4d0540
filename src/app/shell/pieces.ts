import type { Pieces } from '../core/pieces/pieces';

/** How to load the pieces that pages of several subjects show, by their tags. */
export const PIECES: Pieces = {
  'order-params-button': () =>
    import('../cart/order-params/order-params-button.component').then((m) => m.OrderParamsButtonComponent),
  'main-page-block-image-slider': () =>
    import('../main-page/blocks/image-slider/image-slider-block.component').then(
      (m) => m.ImageSliderBlockComponent,
    ),
};
