/*
 * Answers geocode and suggest from the service at MAP_SERVICE, both through ask, and wraps a found
 * address in the methods that the app calls. The module shares one place, near, which lookAround
 * sets and suggest sends along.
 */
import { MAP_SERVICE } from '../../../../editions/hosts';
import type { GeocodeAnswer, GeocodeOptions, Pair, Suggestion } from '../ymaps';

interface FoundAddress {
  latitude: number;
  longitude: number;
  line: string;
  city: string;
  street: string;
  premise: string;
}

/** The address of a place, or the place of an address. */
export async function geocode(what: Pair | string, { boundedBy }: GeocodeOptions): Promise<GeocodeAnswer> {
  // A pair turns into text with a comma, so a middle of 59.9 and 30.3 is sent as "59.9,30.3".
  const query: Record<string, string> =
    typeof what === 'string'
      ? { text: what, ...(boundedBy && { near: String(middleOf(boundedBy)) }) }
      : { latitude: String(what[0]), longitude: String(what[1]) };
  const answer = await ask<{ found: FoundAddress | null }>('geocode', query);
  // A place outside the bounds counts as not found.
  const found = answer.found && (!boundedBy || isWithin(boundedBy, answer.found)) ? answer.found : null;
  return {
    metaData: { geocoder: { request: String(what) } },
    geoObjects: {
      // There is one place at most: index 0 gives it, a higher one gives null.
      get: (index) =>
        found && !index
          ? {
              geometry: { getCoordinates: () => [found.latitude, found.longitude] },
              getAddressLine: () => found.line,
              getLocalities: () => [found.city],
              getThoroughfare: () => found.street,
              getPremiseNumber: () => found.premise,
            }
          : null,
    },
  };
}

function middleOf([one, other]: [Pair, Pair]): Pair {
  return [(one[0] + other[0]) / 2, (one[1] + other[1]) / 2];
}

/**
 * The first corner must hold the smaller latitude and longitude, or nothing lies within; the edges
 * count as inside.
 */
function isWithin([low, high]: [Pair, Pair], { latitude, longitude }: FoundAddress): boolean {
  return low[0] <= latitude && latitude <= high[0] && low[1] <= longitude && longitude <= high[1];
}

/** Where the buyer looked last; streets there come first. */
let near: Pair | undefined;

export function lookAround(place: Pair): void {
  near = place;
}

export async function suggest(text: string): Promise<Suggestion[]> {
  return (await ask<{ list: Suggestion[] }>('suggest', { text, near: String(near ?? '') })).list;
}

async function ask<T>(what: string, query: Record<string, string>): Promise<T> {
  const answer = await fetch(`${MAP_SERVICE}/${what}?${new URLSearchParams(query)}`);
  // fetch also resolves for answers such as 404, so the status has to be checked here.
  if (!answer.ok) {
    throw new Error(`The map service answered ${answer.status}`);
  }
  return answer.json() as Promise<T>;
}
