import { EDITIONS, type EditionName } from '../../src/editions/editions.ts';

/** A venue that the server plays: its name, its colours and what else tells it from the others. */
export interface Brand {
  readonly edition: EditionName | 'none';
  readonly name: string;
  readonly slogan: string;
  readonly palette: Palette;
  /** Whether the app asks the style query instead of taking the style of the start-up answer. */
  readonly hasStyleQuery?: boolean;
  /** Whether a new guest has to choose his city first. */
  readonly asksForCity?: boolean;
}

export interface Palette {
  readonly page: string;
  readonly surface: string;
  readonly text: string;
  readonly muted: string;
  readonly line: string;
  readonly accent: string;
  readonly accentSoft: string;
  /** Stands beside the accent and carries the same light text. */
  readonly accentDeep: string;
  readonly onAccent: string;
}

/** Organization of the default look; no brand claims it. */
const PLAIN_ORGANIZATION = '5f1c7a52-8f0d-4d1b-9a3e-2c6f0f4b7e10';

const WARM: Palette = {
  page: '#fbf5ee',
  surface: '#ffffff',
  text: '#3a2a20',
  muted: '#7c6a5d',
  line: '#eadfd3',
  accent: '#b54a26',
  accentSoft: '#f9e6dc',
  accentDeep: '#8f3719',
  onAccent: '#ffffff',
};

const FOREST: Palette = {
  page: '#f2f5f2',
  surface: '#ffffff',
  text: '#1d2b26',
  muted: '#5f6f68',
  line: '#dbe4de',
  accent: '#17694e',
  accentSoft: '#dff0e7',
  accentDeep: '#0f4b37',
  onAccent: '#ffffff',
};

const SLATE: Palette = {
  page: '#f4f6f9',
  surface: '#ffffff',
  text: '#1f2937',
  muted: '#647084',
  line: '#e0e5ec',
  accent: '#2b5c8f',
  accentSoft: '#e2ecf6',
  accentDeep: '#1d4369',
  onAccent: '#ffffff',
};

const KNOWN: Partial<Record<string, Omit<Brand, 'edition'>>> = {
  tarnovel: {
    name: 'Tarnovel',
    slogan: 'Кофе, завтраки и своя пекарня',
    palette: WARM,
  },
  quorvik: {
    name: 'Quorvik',
    slogan: 'Городское бистро у парка',
    palette: FOREST,
    hasStyleQuery: true,
    asksForCity: true,
  },
  none: { name: 'Кофейня', slogan: 'Кофе и завтраки рядом', palette: SLATE },
};

/** The brand of an organization; nothing for an organization that does not exist. */
export function brandOf(organizationId: string): Brand | undefined {
  if (organizationId === PLAIN_ORGANIZATION) return brandNamed('none');
  const found = Object.entries(EDITIONS).find(([, { ids }]) => ids.includes(organizationId));
  return found && brandNamed(found[0]);
}

export function organizationOf(edition: string): string {
  const id = edition === 'none' ? PLAIN_ORGANIZATION : EDITIONS[edition as EditionName]?.ids[0];
  if (!id) throw new Error(`Unknown edition "${edition}". Use one of EDITIONS, or "none".`);
  return id;
}

export function brandNamed(edition: string): Brand {
  const name = edition.charAt(0).toUpperCase() + edition.slice(1);
  return {
    edition: edition as Brand['edition'],
    ...(KNOWN[edition] ?? {
      name,
      slogan: 'Кофе и завтраки рядом',
      palette: SLATE,
    }),
  };
}
