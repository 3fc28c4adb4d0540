import type { Id } from '../../backend/types/id';
import type { Product } from '../catalog/product';

/** Anything that holds a product: a row of the catalog, a line of the cart. */
export interface SoldProduct {
  product: Pick<Product, 'allowed_physical_sale_points'>;
}

/** Whether the sale point has the product; one without a list is sold everywhere. */
export function isSoldAt({ allowed_physical_sale_points: points }: SoldProduct['product'], pointId: Id) {
  return (
    !points.length ||
    points.some(
      ({ id, amount }) => id === String(pointId) && (amount === undefined || Math.trunc(amount) > 0),
    )
  );
}
