import { CITY_MAP, cityById, type City } from './city.mts';
import { toGeo, toSpot, type GeoPoint } from './geo.mts';
import { houseAt, nearestHouse, premiseNumber, type House } from './houses.mts';
import { distance } from './shapes.mts';
import type { Street } from './town.mts';

export interface FoundAddress extends GeoPoint {
  /** The whole address in one line. */
  readonly line: string;
  readonly city: string;
  readonly street: string;
  readonly premise: string;
}

/** The house at a place on the map. */
export function addressAt(point: GeoPoint): FoundAddress | undefined {
  const near = CITY_MAP.find(({ design }) => distance(toSpot(design, point), [0, 0]) < 60_000);
  const city = near?.grown();
  const house = city && nearestHouse(city, toSpot(city.design, point));
  return house && describe(city, house);
}

/** Where a known house stands. */
export function placeOf(cityId: string, streetName: string, number: number): GeoPoint {
  const city = cityById(cityId);
  const street = city.streets.find(({ name }) => name === streetName);
  const house = street && houseAt(street, number);
  if (!house) {
    throw new Error(`There is no house ${number} in ${streetName}`);
  }
  return toGeo(city.design, house.middle);
}

/** The place that a typed address means, first near the given one; a street without a house is looked at in its middle. */
export function findAddress(text: string, near?: GeoPoint): FoundAddress | undefined {
  const [found] = search(text, 1, near);
  if (!found) {
    return undefined;
  }
  const { city, street, number } = found;
  const house = houseAt(street, number ?? 0);
  if (house) {
    return describe(city, house);
  }
  const middle = street.points[Math.floor(street.points.length / 2)] ?? [0, 0];
  return { ...toGeo(city.design, middle), ...lineOf(street), premise: '' };
}

/** What somebody who is still typing may mean, first in the city that he looks at. */
export function suggestAddresses(text: string, near?: GeoPoint): string[] {
  return search(text, 7, near).map(({ street, number }) => {
    const house = number === undefined ? undefined : houseAt(street, number);
    return lineOf(street, house && premiseNumber(house)).line;
  });
}

/** Names of all streets of a city, without its suburbs. */
export function streetsOf(cityId: string): string[] {
  const { design, streets } = cityById(cityId);
  return streets.filter(({ town }) => town.name === design.name).map(({ name }) => name);
}

/** Whether there are several towns of that name, so that the region has to be told. */
export function isAmbiguousTown(name: string): boolean {
  return CITY_MAP.some(({ design }) =>
    design.towns.some((town) => town.region !== undefined && town.name === name.trim()),
  );
}

interface Match {
  readonly city: City;
  readonly street: Street;
  readonly number?: number;
}

function search(text: string, limit: number, near?: GeoPoint): Match[] {
  const typed = wordsOf(text);
  const house = typed.length > 1 ? /^(\d+)/.exec(typed.at(-1) ?? '')?.[1] : undefined;
  const number = house === undefined ? undefined : Number(house);
  const words = house === undefined ? typed : typed.slice(0, -1);
  if (!words.length) {
    return [];
  }
  const matches: Match[] = [];
  const away = ({ design }: (typeof CITY_MAP)[number]) => (near ? distance(toSpot(design, near), [0, 0]) : 0);
  const named = CITY_MAP.filter(({ design }) => wordsOf(design.name).every((word) => words.includes(word)));
  for (const { grown } of (named.length ? named : CITY_MAP).toSorted(
    (one, other) => away(one) - away(other),
  )) {
    const city = grown();
    const found = city.streets.filter((street) => {
      const known = wordsOf(`${street.name} ${street.town.name}`);
      return words.every((word) => known.some((part) => part.startsWith(word)));
    });
    const isNumbered = (street: Street) => number === undefined || !!houseAt(street, number);
    matches.push(...found.filter(isNumbered).map((street) => ({ city, street, number })));
  }
  return matches.slice(0, limit);
}

/** Short and long forms of one word are the same, and the country goes without saying. */
function wordsOf(text: string): string[] {
  return text
    .toLowerCase()
    .replaceAll('ё', 'е')
    .replace(/московская область|ленинградская область|россия/g, ' ')
    .split(/[^а-яa-z\d]+/)
    .map((word) => SHORT[word] ?? word)
    .filter(Boolean);
}

const SHORT: Record<string, string> = {
  ул: 'улица',
  пер: 'переулок',
  пр: 'проспект',
  просп: 'проспект',
  бул: 'бульвар',
  наб: 'набережная',
  д: '',
  дом: '',
  г: '',
};

function describe(city: City, house: House): FoundAddress {
  const premise = premiseNumber(house);
  return { ...toGeo(city.design, house.middle), ...lineOf(house.street, premise), premise };
}

function lineOf(street: Street, premise?: string): Pick<FoundAddress, 'line' | 'city' | 'street'> {
  const { name, region } = street.town;
  const line = ['Россия', region, name, street.name, premise].filter(Boolean).join(', ');
  return { line, city: name, street: street.name };
}
