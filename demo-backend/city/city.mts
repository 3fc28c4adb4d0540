/*
 * Grows a whole city from its design: rivers and sea first, then towns whose streets avoid them,
 * then the well-known street names, highways and woods. Positions are in metres around the city's
 * middle at [0, 0]. Variation comes from the design's seed through repeatable functions, so a
 * design gives the same map after each start. Callers reach a city through CITY_MAP or cityById,
 * which build it on first use and then share it.
 */
import { chance } from './chance.mts';
import { CITY_DESIGNS, type CityDesign } from './cities.mts';
import {
  between,
  boxOf,
  contains,
  distance,
  shape,
  soften,
  type Box,
  type Shape,
  type Spot,
} from './shapes.mts';
import { shortName, streetNames } from './street-names.mts';
import { layOut, type Street, type Town } from './town.mts';

/** What the city's roads are to the country around it. */
interface Highway {
  readonly points: readonly Spot[];
  readonly box: Box;
}

export interface City {
  readonly design: CityDesign;
  /**
   * The city itself comes first, followed by the towns of its design.
   */
  readonly towns: readonly Town[];
  readonly streets: readonly Street[];
  readonly highways: readonly Highway[];
  readonly rivers: readonly (Shape & { readonly width: number })[];
  readonly sea?: Shape;
  readonly woods: readonly Shape[];
  isWater(spot: Spot): boolean;
}

/** The cities that the map shows, each grown when it is first looked at. */
export const CITY_MAP: readonly { design: CityDesign; grown: () => City }[] = CITY_DESIGNS.map((design) => {
  let city: City | undefined;
  // The closure keeps the grown city, so later calls return the same object and streets can be
  // compared by identity.
  return { design, grown: () => (city ??= grow(design)) };
});

export function cityById(id: string): City {
  const found = CITY_MAP.find(({ design }) => design.id === id);
  if (!found) {
    throw new Error(`No city is called ${id}`);
  }
  return found.grown();
}

function grow(design: CityDesign): City {
  const rivers = design.rivers.map(({ name, width, way }) => ({
    ...shape(soften(way, false, 16), name),
    width,
  }));
  const sea = design.sea && shape(soften(design.sea, true, 8));
  const isSea = (spot: Spot) => !!sea && contains(sea.points, spot);
  const isNearRiver = riverFinder(rivers);
  // Building ground ends 34 metres from a river's bank, while isWater reaches only 8. For a river
  // 100 metres wide that is 84 and 58 metres from its middle line.
  const ground = { isSea, isWet: (spot: Spot) => isNearRiver(spot, 34) };

  const main = { name: design.name, middle: [0, 0] as const, size: design.size, turn: design.turn };
  const names = streetNames(design.seed);
  // Index 0 is the city itself; the shifted seeds give each town a layout and street names of its
  // own.
  const towns = [main, ...design.towns].map((town, index) =>
    layOut(town, design.seed + index * 5, ground, index ? streetNames(design.seed + index) : names),
  );
  const [city] = towns as [Town];
  // Changes the street objects in place, so the list returned below already carries the new names.
  nameStreets(city.streets, design.streets);
  return {
    design,
    towns,
    streets: towns.flatMap(({ streets }) => streets),
    highways: highways(design, city, isSea),
    rivers,
    sea,
    woods: woods(design, isSea),
    isWater: (spot) => isSea(spot) || isNearRiver(spot, 8),
  };
}

/** Rivers are looked for in squares of this many metres; none is wider. */
const SQUARE = 320;

/** Tells quickly whether a spot lies within a margin of any river. */
function riverFinder(rivers: City['rivers']): (spot: Spot, margin: number) => boolean {
  const squares = new Map<number, { spot: Spot; reach: number }[]>();
  // Packs column and row into one number. The spot [700, -100] lies in column 2 and row -1, which
  // gives 19999.
  const squareOf = ([x, y]: Spot, right = 0, up = 0) =>
    (Math.floor(x / SQUARE) + right) * 10_000 + Math.floor(y / SQUARE) + up;
  for (const { points, width } of rivers) {
    points.slice(1).forEach((end, index) => {
      const start = points[index] as Spot;
      // Points at most 25 metres apart stand in for the line. Each stretch leaves out its end,
      // which the next one adds as its start.
      const steps = Math.ceil(distance(start, end) / 25);
      for (let step = 0; step < steps; step++) {
        const spot = between(start, end, step / steps);
        const key = squareOf(spot);
        const found = squares.get(key) ?? [];
        found.push({ spot, reach: width / 2 });
        squares.set(key, found);
      }
    });
  }
  // Looking at the spot's square and its eight neighbours is enough as long as half the river's
  // width plus the margin stays within one square.
  return (spot, margin) =>
    [-1, 0, 1].some((right) =>
      [-1, 0, 1].some((up) =>
        squares
          .get(squareOf(spot, right, up))
          ?.some((river) => distance(river.spot, spot) < river.reach + margin),
      ),
    );
}

/** Gives the well-known names to the streets nearest to where they belong. */
function nameStreets(streets: readonly Street[], wanted: CityDesign['streets']): void {
  const taken = new Set<Street>();
  for (const [name, spot] of Object.entries(wanted)) {
    // Avenues and boulevards go to wide streets only, and other names to narrow ones.
    const isWide = /просп|бульвар/.test(name);
    // Measured to the nearest inner point; a street with only two points counts as infinitely far
    // and comes last.
    const way = ({ points }: Street) =>
      Math.min(...points.slice(1, -1).map((point) => distance(point, spot)));
    const [nearest] = streets
      .filter((street) => street.isWide === isWide && !taken.has(street) && !street.isOpen.includes(false))
      .sort((one, other) => way(one) - way(other));
    if (!nearest) {
      throw new Error(`No street is left for ${name}`);
    }
    // Names are handed out in the design's order, and a street taken by an earlier name is out of
    // reach for later ones.
    taken.add(nearest);
    nearest.name = name;
    nearest.label = shortName(name);
  }
}

/** A ring around the city, and roads from its edge to the towns and on into the country. */
function highways(design: CityDesign, { edge, streets }: Town, isSea: (spot: Spot) => boolean): Highway[] {
  const radius = Math.max(...edge.points.map((point) => distance(point, [0, 0]))) + 500;
  // Steps of 5 degrees: point 72 falls on point 0 again and closes the ring.
  const ring = Array.from({ length: 73 }, (_, step): Spot => {
    const angle = (step * Math.PI) / 36;
    return [radius * Math.cos(angle), radius * Math.sin(angle)];
  });
  // includes compares by identity, so an avenue counts only if its end is the very point object in
  // the town's edge.
  const ends = streets
    .filter(({ isWide }) => isWide)
    .flatMap(({ points }) => [points[0] as Spot, points.at(-1) as Spot])
    .filter((end) => edge.points.includes(end));
  const ways = design.towns.map(({ middle }) => {
    const [x, y] = middle;
    const away = distance(middle, [0, 0]);
    const bend = 0.12 * (chance(design.seed, x, y) - 0.5);
    // Gives a point at the wanted distance towards the town, swung sideways by turn. For a town at
    // [3000, 4000], at(10000) is [6000, 8000], and with a turn of 0.06 it is [5520, 8360].
    const at = (length: number, turn = 0): Spot => [
      ((x - y * turn) * length) / away,
      ((y + x * turn) * length) / away,
    ];
    // Out of town they go on from the avenue that ends nearest.
    const [start] = ends.toSorted((one, other) => distance(one, at(radius)) - distance(other, at(radius)));
    const country = soften([at(radius), middle, at(away * 1.8, bend), at(away * 4, bend * 2)]);
    // Without an avenue that ends at the edge, the road begins just inside the ring.
    return [start ?? at(radius * 0.9), ...country];
  });
  return [ring, ...ways]
    .flatMap((way) => dryParts(way, isSea))
    .map((points) => ({ points, box: boxOf(points) }));
}

function dryParts(way: readonly Spot[], isSea: (spot: Spot) => boolean): Spot[][] {
  // Each spot in the sea starts a new part, and parts with fewer than two points are dropped
  // because they make no line.
  const parts: Spot[][] = [[]];
  for (const spot of way) {
    if (isSea(spot)) {
      parts.push([]);
    } else {
      parts.at(-1)?.push(spot);
    }
  }
  return parts.filter(({ length }) => length > 1);
}

function woods({ seed, towns }: CityDesign, isSea: (spot: Spot) => boolean): Shape[] {
  const found: Shape[] = [];
  for (let turn = 0; turn < 150; turn++) {
    // Each try turns by about 137.5 degrees and moves outwards with the square root of its number,
    // which spreads the woods instead of lining them up.
    const angle = turn * 2.39996;
    const away = 12500 + 3600 * Math.sqrt(turn) + 1500 * chance(seed, turn);
    const middle: Spot = [away * Math.cos(angle), away * Math.sin(angle)];
    const size = 900 + 2300 * chance(seed, turn, 1);
    // Keeps the wood's size plus 300 metres per unit of town size between the two middles.
    const isFree = towns.every((town) => distance(town.middle, middle) > size + town.size * 300);
    if (!isFree || isSea(middle)) {
      continue;
    }
    const edge = Array.from({ length: 11 }, (_, corner): Spot => {
      // The extra keys give each corner its own repeatable value, so the edge lies at 0.6 to 1.2
      // times the size, stretched by 1.3 along x.
      const reach = size * (0.6 + 0.6 * chance(seed, turn, corner, 2));
      const at = (corner / 11) * Math.PI * 2;
      return [middle[0] + 1.3 * reach * Math.cos(at), middle[1] + reach * Math.sin(at)];
    });
    found.push(shape(soften(edge, true, 4)));
  }
  return found;
}
