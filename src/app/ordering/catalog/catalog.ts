import type { Product, ProductCatalogAnswer } from '../../backend/types/catalog';

/** A category of the whole catalog with its products. */
export interface CatalogCategory {
  products: Product[];
  [field: string]: unknown;
}

/** The catalog's categories: they stand beside `success`, each under a key of its own. */
export function readCatalog(answer: ProductCatalogAnswer): CatalogCategory[] {
  return Object.values(answer)
    .filter((entry) => !!(entry as { products?: unknown } | null)?.products)
    .map((entry) => {
      const category = entry as { products: Product[] | Record<string, Product> };
      return { ...category, products: Object.values(category.products) };
    });
}
