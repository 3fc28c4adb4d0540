import type { StampsBlock, StampsOptions } from '../../backend/types/main-page';

/** One stamp card as the block draws it. */
export interface ShtampBlockItem {
  name: string;
  /** Glyph names of a stamp and of the gift. */
  logo: string;
  surpriseLogo: string;
  iconSize: NonNullable<StampsOptions['iconSize']>;
  value: number;
  /** Number of stamp places; the gift has a place of its own behind them. */
  maxValue: number;
  valuePercent: number;
}

/** One stamp card at one sale point. */
export interface ShtampRow {
  name: string;
  description: string;
  logo: string;
  surpriseLogo: string;
  value: number;
  /** Indexes of the stamp places. */
  openedShtamps: readonly number[];
}

export interface ShtampSalePointGroup {
  salePoint: string;
  data: readonly ShtampRow[];
}

/** The block has room for so many cards and shows the last ones. */
const SHOWN_CARDS = 3;
/** Name of the only group as long as the buyer has no stamps anywhere. */
const NOWHERE = '0';

export function toBlockItems(promotions: readonly StampsBlock[]): ShtampBlockItem[] {
  return promotions.slice(-SHOWN_CARDS).map((promotion) => {
    const { promotion_title, logo, surprise_logo, iconSize } = promotion.shtamps_options;
    const maxValue = countPlaces(promotion);
    const value = Math.min(promotion.counter_value?.[0]?.value ?? 0, maxValue);
    return {
      name: promotion_title ?? '',
      logo: logo ?? '',
      surpriseLogo: surprise_logo ?? '',
      iconSize: iconSize ?? 'medium',
      value,
      maxValue,
      valuePercent: maxValue ? (value / maxValue) * 100 : 0,
    };
  });
}

/** Whether every place is filled, so that the gift is due. */
export function isFull(value: number, places: number): boolean {
  return places > 0 && value === places;
}

/** Every card at every sale point where the buyer has stamps: first the cards begun there. */
export function groupBySalePoint(promotions: readonly StampsBlock[]): ShtampSalePointGroup[] {
  const emptyRows = rowsByName(promotions.map((promotion) => toRow(promotion, 0)));
  const groups = new Map<string, Map<string, ShtampRow>>();
  for (const promotion of promotions) {
    for (const { sale_point_name, value } of promotion.counter_value) {
      const salePoint = sale_point_name || '';
      const row = toRow(promotion, value);
      groups.set(salePoint, (groups.get(salePoint) ?? new Map<string, ShtampRow>()).set(row.name, row));
    }
  }
  if (!groups.size && promotions.length) {
    groups.set(NOWHERE, new Map());
  }
  return [...groups].map(([salePoint, rows]) => ({
    salePoint,
    data: [...new Map([...rows, ...emptyRows, ...rows]).values()],
  }));
}

function rowsByName(rows: readonly ShtampRow[]): Map<string, ShtampRow> {
  return new Map(rows.map((row) => [row.name, row]));
}

function toRow(promotion: StampsBlock, value: number): ShtampRow {
  const { promotion_title, promotion_description, logo, surprise_logo } = promotion.shtamps_options;
  const places = countPlaces(promotion);
  return {
    name: promotion_title ?? '',
    description: promotion_description ?? '',
    logo: logo ?? '',
    surpriseLogo: surprise_logo ?? '',
    value: Math.min(value ?? 0, places),
    openedShtamps: Array.from({ length: places }, (_, index) => index),
  };
}

/** The last purchase of a cycle is the gift, so it has no stamp. */
function countPlaces({ counter }: StampsBlock): number {
  return Math.max(0, (counter?.max_value ?? 0) - 1);
}
