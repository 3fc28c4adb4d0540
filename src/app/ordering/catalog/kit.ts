import type { KitChoice, KitValue } from './choices';
import type { KitGroup, Product } from './product';

/** The product chosen from a group; none when the group no longer offers it. */
export function chosenItem(group: KitGroup, choice: KitChoice | null | undefined): Product | undefined {
  return choice ? group.items.find(({ id }) => id === choice.id) : undefined;
}

/** A kept choice as far as the kit still offers it; the other groups are empty. */
export function fittingChoice({ kit }: Product, kept: KitValue | undefined): KitValue {
  return {
    groups: Object.fromEntries(
      (kit?.groups ?? []).map((group) => {
        const choice = kept?.groups[group.id];
        return [group.id, (chosenItem(group, choice) && choice) || null];
      }),
    ),
  };
}
