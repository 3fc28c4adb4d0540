import type { ProductCatalogAnswer, ProductEntry } from '../../backend/types/catalog';
import type { Id } from '../../backend/types/id';
import { sameId } from '../../backend/types/id';
import { toProduct, type Product } from './product';

/**
 * Finds a product in the whole catalog. Its categories stand beside `success`, each under a key of its
 * own, and several may list the same product.
 */
export function findInCatalog(answer: ProductCatalogAnswer, id: Id): Product | undefined {
  const entry = Object.values(answer)
    .map((category) => (category as { products?: Record<string, ProductEntry> } | null)?.products)
    .flatMap((products) => Object.values(products ?? {}))
    .find((product) => sameId(product?.id, id));
  return entry && toProduct(entry);
}
