/*
 * Finds the brand of an organization id or an edition name and works out its colours. An id leads
 * through EDITIONS to a name, the name to an entry of IDENTITIES, and that entry to a palette
 * computed afresh on each call. In the other direction, an edition gives the first of its ids.
 */
import { EDITIONS, type EditionName } from '../../src/editions/editions.ts';
import { IDENTITIES, type Identity } from './brand-table.mts';
import { isLight, mix } from './colors.mts';

/** A venue that the server plays. */
export interface Brand extends Identity {
  readonly edition: EditionName | 'none';
  readonly palette: Palette;
}

export interface Palette {
  readonly page: string;
  readonly surface: string;
  readonly text: string;
  readonly muted: string;
  readonly line: string;
  readonly accent: string;
  readonly accentSoft: string;
  /** Stands beside the accent and carries the same text. */
  readonly accentDeep: string;
  readonly onAccent: string;
}

/** Organization of the default look; no brand claims it. */
const PLAIN_ORGANIZATION = '5f1c7a52-8f0d-4d1b-9a3e-2c6f0f4b7e10';

/** The brand of an organization; nothing for an organization that does not exist. */
export function brandOf(organizationId: string): Brand | undefined {
  if (organizationId === PLAIN_ORGANIZATION) {
    return brandNamed('none');
  }
  const found = Object.entries(EDITIONS).find(([, { ids }]) => ids.includes(organizationId));
  return found && brandNamed(found[0]);
}

export function organizationOf(edition: string): string {
  const id = edition === 'none' ? PLAIN_ORGANIZATION : EDITIONS[edition as EditionName]?.ids[0];
  if (!id) {
    throw new Error(`Unknown edition "${edition}". Use one of EDITIONS, or "none".`);
  }
  return id;
}

export function brandNamed(name: string): Brand {
  // A name without an identity of its own falls back to "none" instead of failing, so IDENTITIES
  // must keep that entry. Object.hasOwn also turns away inherited keys such as "toString".
  const edition = (Object.hasOwn(IDENTITIES, name) ? name : 'none') as Brand['edition'];
  const identity = IDENTITIES[edition];
  return { ...identity, edition, palette: paletteOf(identity) };
}

function paletteOf({ accent, page, deep, isDark }: Identity): Palette {
  const text = isDark ? mix('#ffffff', accent, 0.08) : mix('#1b1715', accent, 0.16);
  const surface = isDark ? mix(page, '#ffffff', 0.07) : '#ffffff';
  // Muted text and lines are the text colour moved 36% and 86% of the way to the page, so they
  // follow both in light and dark looks.
  return {
    page,
    surface,
    text,
    muted: mix(text, page, 0.36),
    line: mix(text, page, 0.86),
    accent,
    accentSoft: mix(surface, accent, 0.14),
    accentDeep: isDark ? mix(accent, '#ffffff', 0.2) : deep,
    onAccent: isLight(accent) ? '#1b1715' : '#ffffff',
  };
}
