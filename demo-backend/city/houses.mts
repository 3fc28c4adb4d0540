import { chance } from './chance.mts';
import { between, distance, nearestPart, overlaps, type Box, type Spot } from './shapes.mts';
import type { City } from './city.mts';
import type { Street } from './town.mts';

/** Houses on each side of a street from one crossing to the next. */
const IN_A_ROW = 6;
const FIRST = 0.17;
const STEP = (1 - 2 * FIRST) / (IN_A_ROW - 1);

export interface House {
  readonly street: Street;
  readonly number: number;
  readonly middle: Spot;
  /** Degrees by which it is turned along its street. */
  readonly turn: number;
}

/** Half of a street's width, in metres. */
export function halfWidth({ isWide }: Street): number {
  return isWide ? 13 : 6;
}

/** Odd numbers stand on one side, even ones on the other. */
export function houseAt(street: Street, number: number): House | undefined {
  const place = Math.floor((number - 1) / 2);
  const stretch = Math.floor(place / IN_A_ROW);
  const [start, end] = [street.points[stretch], street.points[stretch + 1]];
  if (number < 1 || !start || !end || !street.isOpen[stretch]) {
    return undefined;
  }
  const [x, y] = between(start, end, FIRST + STEP * (place % IN_A_ROW));
  const length = distance(start, end);
  const side = (number % 2 ? 1 : -1) * (halfWidth(street) + 13);
  const [dx, dy] = [(end[0] - start[0]) / length, (end[1] - start[1]) / length];
  return {
    street,
    number,
    middle: [x - dy * side, y + dx * side],
    turn: (-Math.atan2(dy, dx) * 180) / Math.PI,
  };
}

export function housesIn(city: City, box: Box): House[] {
  return city.streets
    .filter((street) => overlaps(street.box, box, 40))
    .flatMap((street) =>
      street.points.slice(1).flatMap((end, stretch) => {
        const start = street.points[stretch] as Spot;
        const way = {
          left: Math.min(start[0], end[0]),
          right: Math.max(start[0], end[0]),
          bottom: Math.min(start[1], end[1]),
          top: Math.max(start[1], end[1]),
        };
        if (!street.isOpen[stretch] || !overlaps(way, box, 40)) {
          return [];
        }
        const numbers = Array.from(
          { length: IN_A_ROW * 2 },
          (_, index) => stretch * IN_A_ROW * 2 + index + 1,
        );
        return numbers.flatMap((number) => houseAt(street, number) ?? []);
      }),
    )
    .filter(({ middle }) => !city.isWater(middle));
}

/** The house that somebody at a spot would call the nearest; none out in the woods or on the water. */
export function nearestHouse(city: City, spot: Spot): House | undefined {
  const [x, y] = spot;
  if (city.isWater(spot)) {
    return undefined;
  }
  const here = { left: x, right: x, bottom: y, top: y };
  let nearest: { street: Street; stretch: number; part: number; away: number } | undefined;
  for (const street of city.streets.filter(({ box }) => overlaps(box, here, 170))) {
    street.points.slice(1).forEach((end, stretch) => {
      const start = street.points[stretch] as Spot;
      const part = nearestPart(start, end, spot);
      const away = distance(between(start, end, part), spot);
      if (street.isOpen[stretch] && away < (nearest?.away ?? 170)) {
        nearest = { street, stretch, part, away };
      }
    });
  }
  if (!nearest) {
    return undefined;
  }
  const { street, stretch, part } = nearest;
  const place = Math.max(0, Math.min(IN_A_ROW - 1, Math.round((part - FIRST) / STEP)));
  const odd = (stretch * IN_A_ROW + place) * 2 + 1;
  const sides = [houseAt(street, odd), houseAt(street, odd + 1)].filter((house) => !!house);
  return sides.sort((one, other) => distance(one.middle, spot) - distance(other.middle, spot))[0];
}

/** The number on the house: some share theirs with the houses in their yard. */
export function premiseNumber({ street, number }: House): string {
  const luck = chance(street.points[0]?.[0] ?? 0, number);
  if (luck < 0.07) {
    return `${number}к${1 + (number % 3)}`;
  }
  if (luck < 0.1) {
    return `${number}с${1 + (number % 2)}`;
  }
  if (luck < 0.13) {
    return `${number}А`;
  }
  return luck < 0.15 ? `${number}к3с2` : String(number);
}
