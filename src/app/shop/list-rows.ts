import { inject } from '@angular/core';
import type { ProductEntry } from '../backend/types/catalog';
import { type ProductRow, toProductRow } from '../ordering/catalog/product-row';
import { ShopSettingsStore } from '../ordering/shop-settings/shop-settings.store';

/** Reads the products that a list shows; some shops leave out what can't be ordered. */
export function injectListRows(): (entries: readonly ProductEntry[]) => ProductRow[] {
  const hidesInactive = inject(ShopSettingsStore).hide_inactive_products;
  return (entries) =>
    entries.map(toProductRow).filter(({ product }) => product.is_active || !hidesInactive());
}
