import type { ModifierGroup, Product, ProductFeature, ProductModifiers } from '../../backend/types/catalog';

export interface PreparedModifiers {
  groups?: ModifierGroup[];
  /** Ids of the single modifiers that are on offer. */
  single?: string[];
}

/** A product as tiles, lists and the cart hold it. */
export interface ProductRow {
  product: RowProduct;
  name: string;
  /** The variant that goes into the cart when none is named. */
  defaultFeature: ProductFeature;
  allowed_physical_sale_points: (string | number)[];
}

export type RowProduct = Omit<Product, 'modifiers' | 'active' | 'hidden'> & {
  modifiers: PreparedModifiers;
  is_active?: boolean;
  is_hidden?: boolean;
};

export function toProductRow(product: Product): ProductRow {
  const salePoints = product.allowed_physical_sale_points ?? [];
  return {
    product: {
      id: product.id,
      name: product.name,
      short_description: product.short_description,
      price_factor: product.price_factor,
      price_unit: product.price_unit,
      price: product.price,
      unit: product.unit,
      quantity_increment: product.quantity_increment,
      quantity_min: product.quantity_min,
      image_url: product.image_url,
      features: product.features,
      modifiers: prepareModifiers(product.modifiers ?? {}),
      modifiers_info: product.modifiers_info,
      available_today: product.available_today,
      allowed_physical_sale_points: salePoints,
      is_active: product.active,
      error_message: product.error_message,
      is_hidden: product.hidden,
      badge_name: product.badge_name,
      badge_image: product.badge_image,
      badge_is_active: product.badge_is_active,
      badge_style: product.badge_style,
      ...(product.cashbox_group_id && { cashbox_group_id: product.cashbox_group_id }),
    },
    name: product.name,
    defaultFeature: defaultFeature(product),
    allowed_physical_sale_points: salePoints,
  };
}

export function prepareModifiers({ groups, single }: ProductModifiers): PreparedModifiers {
  return {
    ...(groups && { groups: Object.values(groups) }),
    ...(single && { single: Object.keys(single).filter((id) => single[id]) }),
  };
}

export function defaultFeature({ features }: Pick<Product, 'features'>): ProductFeature {
  const variants = Object.values(features ?? {});
  return (
    variants.find((variant) => variant.is_default) ??
    variants[0] ?? { feature_id: '', is_default: false, price_diff: 0 }
  );
}
