import type { PresentEntry } from '../../backend/types/order';
import { readImages } from '../../core/read-json';
import type { CartLine, CartLines } from '../cart/cart';
import type { Product } from '../catalog/product';

/** A product that the buyer may have for nothing. */
export interface Present extends Omit<PresentEntry, 'images_url' | 'physical_sale_point_ids'> {
  images_url: string[];
  /** Where it can be taken; a single empty text where that doesn't matter. */
  physical_sale_point_ids: string[];
}

export type PresentSalePoints = Pick<Present, 'id' | 'external_id' | 'physical_sale_point_ids'>;

export function toPresent(entry: PresentEntry): Present {
  const images = readImages(entry.images_url);
  return {
    ...entry,
    images_url: images.length ? images : [''],
    physical_sale_point_ids: (entry.physical_sale_point_ids ?? '').slice(1, -1).split(','),
  };
}

/** Those that the products of the cart use up, one for each whole unit, and those that are left. */
export function matchPresents(presents: readonly Present[], lines: CartLines) {
  const left = [...presents];
  const taken: Present[] = [];
  for (const line of Object.values(lines)) {
    const { product } = line;
    for (let unit = 1; unit <= wholeUnits(line); unit++) {
      const index = left.findIndex((present) => isFor(present, product) && isForCart(present));
      if (index < 0) {
        break;
      }
      taken.push(...left.splice(index, 1));
    }
  }
  return { taken, left };
}

/** How many units of a line may be presents. Nobody gets half a one, nor one of two halves that differ. */
function wholeUnits({ features }: CartLine): number {
  return Object.values(features).reduce((units, { count }) => units + Math.floor(count), 0);
}

/** Some presents are only given out at the till; in the cart their product has its price. */
export function isForCart({ realization_channel }: Present): boolean {
  return realization_channel !== 2;
}

/**
 * What a promo code brings comes and goes with the code, and uses up no present of the same dish. Neither does a dish
 * that can't be ordered: only a line of its own tells why.
 */
export function isFor(present: Present, { external_id, is_promotional, is_active }: Product): boolean {
  return is_active && !is_promotional && !!external_id && present.external_id === external_id;
}
