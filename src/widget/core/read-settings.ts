export type Settings = Record<string, unknown>;

/** Fields whose names tell what they hold, wherever they stand; all other single values are texts. */
const LISTS = new Set(
  'pages elementsProps options availableBtns items starActions variables formats subordinateElementsIds'.split(
    ' ',
  ),
);
const FLAGS = new Set(
  'use clickable logoEnabled enabled hidden multiOptions checked targetBlank autoplay playerDisabled repeat useAsTooltip manuallyPosition needTrack fractional'.split(
    ' ',
  ),
);
const NUMBERS = new Set(
  'size width height top right bottom left fontSize lineHeight rotation opacity filterBlurSize filterLensSize iconSize checkboxSize spaceBetweenBtn percent duration zIndex starsCount star from to min max priceFrom priceTo'.split(
    ' ',
  ),
);
/** Each kind of element reads these itself. */
const AS_THEY_ARE = new Set(['defaultValue', 'hiddenInput']);
/** With ids that the platform gets back as they came. */
const PLATFORM_RECORDS = new Set(['buyerGroup', 'registrationChannel', 'kvrOrganizationId']);

/**
 * Settings in one form, whoever wrote them: lists may come as maps, numbers as texts, yes and no as 1 and "0".
 * What is empty or can't be read counts as missing.
 */
export function readSettings(record: object): Settings {
  const fields = Object.entries(record).map(([name, value]) => [name, readField(name, value)] as const);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

export function isRecord(value: unknown): value is Settings {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function readNumber(value: unknown): number | undefined {
  const number = typeof value === 'number' ? value : Number.parseFloat(String(value));
  return Number.isFinite(number) ? number : undefined;
}

function readField(name: string, value: unknown): unknown {
  if (value === null || value === undefined) {
    return undefined;
  }
  if (LISTS.has(name)) {
    return readList(value);
  }
  if (FLAGS.has(name)) {
    return readFlag(value);
  }
  if (AS_THEY_ARE.has(name)) {
    return value;
  }
  if (value === false && name !== 'value') {
    // Some backends say so instead of null: no picture, no subtype.
    return undefined;
  }
  if (PLATFORM_RECORDS.has(name)) {
    return value;
  }
  if (typeof value === 'object') {
    return Object.keys(value).length ? readEntry(value) : undefined;
  }
  return NUMBERS.has(name) ? readNumber(value) : readEntry(value);
}

/** The key of a map's entry serves as its id, unless it has one. */
function readList(value: unknown): unknown[] {
  const entries = isRecord(value)
    ? Object.entries(value).map(([id, entry]) => (isRecord(entry) ? { id, ...entry } : entry))
    : [value].flat();
  return entries.filter((entry) => entry !== null && entry !== '').map(readEntry);
}

function readEntry(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.filter((entry) => entry !== null).map(readEntry);
  }
  return isRecord(value) ? readSettings(value) : String(value);
}

function readFlag(value: unknown): boolean | undefined {
  const text = String(value).toLowerCase();
  return ['true', '1'].includes(text) || (['false', '0', ''].includes(text) ? false : undefined);
}
