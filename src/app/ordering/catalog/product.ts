import type {
  KitGroupEntry,
  ModifierEntry,
  ModifierGroupEntry,
  ProductEntry,
  ProductFeatureEntry,
  ProductModifiersEntry,
} from '../../backend/types/catalog';
import type { Id } from '../../backend/types/id';
import { readFlag } from '../../core/read-flag';
import { readJson } from '../../core/read-json';

/** A variant of a product, such as the large cup. */
export interface ProductFeature {
  readonly feature_id: string;
  readonly is_default: boolean;
  readonly price_diff: number;
}

/** Something that can be added to a product. */
export interface Modifier {
  readonly id: string;
  readonly name: string;
  /** A calculated cart may leave it out. */
  readonly price?: number;
  readonly minAmount?: number;
  readonly maxAmount?: number;
  readonly defaultAmount?: number;
}

export interface ModifierGroup {
  readonly id: string;
  readonly name: string;
  readonly minAmount?: number;
  readonly maxAmount?: number;
  /** Whether the limits of the members hold; else each may be taken up to 99 times. */
  readonly childRestrictions: boolean;
  readonly modifiers: readonly Modifier[];
}

/** A list that is there, even an empty one, sends the buyer to the product's card before adding. */
export interface ProductModifiers {
  readonly single?: readonly Modifier[];
  readonly groups?: readonly ModifierGroup[];
}

export interface ModifierInfo {
  readonly name: string;
  /** Some answers tell it with the modifier itself. */
  readonly price?: number;
}

export interface KitGroup {
  readonly id: string;
  readonly name: string;
  readonly required: boolean;
  readonly items: readonly Product[];
}

export interface AllowedSalePoint {
  readonly id: string;
  /** How many are left there: without limit when left out, none when the backend can't tell. */
  readonly amount?: number;
}

/** A product as every screen and the cart hold it. Nobody changes it: choices stand beside it. */
export interface Product {
  readonly id: string;
  readonly external_id: string;
  readonly name: string;
  readonly short_description: string;
  /** Markup */
  readonly description: string;
  /** 3: a service, such as the delivery. */
  readonly type?: number;
  readonly price: number;
  readonly old_price: number;
  readonly unit: string;
  readonly price_unit: string;
  readonly price_factor?: number;
  readonly quantity_min?: number;
  readonly quantity_increment?: number;
  /** At full size; the first of `images_url`, or "". */
  readonly image_url: string;
  readonly images_url: readonly string[];
  readonly features: Readonly<Record<string, ProductFeature>>;
  readonly modifiers: ProductModifiers;
  /** Empty in a calculated cart: there the modifiers themselves have their names. */
  readonly modifiers_info: Readonly<Record<string, ModifierInfo>>;
  /** Only on a product that is put together from others. */
  readonly kit?: { readonly groups: readonly KitGroup[] };
  readonly badge_name: string;
  readonly badge_image: string;
  readonly badge_is_active: boolean;
  readonly badge_style: string;
  readonly is_active: boolean;
  readonly is_hidden: boolean;
  readonly available_today: boolean;
  readonly error_message: string;
  /** None: it is sold everywhere. */
  readonly allowed_physical_sale_points: readonly AllowedSalePoint[];
  readonly cashbox_group_id?: string;
  readonly is_promotional: boolean;
  /** Came into the cart by a promo code, which gives no more of it. */
  readonly is_promocode_item?: boolean;
}

/** The one way from a backend's answer to a product, whichever answer it came in. */
export function toProduct(entry: ProductEntry): Product {
  const info = readInfo(entry.modifiers_info);
  const pictures = picturesOf(entry);
  const groups = withIds(entry.kit?.groups);
  return {
    id: String(entry.id),
    external_id: toText(entry.external_id),
    name: toText(entry.name),
    short_description: toText(entry.short_description),
    description: toText(entry.description),
    type: toNumber(entry.type),
    price: toNumber(entry.price) ?? 0,
    old_price: toNumber(entry.old_price) ?? 0,
    unit: toText(entry.unit),
    price_unit: toText(entry.price_unit),
    price_factor: toNumber(entry.price_factor),
    quantity_min: toNumber(entry.quantity_min),
    quantity_increment: toNumber(entry.quantity_increment),
    image_url: pictures[0] ?? '',
    images_url: pictures,
    features: readFeatures(entry.features),
    modifiers: readModifiers(entry.modifiers, info),
    modifiers_info: info,
    ...(groups.length > 0 && { kit: { groups: groups.map(toKitGroup) } }),
    badge_name: toText(entry.badge_name),
    badge_image: toText(entry.badge_image),
    badge_is_active: readFlag(entry.badge_is_active) ?? false,
    badge_style: toText(entry.badge_style),
    is_active: readFlag(entry.active) ?? true,
    is_hidden: readFlag(entry.hidden) ?? false,
    available_today: readFlag(entry.available_today) ?? true,
    error_message: toText(entry.error_message),
    allowed_physical_sale_points: readSalePoints(entry.allowed_physical_sale_points),
    ...(entry.cashbox_group_id && { cashbox_group_id: String(entry.cashbox_group_id) }),
    // A cart shows promotional products only with a promo code: an odd value must not hide a dish that is charged.
    is_promotional: readFlag(entry.is_promotional) ?? false,
    ...(readFlag(entry.is_promocode_item) && { is_promocode_item: true }),
  };
}

export function defaultFeature({ features }: Pick<Product, 'features'>): ProductFeature {
  const variants = Object.values(features);
  return (
    variants.find((variant) => variant.is_default) ??
    variants[0] ?? { feature_id: '', is_default: false, price_diff: 0 }
  );
}

export function hasModifiers({ modifiers }: Pick<Product, 'modifiers'>): boolean {
  return Object.keys(modifiers).length > 0;
}

/** What can be added to the product, from its groups and alone. */
function allModifiers({ modifiers: { single = [], groups = [] } }: Pick<Product, 'modifiers'>): Modifier[] {
  return [...single, ...groups.flatMap((group) => group.modifiers)];
}

/** What the product itself tells of its modifiers' prices. */
export function modifierPrices(product: Pick<Product, 'modifiers' | 'modifiers_info'>) {
  const offered = allModifiers(product).map(({ id, price }) => [id, price] as const);
  const told = Object.entries(product.modifiers_info).map(([id, { price }]) => [id, price] as const);
  return new Map([...told, ...offered].filter(([, price]) => price !== undefined));
}

/** The modifiers with a price from elsewhere where they come without one. */
export function withPrices(
  { single, groups }: ProductModifiers,
  priceOf: (id: string) => number | undefined,
): ProductModifiers {
  const priced = (modifiers: readonly Modifier[]) =>
    modifiers.map((modifier) => ({ ...modifier, price: modifier.price ?? priceOf(modifier.id) }));
  return {
    ...(single && { single: priced(single) }),
    ...(groups && { groups: groups.map((group) => ({ ...group, modifiers: priced(group.modifiers) })) }),
  };
}

/** What one unit of the product costs in the variant that goes into the cart. */
export function unitPrice(product: Pick<Product, 'price' | 'features'>): number {
  return product.price + defaultFeature(product).price_diff;
}

/** Whether the product is put together from others. */
export function hasKit({ kit }: Pick<Product, 'kit'>): boolean {
  return !!kit?.groups.length;
}

/** A number, also from a numeric text; an empty value of the backend counts as 0. */
function toNumber(value: unknown): number | undefined {
  const number = value === undefined ? NaN : Number(value);
  return Number.isFinite(number) ? number : undefined;
}

function toText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** An empty price is no price, rather than 0. */
function toPrice(value: unknown): number | undefined {
  return value === null || value === '' ? undefined : toNumber(value);
}

/**
 * What can be used of a list, or of a record by id. A filtered list comes as a record by place, so an entry's own
 * id counts before its key.
 */
function withIds<T extends { id?: Id | null }>(
  entries: readonly T[] | Record<string, T | boolean | null> | null | undefined,
): (T & { id: Id })[] {
  const isList = Array.isArray(entries);
  return Object.entries(entries ?? {}).flatMap(([key, entry]) => {
    const id = (entry as T | null)?.id ?? (isList ? undefined : key);
    return entry && typeof entry === 'object' && id !== undefined ? { ...entry, id } : [];
  });
}

function picturesOf({ image_url, images_url }: ProductEntry): string[] {
  const [own, others] = [image_url, images_url].map((urls) =>
    (typeof urls === 'string' ? [urls] : Object.values(urls ?? {})).filter(
      (url) => !!url && typeof url === 'string',
    ),
  );
  return own!.length ? own! : others!;
}

function readFeatures(features: ProductEntry['features']): Record<string, ProductFeature> {
  return Object.fromEntries(
    Object.entries<ProductFeatureEntry | null>(features ?? {}).flatMap(([key, feature]) => {
      const { is_default, price_diff } = feature ?? {};
      const feature_id = feature && (feature.feature_id ?? (Array.isArray(features) ? undefined : key));
      const read = {
        feature_id: String(feature_id),
        is_default: readFlag(is_default) ?? false,
        price_diff: toNumber(price_diff) ?? 0,
      };
      return feature_id == null ? [] : [[read.feature_id, read]];
    }),
  );
}

function readInfo(info: ProductEntry['modifiers_info']): Record<string, ModifierInfo> {
  return Object.fromEntries(
    Object.entries(info ?? {})
      .map(([id, entry]) => [id, (entry ?? {}) as Partial<ModifierInfo>] as const)
      // A calculated cart has the chosen amounts in this place.
      .filter(([, { name, price }]) => name !== undefined || price !== undefined)
      .map(([id, { name, price }]) => [id, { name: toText(name), price: toPrice(price) }]),
  );
}

type Info = Product['modifiers_info'];

function readModifiers(entry: ProductEntry['modifiers'], info: Info): ProductModifiers {
  const { single, groups } = entry ?? {};
  return {
    ...(single && { single: readSingle(single).map((modifier) => toModifier(modifier, info)) }),
    ...(groups && {
      groups: Object.entries(groups).flatMap(([key, group]) => (group ? toGroup(key, group, info) : [])),
    }),
  };
}

function readSingle(single: NonNullable<ProductModifiersEntry['single']>): ModifierEntry[] {
  // Of a modifier that is only known to be on offer, one can be had.
  const offered = Array.isArray(single) ? [] : Object.keys(single).filter((id) => readFlag(single[id]));
  return [...withIds(single), ...offered.map((id) => ({ id, minAmount: 0, maxAmount: 1 }))];
}

function toGroup(key: string, group: ModifierGroupEntry, info: Info): ModifierGroup {
  return {
    id: String(group.id ?? key),
    name: toText(group.name),
    minAmount: toNumber(group.minAmount),
    maxAmount: toNumber(group.maxAmount),
    childRestrictions: readFlag(group.childRestrictions) ?? false,
    modifiers: withIds(group.modifiers).map((modifier) => toModifier(modifier, info)),
  };
}

function toModifier(entry: ModifierEntry, info: Info): Modifier {
  const known = info[entry.id];
  return {
    id: String(entry.id),
    name: known?.name || toText(entry.name),
    price: known?.price ?? toPrice(entry.price),
    minAmount: toNumber(entry.minAmount),
    maxAmount: toNumber(entry.maxAmount),
    defaultAmount: toNumber(entry.defaultAmount),
  };
}

function toKitGroup({ id, name, required, items }: KitGroupEntry): KitGroup {
  return {
    id: String(id),
    name: toText(name),
    required: readFlag(required) ?? false,
    items: withIds(items).map(toProduct),
  };
}

function readSalePoints(points: ProductEntry['allowed_physical_sale_points']): AllowedSalePoint[] {
  // Letter by letter, a text would name cafés that nobody has, and the dish would be sold nowhere.
  const given = typeof points === 'string' ? readJson<object>(points) : points;
  return Object.values(given ?? {}).flatMap(toAllowedSalePoint);
}

function toAllowedSalePoint(point: Id | { id: Id; amount?: unknown } | null): AllowedSalePoint | [] {
  const { id, amount } = typeof point === 'object' ? (point ?? { id: '' }) : { id: point };
  return id ? { id: String(id), ...(amount !== undefined && { amount: toNumber(amount) ?? 0 }) } : [];
}
