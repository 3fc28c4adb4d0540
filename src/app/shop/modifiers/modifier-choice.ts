import type { ModifiersValue } from '../../ordering/catalog/choices';
import type { Modifier, ModifierGroup, Product, ProductModifiers } from '../../ordering/catalog/product';

interface Range {
  readonly minAmount: number;
  readonly maxAmount: number;
}

/** A modifier with the amounts that may really be chosen. */
export interface PreparedModifier extends Modifier {
  readonly type: 'checkbox' | 'incrementer';
  readonly minAmount: number;
  readonly maxAmount: number;
  readonly defaultAmount: number;
}

export interface PreparedModifierGroup extends Range {
  readonly id: string;
  readonly name: string;
  readonly type: 'radio' | 'default';
  readonly childRestriction: boolean;
  readonly modifiers: readonly PreparedModifier[];
}

export interface PreparedModifiers {
  readonly single: readonly PreparedModifier[];
  readonly groups: readonly PreparedModifierGroup[];
}

type Amounts = Readonly<Record<string, number>>;
export type FullModifiersValue = Required<ModifiersValue>;

/** Where members have no limits of their own. */
const FREE: Range = { minAmount: 0, maxAmount: 99 };

export function prepareModifiers({ single = [], groups = [] }: ProductModifiers): PreparedModifiers {
  return {
    single: single.map((modifier) => prepareSingleModifier(modifier)),
    groups: groups.map(prepareModifiersGroup),
  };
}

/** Every modifier with its amount: the stored one, a 0 as well, else the default. */
export function initialChoice(
  { single, groups }: PreparedModifiers,
  stored: ModifiersValue | null | undefined,
): FullModifiersValue {
  return {
    single: amountsOf(single, stored?.single),
    groups: Object.fromEntries(
      groups.map((group) => {
        const amounts = amountsOf(group.modifiers, storedGroup(stored, group.id));
        return [group.id, group.type === 'radio' ? keepOne(group, amounts) : amounts];
      }),
    ),
  };
}

/** What a product comes with when nobody chooses. */
export function defaultModifiers({ modifiers }: Pick<Product, 'modifiers'>): FullModifiersValue {
  return initialChoice(prepareModifiers(modifiers), null);
}

/** The chosen member of a radio group. */
export function checkedMember({ modifiers }: PreparedModifierGroup, amounts: Amounts = {}): string {
  return modifiers.find(({ id }) => (amounts[id] ?? 0) > 0)?.id ?? '';
}

/** Whether the group holds no more than its least, and no less than its greatest amount. */
export function groupLimit(
  { minAmount, maxAmount }: PreparedModifierGroup,
  amounts: Amounts = {},
): { min: boolean; max: boolean } {
  const total = Object.values(amounts).reduce((sum, amount) => sum + amount, 0);
  return { min: minAmount >= total, max: maxAmount <= total };
}

function prepareSingleModifier(modifier: Modifier, hasOwnRange = true): PreparedModifier {
  const range = hasOwnRange ? checkRange(modifier) : FREE;
  return {
    ...modifier,
    ...range,
    defaultAmount: checkRangeValue(modifier.defaultAmount, range),
    type: range.maxAmount < 2 ? 'checkbox' : 'incrementer',
  };
}

function prepareModifiersGroup(group: ModifierGroup): PreparedModifierGroup {
  return {
    id: group.id,
    name: group.name,
    ...checkRange(group),
    type: group.maxAmount !== undefined && group.maxAmount < 2 ? 'radio' : 'default',
    childRestriction: group.childRestrictions,
    modifiers: group.modifiers.map((modifier) => prepareSingleModifier(modifier, group.childRestrictions)),
  };
}

/** A least amount alone is also the greatest; without limits there is nothing to choose. */
function checkRange({ minAmount, maxAmount }: Partial<Range>): Range {
  const [min, max] = [minAmount, maxAmount].map((bound) => (isAmount(bound) ? bound : undefined));
  return { minAmount: min ?? 0, maxAmount: max ?? min ?? 0 };
}

function checkRangeValue(value: number | undefined, { minAmount, maxAmount }: Range): number {
  return isAmount(value) && value >= minAmount ? Math.min(value, maxAmount) : minAmount;
}

function isAmount(value: number | undefined): value is number {
  return value !== undefined && value >= 0;
}

function amountsOf(modifiers: readonly PreparedModifier[], stored: Amounts = {}): Amounts {
  return Object.fromEntries(modifiers.map(({ id, defaultAmount }) => [id, stored[id] ?? defaultAmount]));
}

/** A calculated kit may hold the members of all groups side by side, without their groups. */
function storedGroup(stored: ModifiersValue | null | undefined, groupId: string): Amounts | undefined {
  const groups: Readonly<Record<string, Amounts | number>> = stored?.groups ?? {};
  const group = groups[groupId];
  return typeof group === 'object' ? group : (groups as Amounts);
}

/** At most one member of a radio group; the first where one is a must. */
function keepOne(group: PreparedModifierGroup, amounts: Amounts): Amounts {
  const first = group.minAmount === 1 ? (group.modifiers[0]?.id ?? '') : '';
  const checked = checkedMember(group, amounts) || first;
  return Object.fromEntries(group.modifiers.map(({ id }) => [id, id === checked ? 1 : 0]));
}
