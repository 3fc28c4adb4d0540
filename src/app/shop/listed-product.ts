import type { Modifier, ModifierGroup, Product } from '../backend/types/catalog';
import { toProductRow, type ProductRow, type RowProduct } from '../ordering/catalog/product-row';

/** A product of a category's list; it also has what its card shows. */
export type ListedProduct = Omit<RowProduct, 'modifiers'> & {
  /** Sizes for a tile; a product without pictures has one empty text. */
  images_url: string[];
  /** The groups stand under `groups` and once more under their position. */
  modifiers: Record<string, unknown> & { groups?: ModifierGroup[] };
};

export type ListedProductRow = Omit<ProductRow, 'product'> & {
  product: ListedProduct;
};

export function toListedRow(entry: Product, resizePicture: (url: string) => string): ListedProductRow {
  const row = toProductRow(entry);
  const { description, external_id, kit, old_price, images_url } = entry;
  return {
    ...row,
    product: {
      ...row.product,
      ...{ description, external_id, kit, old_price },
      images_url: images_url?.length ? images_url.map(resizePicture) : [''],
      modifiers: nameModifiers(entry),
    },
  };
}

/** Names stand apart from the modifiers; one without an entry there keeps its own. */
function nameModifiers({ modifiers, modifiers_info = {} }: Product): ListedProduct['modifiers'] {
  const named = (modifier: Modifier) => ({
    ...modifier,
    name: modifiers_info[modifier.id]?.name ?? modifier.name ?? '',
  });
  const groups = Object.values(modifiers?.groups ?? {}).map((group) => ({
    ...group,
    modifiers: Object.values(group.modifiers ?? {}).map(named),
  }));
  return modifiers?.groups ? { ...modifiers, ...groups, groups } : { single: modifiers?.single };
}
