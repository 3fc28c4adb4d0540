import type { Id } from '../../backend/types/id';
import type { Slide, TillProduct } from '../../backend/types/main-page';

export const PRODUCT_PICTURE = { width: 200, height: 200 };

/** A product that is offered with the order, as a slide that opens it. */
export function productSlide(product: TillProduct, sliderId: Id | undefined): Slide {
  return {
    file: product.images_url?.[0] ?? '',
    name: product.name,
    action_params: product.id,
    action_code: 'shop_product',
    price: product.price,
    image_height: PRODUCT_PICTURE.height,
    image_width: PRODUCT_PICTURE.width,
    parent_slider_id: sliderId,
  };
}
