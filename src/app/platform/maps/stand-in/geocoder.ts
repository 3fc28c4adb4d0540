import { MAP_SERVICE } from '../../../../editions/hosts';
import type { GeocodeAnswer, Pair, Suggestion } from '../ymaps';

interface FoundAddress {
  latitude: number;
  longitude: number;
  line: string;
  city: string;
  street: string;
  premise: string;
}

/** The address of a place, or the place of an address. */
export async function geocode(what: Pair | string): Promise<GeocodeAnswer> {
  const query: Record<string, string> =
    typeof what === 'string' ? { text: what } : { latitude: String(what[0]), longitude: String(what[1]) };
  const { found } = await ask<{ found: FoundAddress | null }>('geocode', query);
  return {
    metaData: { geocoder: { request: String(what) } },
    geoObjects: {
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
  if (!answer.ok) {
    throw new Error(`The map service answered ${answer.status}`);
  }
  return answer.json() as Promise<T>;
}
