/** What may stand where a screen expects something else. */
const ODD_VALUES = { 'is null': null, 'is missing': undefined, 'is a text': 'odd', 'is a number': 7 };

/** These cost nothing: "12" for 12, 1 for true and [] for an empty record say the same. */
const HARMLESS = ['has a null entry', 'is written otherwise'] as const;

export interface Oddity {
  /** Names the field in every record of its type: "blocks[map].content.title". */
  readonly field: string;
  readonly kind: keyof typeof ODD_VALUES | 'is empty' | (typeof HARMLESS)[number];
  /** Whether other fields lie within it. */
  readonly hidesOthers: boolean;
}

export function isHarmless({ kind }: Pick<Oddity, 'kind'>): boolean {
  return HARMLESS.some((harmless) => harmless === kind);
}

interface Place {
  readonly field: string;
  readonly holder: Record<string, unknown>;
  readonly key: string;
}

/** Everything that can be odd in an answer, each type of record once. */
export function odditiesOf(answer: object): Oddity[] {
  const found = new Map<string, Oddity>();
  for (const { field, holder, key } of placesIn(answer)) {
    const value = holder[key];
    for (const [kind, odd] of Object.entries(ODD_VALUES) as [keyof typeof ODD_VALUES, unknown][]) {
      // One word is as good as another, unless it had to be a date, a colour or an amount.
      const isUsual = typeof odd === typeof value && !/^[#\d]/.test(String(value));
      const hidesOthers = !!value && typeof value === 'object';
      // Another id is just another thing; and to a list, a number is no odder than a text.
      const isVain = (odd && /(^|[._])id$/.test(field)) || (odd === 7 && hidesOthers);
      if (value !== null && !isUsual && !isVain) {
        found.set(`${field} ${kind}`, { field, kind, hidesOthers });
      }
    }
    if (Array.isArray(value) && value.length) {
      found.set(`${field} []`, { field, kind: 'has a null entry', hidesOthers: false });
    }
    if (holdsAny(value)) {
      found.set(`${field} is empty`, { field, kind: 'is empty', hidesOthers: true });
    } else if (otherwise(value) !== undefined) {
      found.set(`${field} otherwise`, { field, kind: 'is written otherwise', hidesOthers: false });
    }
  }
  return [...found.values()];
}

/** An odd field may cost its whole entry, and then the others aren't seen: so they go in several parties. */
const PARTIES = 2;

/** Oddities that can be looked at together. */
export function bundle(oddities: readonly Oddity[]): Oddity[][] {
  const bundles = new Map<string, Oddity[]>();
  const counts = new Map<string, number>();
  for (const oddity of oddities) {
    const { field, kind, hidesOthers } = oddity;
    const record = `${field.replace(/[^.]*$/, '')} ${kind}`;
    const place = counts.get(record) ?? 0;
    if (/[[{]/.test(record) && !isHarmless(oddity)) {
      counts.set(record, (place + 1) % PARTIES);
    }
    // Records of the same depth don't lie within one another.
    const depth = hidesOthers ? field.split('.').length : '';
    const name = `${place} ${kind} ${depth}`;
    bundles.set(name, [...(bundles.get(name) ?? []), oddity]);
  }
  return [...bundles.values()];
}

/** Spoils the first record that has the field; whether there was one. */
export function makeOdd(answer: object, { field, kind }: Pick<Oddity, 'field' | 'kind'>): boolean {
  for (const place of placesIn(answer)) {
    const value = place.holder[place.key];
    if (place.field !== field || value == null) {
      continue;
    }
    if (kind === 'has a null entry') {
      if (!Array.isArray(value) || !value.length) {
        continue;
      }
      value.unshift(null);
    } else if (kind === 'is empty') {
      place.holder[place.key] = Array.isArray(value) ? {} : [];
    } else if (kind === 'is written otherwise') {
      const other = otherwise(value);
      if (other === undefined) {
        continue;
      }
      place.holder[place.key] = other;
    } else {
      place.holder[place.key] = ODD_VALUES[kind];
    }
    return true;
  }
  return false;
}

/** The same value as another backend would write it. */
function otherwise(value: unknown): unknown {
  switch (typeof value) {
    case 'boolean':
      return value ? 1 : '0';
    case 'number':
      return String(value);
    case 'string':
      return value !== '' && String(Number(value)) === value ? Number(value) : undefined;
    default:
      return value && !holdsAny(value) ? (Array.isArray(value) ? {} : []) : undefined;
  }
}

function holdsAny(value: unknown): boolean {
  return !!value && typeof value === 'object' && Object.keys(value).length > 0;
}

function* placesIn(value: object, path = ''): Generator<Place> {
  const holder = value as Record<string, unknown>;
  const isMap = holdsEntries(holder);
  for (const [key, entry] of Object.entries(holder)) {
    let field = isMap ? `${path}{}` : path ? `${path}.${key}` : key;
    if (Array.isArray(holder)) {
      const { type } = (entry ?? {}) as { type?: unknown };
      field = `${path}[${typeof type === 'string' ? type : ''}]`;
    } else if (field !== 'success') {
      yield { field, holder, key };
    }
    if (entry && typeof entry === 'object') {
      yield* placesIn(entry, field);
    }
  }
}

/** Whether the keys are ids, days and the like, and not the names of fields. */
function holdsEntries(record: object): boolean {
  const shapes = Object.values(record).map((entry) => entry && typeof entry === 'object' && shapeOf(entry));
  return (
    Object.keys(record).some((key) => /^\d|[.-]/.test(key)) ||
    (shapes.length > 1 && !!shapes[0] && new Set(shapes).size === 1)
  );
}

function shapeOf(entry: object): string {
  return Array.isArray(entry) ? '' : Object.keys(entry).join();
}
