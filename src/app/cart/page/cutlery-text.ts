/*
 * Turns the chosen cutlery into one line of text, in the fixed order of `NAMES`, leaving out kinds
 * whose count isn't above zero.
 */
import type { Cutlery } from '../../ordering/contact/order-params-user-info.state';

const NAMES: [keyof Cutlery, string][] = [
  ['spoon', 'Ложка'],
  ['fork', 'Вилка'],
  ['knife', 'Нож'],
  ['sticks', 'Палочки'],
];

/** "Ложка - 2, Нож - 1"; empty when there is none. */
export function cutleryText(cutlery: Cutlery): string {
  return NAMES.filter(([kind]) => cutlery[kind] > 0)
    .map(([kind, name]) => `${name} - ${cutlery[kind]}`)
    .join(', ');
}
