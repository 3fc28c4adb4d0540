import type { KitValue } from '../../ordering/catalog/choices';
import { chosenItem } from '../../ordering/catalog/kit';
import type { Product } from '../../ordering/catalog/product';
import { modifiersPrice } from '../modifiers/modifiers-price';

/** What the modifiers of a kit's parts add to its price; the parts themselves are paid with the kit. */
export function kitModifiersPrice({ kit }: Product, value: KitValue | undefined): number {
  return (kit?.groups ?? []).reduce((sum, group) => {
    const choice = value?.groups[group.id];
    const item = chosenItem(group, choice);
    return sum + (item ? modifiersPrice(item, choice?.modifiers) : 0);
  }, 0);
}
