import { chance } from './chance.mts';
import { between, boxOf, shape, type Box, type Shape, type Spot } from './shapes.mts';
import { shortName, type streetNames } from './street-names.mts';

/** Metres between two crossings. */
const BLOCK = 260;
/** Every so many streets comes a wide one. */
const WIDE = 5;

export interface TownDesign {
  readonly name: string;
  /** The region that the town's address has to name; other towns of that name exist. */
  readonly region?: string;
  readonly middle: Spot;
  /** Blocks from the middle to the edge. */
  readonly size: number;
  /** Degrees by which its streets are turned. */
  readonly turn: number;
}

export interface Street {
  name: string;
  /** Its name as the map writes it. */
  label: string;
  readonly town: TownDesign;
  readonly isWide: boolean;
  /** The crossings along it. */
  readonly points: readonly Spot[];
  /** Whether one can walk from a crossing to the next: parks, rivers and yards lie in between. */
  readonly isOpen: readonly boolean[];
  readonly box: Box;
}

export interface Town {
  readonly streets: Street[];
  readonly parks: Shape[];
  /** Built-up land between the streets. */
  readonly blocks: Shape[];
  /** Lawns along the water. */
  readonly banks: Shape[];
  readonly edge: Shape;
}

export interface Ground {
  /** Whether a spot lies in a river or too close to one. */
  isWet(spot: Spot): boolean;
  isSea(spot: Spot): boolean;
}

/** A town on a soft grid: streets bend a little, some are missing, and parks take a few blocks each. */
export function layOut(
  design: TownDesign,
  seed: number,
  ground: Ground,
  nextName: ReturnType<typeof streetNames>,
): Town {
  const { size } = design;
  const nodes = crossings(design, seed);
  const node = (x: number, y: number) => nodes[x + size]?.[y + size] as Spot;
  const parks = parkCorners(size, seed);
  const parkAt = (x: number, y: number) =>
    parks.findIndex(([left, bottom, right, top]) => x >= left && x < right && y >= bottom && y < top);

  /** Line `line` of one direction, from one edge of the town to the other. */
  const streetsOf = (isAcross: boolean, line: number): Street[] => {
    const isWide = line % WIDE === 0;
    const at = (step: number) => (isAcross ? node(step, line) : node(line, step));
    const isOpen = (step: number) => {
      const way = [0, 0.25, 0.5, 0.75, 1].map((part) => between(at(step), at(step + 1), part));
      if (way.some(ground.isSea)) {
        return false;
      }
      if (isWide) {
        return true;
      }
      const [one, other] = isAcross
        ? [parkAt(step, line), parkAt(step, line - 1)]
        : [parkAt(line, step), parkAt(line - 1, step)];
      const isYard = chance(seed, Number(isAcross), line, Math.floor(step / WIDE)) < 0.14;
      return !isYard && !(one >= 0 && one === other) && !way.some(ground.isWet);
    };
    const streets: Street[] = [];
    const length = isWide ? WIDE * 3 : WIDE * 2;
    for (let start = -size; start < size; start += length) {
      const steps = Array.from({ length: Math.min(length, size - start) }, (_, step) => start + step);
      const open = steps.map(isOpen);
      if (!open.includes(true)) {
        continue;
      }
      const points = [...steps, (steps.at(-1) ?? start) + 1].map(at);
      const name = nextName(isWide ? 'main' : 'local');
      const label = shortName(name);
      streets.push({ name, label, town: design, isWide, points, isOpen: open, box: boxOf(points) });
    }
    return streets;
  };

  const lines = Array.from({ length: size * 2 + 1 }, (_, index) => index - size);
  const blocks: Shape[] = [];
  const banks: Shape[] = [];
  for (const x of lines.slice(0, -1)) {
    for (const y of lines.slice(0, -1)) {
      const corners = [node(x, y), node(x + 1, y), node(x + 1, y + 1), node(x, y + 1)];
      const isDry = !corners.some((corner) => ground.isWet(corner) || ground.isSea(corner));
      if (parkAt(x, y) < 0) {
        (isDry ? blocks : banks).push(shape(corners));
      }
    }
  }
  return {
    streets: lines.flatMap((line) => [...streetsOf(true, line), ...streetsOf(false, line)]),
    parks: parks.map(([left, bottom, right, top], index) =>
      shape(
        around(left, bottom, right, top).map(([x, y]) => node(x, y)),
        parkName(seed, index),
      ),
    ),
    blocks,
    banks,
    edge: shape(around(-size, -size, size, size).map(([x, y]) => node(x, y))),
  };
}

function crossings({ middle, size, turn }: TownDesign, seed: number): Spot[][] {
  const angle = (turn * Math.PI) / 180;
  const reach = size * BLOCK * 1.25;
  const wave = size > 10 ? 1 : 0.3;
  return Array.from({ length: size * 2 + 1 }, (_, column) =>
    Array.from({ length: size * 2 + 1 }, (_, row): Spot => {
      const [i, j] = [column - size, row - size];
      const x = BLOCK * (i + wave * Math.sin(j * 0.19 + seed) + 0.13 * (chance(seed, i, j, 1) - 0.5));
      const y = BLOCK * (j + wave * Math.sin(i * 0.16 + seed * 2) + 0.13 * (chance(seed, i, j, 2) - 0.5));
      // Towards its edge the town grows round.
      const round = (along: number, across: number) =>
        along * Math.sqrt(Math.max(0.2, 1 - across ** 2 / (2 * reach ** 2)));
      const [u, v] = [round(x, y), round(y, x)];
      return [
        middle[0] + u * Math.cos(angle) - v * Math.sin(angle),
        middle[1] + u * Math.sin(angle) + v * Math.cos(angle),
      ];
    }),
  );
}

type Corners = [left: number, bottom: number, right: number, top: number];

/** One park in every few quarters, bounded by streets. */
function parkCorners(size: number, seed: number): Corners[] {
  const parks: Corners[] = [];
  for (let x = -size; x + WIDE <= size; x += WIDE) {
    for (let y = -size; y + WIDE <= size; y += WIDE) {
      const luck = chance(seed, x, y, 7);
      if (luck > 0.3) {
        continue;
      }
      const [width, height] = luck < 0.09 ? [4, 3] : luck < 0.17 ? [2, 3] : [1, 1];
      const left = x + Math.floor(chance(seed, x, y, 8) * (WIDE - width + 1));
      const bottom = y + Math.floor(chance(seed, x, y, 9) * (WIDE - height + 1));
      parks.push([left, bottom, left + width, bottom + height]);
    }
  }
  return parks;
}

/** The crossings around a rectangle of blocks. */
function around(left: number, bottom: number, right: number, top: number): Spot[] {
  const way: Spot[] = [];
  for (let x = left; x < right; x++) {
    way.push([x, bottom]);
  }
  for (let y = bottom; y < top; y++) {
    way.push([right, y]);
  }
  for (let x = right; x > left; x--) {
    way.push([x, top]);
  }
  for (let y = top; y > bottom; y--) {
    way.push([left, y]);
  }
  return way;
}

const PARKS =
  `Липовый сад|Парк Дружбы|Ботанический сад|Берёзовая роща|Яблоневый сад|Парк Победы|Летний сад|Соловьиная роща|Сиреневый сквер|Парк Строителей|Детский парк|Сад Трёх Фонтанов|Каштановый сквер|Дубрава`.split(
    '|',
  );

function parkName(seed: number, index: number): string | undefined {
  return PARKS[(index * 5 + Math.round(seed)) % PARKS.length];
}
