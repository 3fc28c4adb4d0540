import type { KitValue, ModifiersValue } from '../catalog/choices';
import type { Product, ProductFeature } from '../catalog/product';

export interface CartFeatureLine {
  feature: ProductFeature;
  count: number;
  sum: number;
  /** What it costs by the last calculation; unknown since its count has changed. */
  amount?: number;
}

/** One product of the cart with the variants chosen of it. */
export interface CartLine {
  product: Product;
  /** By feature id; a product without features has the single key "". */
  features: Record<string, CartFeatureLine>;
  count: number;
  sum: number;
  /** The sum is their price for one unit of the product. */
  modifiers?: ModifiersValue & { sum?: number };
  kit?: KitValue;
  /** What the line costs by the last calculation; unknown since its count has changed. */
  amount?: number;
  /** "cart", or "recommend_slider" for a product taken from a recommendation. */
  where_added?: string;
  recommend_slider_id?: string;
}

/** By product id; a promotional product stands beside the ordinary one under its id and "promo". */
export type CartLines = Record<string, CartLine>;

/** The cart as it is kept on the device. */
export interface CartData<Params = unknown> {
  products: CartLines;
  count: number;
  sum: number;
  /** The order's parameters, as they were when the cart was saved. */
  params?: Params;
}

export interface CartAddItem {
  product: Product;
  /** The product's default variant when left out. */
  feature?: ProductFeature;
  /** One step of the product when left out. */
  count?: number;
  modifiers?: ModifiersValue;
  kit?: KitValue;
  whereAdded?: string;
  recommendSliderId?: string;
  /** What a calculation asks for all of it. */
  amount?: number;
}

export interface CartRemoveItem {
  product: Product;
  /** The product's default variant when left out. */
  feature?: ProductFeature;
  /** One step of the product when left out. */
  count?: number;
}

/** A variant of a product as the cart page lists it. */
export interface CartDisplayItem {
  product: Product;
  feature: ProductFeature;
  count: number;
  /** Modifiers included. */
  sum: number;
  /** What it costs by the last calculation; unknown since its count has changed. */
  amount?: number;
  modifiers?: ModifiersValue;
  kit?: KitValue;
}

export const EMPTY_CART: CartData<never> = { products: {}, count: 0, sum: 0 };

/** Two decimals, halves upwards. */
export function round(value: number): number {
  return Math.round(value * 100) / 100;
}

/** How much one more of a product is: half a kilo, one piece. */
export function stepOf(product: Product): number {
  return Number(product.quantity_increment) || 1;
}

export function isService(product: Product): boolean {
  return product.type === 3;
}

export function keyOf(product: Product): string {
  return product.is_promotional ? `${product.id}promo` : product.id;
}

/** Tells one row of the cart from another, however often its dish is counted anew. */
export function rowOf({ product, feature }: CartDisplayItem): string {
  return `${keyOf(product)} ${feature.feature_id}`;
}
