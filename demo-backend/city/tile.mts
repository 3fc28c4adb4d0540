/*
 * Draws map tiles as SVG text. drawTile picks the cities near enough to matter, and for each one a
 * View turns metres into pixels while drawCity stacks woods, water, houses and roads from the
 * bottom up. Words gather in one Labels object per city as the layers are built and are written
 * last, above everything else. The zoom decides which layers and names appear and how wide the
 * roads are at least.
 */
import { round } from '../pictures/shapes.mts';
import { chance } from './chance.mts';
import { CITY_MAP, type City } from './city.mts';
import { toWorld, worldMetres } from './geo.mts';
import { housesIn, premiseNumber } from './houses.mts';
import { Labels, type LabelLook } from './labels.mts';
import { between, boxOf, overlaps, type Box, type Shape, type Spot } from './shapes.mts';
import type { Street } from './town.mts';

/** Side of a tile in pixels. */
export const TILE = 512;

const COLORS = {
  land: '#f4f1ea',
  wood: '#d9e8cc',
  town: '#eeeae2',
  yard: '#e6ecd9',
  bank: '#dcebcf',
  park: '#cfe6bf',
  water: '#a9d4ec',
  house: '#e2dacb',
  street: '#ffffff',
  streetEdge: '#dcd4c6',
  avenue: '#fff2c9',
  avenueEdge: '#e8d59d',
  highway: '#ffdd94',
  highwayEdge: '#e3b866',
};

const TEXT = '#5c534a';
const LOOKS = {
  street: { size: 10.5, color: TEXT },
  avenue: { size: 11.5, color: TEXT },
  river: { size: 12, color: '#3f7fa6', spacing: 1 },
  park: { size: 11, color: '#4d7f3c' },
  house: { size: 9, color: '#8d8273' },
  quarter: { size: 12, color: '#7d7268', spacing: 0.6 },
  town: { size: 12.5, color: '#4a423b' },
  city: { size: 19, color: '#37302a', isBold: true },
} satisfies Record<string, LabelLook>;

/** One square of the world map; `zoom` 0 is the whole world in one tile. */
export function drawTile(zoom: number, column: number, row: number): string {
  // Pixels across the whole world at this zoom: 512 at zoom 0, 2048 at zoom 2.
  const size = TILE * 2 ** zoom;
  const left = column * TILE;
  const top = row * TILE;
  const drawn = CITY_MAP.filter(({ design }) => {
    const [x, y] = toWorld(design);
    // 70 kilometres in pixels of this zoom. A city whose middle lies farther than that beyond the
    // tile's edge is dropped before grown() is called for it.
    const reach = (70_000 / worldMetres(design)) * size;
    const [dx, dy] = [x * size - left - TILE / 2, y * size - top - TILE / 2];
    return Math.max(Math.abs(dx), Math.abs(dy)) < reach + TILE / 2;
  }).map(({ grown }) => {
    const city = grown();
    const [x, y] = toWorld(city.design);
    // A tile of 512 pixels shows what four tiles of the common 256 show one zoom deeper, hence
    // zoom + 1: a request for zoom 16 is drawn by the rules for 17.
    return drawCity(
      city,
      new View(size / worldMetres(city.design), x * size - left, y * size - top, zoom + 1),
    );
  });
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}" viewBox="0 0 ${TILE} ${TILE}">` +
    `<rect width="${TILE}" height="${TILE}" fill="${COLORS.land}"/>${drawn.join('')}</svg>`
  );
}

/** How the city's metres fall on the tile. */
class View {
  /** The part of the city on the tile. */
  readonly box: Box;

  constructor(
    /** Pixels a metre. */
    readonly scale: number,
    private readonly x: number,
    private readonly y: number,
    /** As maps count it: 10 shows the whole city, 17 single houses. */
    readonly zoom: number,
  ) {
    // The corners are the tile's top left and bottom right, and boxOf sorts them into bottom and
    // top, since y grows upwards in the city but downwards on the tile. The scale and offsets are
    // already set here, as parameter properties are assigned before the body runs.
    this.box = boxOf([this.metres(0, 0), this.metres(TILE, TILE)]);
  }

  at([x, y]: Spot): Spot {
    return [this.x + x * this.scale, this.y - y * this.scale];
  }

  /**
   * The margin is given in pixels and turned into metres: 20 pixels at a scale of 0.5 are 40
   * metres. It keeps strokes and words that reach into the tile from a shape outside it.
   */
  shows({ box }: { readonly box: Box }, pixels = 0): boolean {
    return overlaps(box, this.box, pixels / this.scale);
  }

  private metres(x: number, y: number): Spot {
    return [(x - this.x) / this.scale, (this.y - y) / this.scale];
  }
}

/**
 * SVG paints later elements over earlier ones, so the order of the list is the order of the
 * layers. The labels can stand last because join turns them into text only after names, houses and
 * roads have all added theirs.
 */
function drawCity(city: City, view: View): string {
  const labels = new Labels();
  const { zoom } = view;
  const area = (shapes: readonly Shape[], color: string) => {
    const d = shapes.filter((one) => view.shows(one)).map(({ points }) => `${line(points, view)}Z`);
    return d.length ? `<path d="${d.join('')}" fill="${color}"/>` : '';
  };
  const parks = city.towns.flatMap((town) => town.parks);
  names(city, view, parks, labels);
  return [
    area(city.woods, COLORS.wood),
    area(
      city.towns.map(({ edge }) => edge),
      COLORS.town,
    ),
    zoom > 14 ? yards(city, view) : '',
    zoom > 10
      ? area(
          city.towns.flatMap(({ banks }) => banks),
          COLORS.bank,
        )
      : '',
    zoom > 10 ? area(parks, COLORS.park) : '',
    city.sea ? area([city.sea], COLORS.water) : '',
    ...city.rivers
      .filter((river) => view.shows(river, river.width * view.scale))
      .map(({ points, width }) => road(line(points, view), Math.max(1.2, width * view.scale), COLORS.water)),
    zoom > 15 ? houses(city, view, labels) : '',
    roads(city, view, labels),
    labels,
  ].join('');
}

/** Long houses without a street of their own: two rows in every block. */
function yardHouses(city: City, view: View): string {
  const blocks = city.towns.flatMap((town) => town.blocks).filter((block) => view.shows(block));
  const bar = (points: readonly Spot[], from: number, till: number, along: number, depth: number) => {
    // The corners must run around the block in order. Places are fractions along a to b and from
    // there towards d to c, so the bars follow a slanted block.
    const [a, b, c, d] = points as [Spot, Spot, Spot, Spot];
    const at = (right: number, up: number) => between(between(a, b, right), between(d, c, right), up);
    return `${line([at(from, along), at(till, along), at(till, along + depth), at(from, along + depth)], view)}Z`;
  };
  return blocks
    .map(({ points, box }) => {
      // Drawn from the block's own corner and not from the tile, so that a block cut by a tile's
      // edge asks for the same luck on both sides.
      const luck = chance(box.left, box.top);
      // A luck of 0.4 gives a first row from 0.28 to 0.46 and 0.54 to 0.74, and a second row from
      // 0.28 to 0.72; below 0.3 the second row ends at 0.4.
      const [one, other] = luck < 0.5 ? [0.46, 0.54] : [0.62, 0.7];
      return (
        bar(points, 0.28, one, 0.32, 0.055) +
        bar(points, other, 0.74, 0.32, 0.055) +
        bar(points, 0.28, luck < 0.3 ? 0.4 : 0.72, 0.62, 0.055)
      );
    })
    .join('');
}

/** Lawns between the houses. */
function yards(city: City, view: View): string {
  const blocks = city.towns.flatMap((town) => town.blocks).filter((block) => view.shows(block));
  const inner = blocks.map(({ points }) => {
    // The first and third corners lie opposite each other, so halfway between them serves as the
    // middle. Pulling each corner to 0.66 of its way out leaves a rim around the lawn.
    const [a, , c] = points as [Spot, Spot, Spot];
    const middle = between(a, c);
    return `${line(
      points.map((corner) => between(middle, corner, 0.66)),
      view,
    )}Z`;
  });
  return `<path d="${inner.join('')}" fill="${COLORS.yard}"/>`;
}

function houses(city: City, view: View, labels: Labels): string {
  const size = 26 * view.scale;
  const depth = 14 * view.scale;
  const found = housesIn(city, view.box);
  if (view.zoom > 16) {
    for (const house of found) {
      labels.over(premiseNumber(house), view.at(house.middle), LOOKS.house);
    }
  }
  // The outline is centred on 0, 0, so that each use turns about the house's own middle before it
  // is moved into place. The turn comes from houseAt with its sign already changed for a y axis
  // that points down.
  const outline = `M${round(-size / 2)} ${round(-depth / 2)}h${round(size)}v${round(depth)}h${round(-size)}Z`;
  const uses = found.map(({ middle, turn }) => {
    const [x, y] = view.at(middle);
    return `<use href="#house" transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)})"/>`;
  });
  return `<defs><path id="house" d="${outline}"/></defs><g fill="${COLORS.house}" stroke="#d2c8b6" stroke-width=".7"><path d="${yardHouses(city, view)}"/>${uses.join('')}</g>`;
}

function roads(city: City, view: View, labels: Labels): string {
  const { zoom, scale } = view;
  // Narrow streets appear only above zoom 12; wide ones show at any zoom.
  const shown = city.streets.filter((street) => view.shows(street, 60) && (street.isWide || zoom > 12));
  const pathOf = (streets: readonly Street[]) =>
    streets.flatMap((street) => stretches(street).map((points) => line(points, view))).join('');
  const narrow = pathOf(shown.filter(({ isWide }) => !isWide));
  const wide = pathOf(shown.filter(({ isWide }) => isWide));
  const far = city.highways.filter((way) => view.shows(way, 20)).map(({ points }) => line(points, view));

  if (zoom > 13) {
    for (const street of shown) {
      nameStreet(street, view, labels);
    }
  }
  // The true widths, 12 and 26 metres, are twice what halfWidth gives, by which the houses are set
  // back, so these belong together. The minimum keeps roads visible on small maps: at a scale of
  // 0.1 a narrow street would be 1.2 pixels, but gets 2 above zoom 13.
  const narrowWidth = Math.max(zoom > 13 ? 2 : 1, 12 * scale);
  const wideWidth = Math.max(zoom > 11 ? 2 : 1.1, 26 * scale);
  const farWidth = Math.max(2.2, 30 * scale);
  const edge = zoom > 13 ? 1.6 : 1;
  // Edges of all roads come before any fill, so that streets run into one another at a crossing
  // without a line between them. An edge of 1.6 shows as 0.8 pixels on each side.
  return [
    zoom > 13 ? road(narrow, narrowWidth + edge, COLORS.streetEdge) : '',
    zoom > 11 ? road(wide, wideWidth + edge, COLORS.avenueEdge) : '',
    road(far.join(''), farWidth + edge, COLORS.highwayEdge),
    road(narrow, narrowWidth, COLORS.street),
    road(wide, wideWidth, zoom > 11 ? COLORS.avenue : '#fff'),
    road(far.join(''), farWidth, COLORS.highway),
  ].join('');
}

/** A street's name stands between two crossings, again and again, so that one never looks far for it. */
function nameStreet(street: Street, view: View, labels: Labels): void {
  const { zoom } = view;
  // Wide streets are named across the narrow ones while those have no names of their own.
  const span = street.isWide && zoom < 16 ? 4 : 1;
  // At least one stretch stays free between two names. A wide street at zoom 14 has names over
  // stretches 0 to 3 and 5 to 8; a narrow one has them at 0, 3 and 6.
  const every = Math.max(span + 1, zoom > 16 ? 1 : zoom > 15 ? 2 : street.isWide ? 5 : 3);
  const look = street.isWide ? LOOKS.avenue : LOOKS.street;
  for (let start = 0; start + span < street.points.length; start += every) {
    const stretch = street.points.slice(start, start + span + 1);
    // A name never runs across a closed stretch, where no road is drawn.
    if (street.isOpen.slice(start, start + span).includes(false)) {
      continue;
    }
    if (view.shows({ box: boxOf(stretch) }, 20)) {
      labels.along(
        street.label,
        stretch.map((point) => view.at(point)),
        look,
      );
    }
  }
}

function names(city: City, view: View, parks: readonly Shape[], labels: Labels): void {
  const { zoom } = view;
  const { design } = city;
  // The wide margin lets a word that crosses a tile's edge be drawn on both tiles, each showing
  // its own part.
  const put = (text: string, spot: Spot, look: LabelLook) => {
    if (view.shows({ box: boxOf([spot]) }, 110)) {
      labels.over(text, view.at(spot), look);
    }
  };
  if (zoom < 12) {
    put(design.name, [0, 0], LOOKS.city);
  }
  if (zoom > 8 && zoom < 14) {
    for (const town of design.towns) {
      put(town.name, town.middle, LOOKS.town);
    }
  }
  if (zoom > 11 && zoom < 15) {
    for (const [name, spot] of Object.entries(design.quarters)) {
      put(name, spot, LOOKS.quarter);
    }
  }
  if (zoom > 13) {
    for (const { name, points, box } of parks) {
      // Parks under 90 pixels wide have no room for a name. The name goes halfway between the
      // first point and the one half the list further on, which needs an even number of points.
      if (name && (box.right - box.left) * view.scale > 90) {
        put(name, between(points[0] as Spot, points[points.length / 2] as Spot), LOOKS.park);
      }
    }
  }
  // The city's own name stands there while the map is small.
  for (const river of zoom < 12 ? [] : city.rivers) {
    if (river.width * view.scale < 9) {
      continue;
    }
    // About 260 pixels of river, reckoned at 200 metres from point to point and never under four
    // steps: a scale of 0.1 gives 13. Moving on by twice the step leaves an equally long gap
    // between names.
    const step = Math.max(4, Math.round(260 / view.scale / 200));
    for (let start = 0; start + step < river.points.length; start += step * 2) {
      const stretch = river.points.slice(start, start + step + 1);
      if (view.shows({ box: boxOf(stretch) }, 20)) {
        labels.along(
          river.name ?? '',
          stretch.map((point) => view.at(point)),
          LOOKS.river,
        );
      }
    }
  }
}

/** The parts of a street that one can walk in one go. */
function stretches({ points, isOpen }: Street): Spot[][] {
  // isOpen[n] speaks for the way from point n to point n + 1. Open, open, closed, open gives two
  // parts: points 0 to 2 and points 3 to 4.
  const found: Spot[][] = [];
  isOpen.forEach((open, index) => {
    const [start, end] = [points[index] as Spot, points[index + 1] as Spot];
    if (!open) {
      return;
    }
    if (index && isOpen[index - 1]) {
      found.at(-1)?.push(end);
    } else {
      found.push([start, end]);
    }
  });
  return found;
}

/**
 * Rounds to whole pixels and leaves the path open; callers that fill an area add the Z.
 */
function line(points: readonly Spot[], view: View): string {
  return `M${points.map((point) => view.at(point).map(Math.round).join(' ')).join('L')}`;
}

function road(d: string, width: number, color: string): string {
  return d
    ? `<path d="${d}" fill="none" stroke="${color}" stroke-width="${round(width)}" stroke-linecap="round" stroke-linejoin="round"/>`
    : '';
}
