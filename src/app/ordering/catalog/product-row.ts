import type { ProductEntry } from '../../backend/types/catalog';
import {
  defaultFeature,
  toProduct,
  type AllowedSalePoint,
  type Product,
  type ProductFeature,
} from './product';

/** A product as lists hold it. */
export interface ProductRow {
  readonly product: Product;
  readonly name: string;
  /** The variant that goes into the cart when none is named. */
  readonly defaultFeature: ProductFeature;
  readonly allowed_physical_sale_points: readonly AllowedSalePoint[];
}

export function rowOf(product: Product): ProductRow {
  const { name, allowed_physical_sale_points } = product;
  return { product, name, defaultFeature: defaultFeature(product), allowed_physical_sale_points };
}

export function toProductRow(entry: ProductEntry): ProductRow {
  return rowOf(toProduct(entry));
}
