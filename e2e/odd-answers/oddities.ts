/** What may stand where a screen expects something else. */
const ODD_VALUES = { 'is null': null, 'is missing': undefined, 'is a text': 'odd', 'is a number': 7 };

export interface Oddity {
  /** Names the field in every record of its type: "blocks[map].content.title". */
  readonly field: string;
  readonly kind: keyof typeof ODD_VALUES | 'has a null entry';
  /** Whether other fields lie within it. */
  readonly hidesOthers: boolean;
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
      if (value !== null && !isUsual) {
        found.set(`${field} ${kind}`, { field, kind, hidesOthers: !!value && typeof value === 'object' });
      }
    }
    if (Array.isArray(value) && value.length) {
      found.set(`${field} []`, { field, kind: 'has a null entry', hidesOthers: false });
    }
  }
  return [...found.values()];
}

/** An odd field may cost its whole entry, and then the others aren't seen: so they go in several parties. */
const PARTIES = 4;

/** Oddities that can be looked at together. */
export function bundle(oddities: readonly Oddity[]): Oddity[][] {
  const bundles = new Map<string, Oddity[]>();
  const counts = new Map<string, number>();
  for (const oddity of oddities) {
    const { field, kind, hidesOthers } = oddity;
    const record = `${field.replace(/[^.]*$/, '')} ${kind}`;
    const place = counts.get(record) ?? 0;
    if (/[[{]/.test(record)) {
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
    if (kind !== 'has a null entry') {
      place.holder[place.key] = ODD_VALUES[kind];
      return true;
    }
    if (Array.isArray(value) && value.length) {
      value.unshift(null);
      return true;
    }
  }
  return false;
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
