/*
 * Draws café interiors and a street front as layers of SVG shapes, back to front. An interior
 * starts from a named set of colours and a window view; the room function paints wall, window and
 * floor, then places furniture whose helpers draw around their own origin and know nothing of the
 * room. The window scenes are built once, when the module loads, and shared by the rooms. The
 * street front takes just one colour and returns bare content, so its caller has to supply the 800
 * by 500 frame.
 */
import { at, box, disc, oval, path, round, stroke, type Drawing } from './shapes.mts';

/** Rooms and streets, seen from the front, 800 wide and 500 high. */

interface Room {
  wall: string;
  floor: string;
  /**
   * Both colours also become part of the gradient's id in windowPane, so they need to be plain hex
   * values: spaces or brackets would break the reference to it.
   */
  sky: [above: string, below: string];
  /**
   * Tints the lamps, the counter, the chairs and one of the jar colours, which ties the room
   * together.
   */
  accent: string;
  /** What stands in the window. */
  view: 'city' | 'trees' | 'water';
}

const ROOMS: Record<string, Room> = {
  interior: {
    wall: '#e9cfb5',
    floor: '#b57f52',
    sky: ['#fbe6c8', '#f6c9a0'],
    accent: '#b54a26',
    view: 'city',
  },
  'interior-rubinshteina': {
    wall: '#e6c7ae',
    floor: '#a8754c',
    sky: ['#fde3c0', '#f3b98d'],
    accent: '#b54a26',
    view: 'city',
  },
  'interior-petrogradskaya': {
    wall: '#cbd6c7',
    floor: '#b98a5e',
    sky: ['#e3f0ee', '#bfdcd8'],
    accent: '#4f7a5c',
    view: 'trees',
  },
  'interior-novaya-gollandiya': {
    wall: '#c3d0d8',
    floor: '#a67b56',
    sky: ['#dbe7f3', '#a9c4dc'],
    accent: '#35607f',
    view: 'water',
  },
  'interior-pokrovka': {
    wall: '#eadbb9',
    floor: '#a9764a',
    sky: ['#fdf0cf', '#f3d192'],
    accent: '#c08a2b',
    view: 'trees',
  },
  'interior-patriarshie': {
    wall: '#e3c6c4',
    floor: '#9b6a4c',
    sky: ['#fbe3e0', '#eab7ae'],
    accent: '#9c4350',
    view: 'water',
  },
};

export function room(name: string): Drawing | undefined {
  // Gives false for a name that the table doesn't hold itself, inherited ones included, and the
  // check below turns that into undefined.
  const look = Object.hasOwn(ROOMS, name) && ROOMS[name];
  if (!look) {
    return undefined;
  }
  const { wall, floor, accent } = look;
  // The order is the depth. The floorboard lines are 160 apart at the front edge but 112 at the
  // wall, which makes the floor recede: the first runs from -40 to 120, the last from 760 to 680.
  // The long lamp comes after the shelf so that its glow falls on the jars.
  const content =
    box(0, 0, 800, 500, 0, wall) +
    box(0, 0, 800, 500, 0, '#ffffff10') +
    at(60, 70, windowPane(look)) +
    box(0, 386, 800, 114, 0, floor) +
    [0, 1, 2, 3, 4, 5]
      .map((i) => stroke(`M${i * 160 - 40} 500L${120 + i * 112} 386`, 2, '#00000014'))
      .join('') +
    box(0, 380, 800, 8, 0, '#ffffff55') +
    at(530, 96, shelf(accent)) +
    at(500, 270, counter(accent)) +
    [170, 300, 430].map((x) => lamp(x, accent)).join('') +
    lamp(620, accent, 60) +
    at(120, 300, table(accent)) +
    at(330, 318, table(accent)) +
    at(34, 330, plant());
  return { width: 800, height: 500, content };
}

function windowPane({ sky: [above, below], view }: Room): string {
  // The hash signs have to go, because the id is used after a hash in url(). '#fbe6c8' and
  // '#f6c9a0' give "skyfbe6c8f6c9a0".
  const id = `sky${above}${below}`.replaceAll('#', '');
  const gradient = `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient>`;
  // The clip cuts the scene to the rounded glass, since views draw past it: houses end at 236
  // while the glass ends at 230. The bars come after the scene to lie in front of it. The clip's
  // id is fixed, which suits one window per picture.
  return (
    gradient +
    box(-10, -10, 420, 250, 14, '#fffaf3') +
    `<clipPath id="pane"><rect width="400" height="230" rx="8"/></clipPath>` +
    `<g clip-path="url(#pane)">${box(0, 0, 400, 230, 0, `url(#${id})`)}${disc(300, 66, 26, '#fffbe9')}${VIEWS[view]}</g>` +
    box(196, 0, 8, 230, 0, '#fffaf3') +
    box(0, 112, 400, 7, 0, '#fffaf3')
  );
}

/**
 * Left edge and height of each house. The list stands before VIEWS because that reads it while the
 * module loads.
 */
const houses = [
  [0, 90],
  [58, 126],
  [112, 74],
  [166, 140],
  [226, 100],
  [280, 130],
  [338, 84],
];
const VIEWS = {
  city: houses
    .map(([x = 0, height = 0], i) => {
      // Two columns 24 apart and two rows 34 apart, hung from the roof. For the house at 58 with
      // height 126 the roof is at 100, and the windows start at x 68 and 92, y 114 and 148.
      const windows = [0, 1, 2, 3]
        .map((k) => box(x + 10 + (k % 2) * 24, 240 - height + (k > 1 ? 34 : 0), 12, 16, 2, '#fff2cf'))
        .join('');
      return box(x, 226 - height, 56, height + 10, 3, i % 2 ? '#d99b77' : '#c98466') + windows;
    })
    .join(''),
  trees:
    [30, 110, 205, 290, 370]
      .map(
        (x, i) =>
          box(x - 5, 150, 10, 90, 3, '#8a6a4c') + disc(x, 130 + (i % 2) * 16, 48, '#a3c58d', '#6d9c62'),
      )
      .join('') + box(0, 208, 400, 30, 0, '#8db57b'),
  water:
    box(0, 128, 400, 110, 0, '#8db4cb') +
    stroke('M20 156H90M130 176H230M270 152H340M60 200H150M250 204H370', 5, '#ffffff88') +
    path('M150 128V92L196 62L242 92V128Z', '#c97f5f') +
    box(260, 84, 90, 44, 2, '#d99b77') +
    box(186, 98, 20, 30, 10, '#fff2cf'),
};

/**
 * Hangs from the top edge of the picture at x. The length is that of the cord, and the shade, bulb
 * and glow all move down with it.
 */
function lamp(x: number, color: string, length = 40): string {
  return (
    stroke(`M${x} 0V${length}`, 3, '#4a362a') +
    path(
      `M${x - 30} ${length + 34}Q${x - 28} ${length} ${x} ${length - 2}Q${x + 28} ${length} ${x + 30} ${length + 34}Z`,
      color,
    ) +
    oval(x, length + 35, 22, 7, '#fff3c9') +
    oval(x, length + 60, 70, 46, '#fff3c926')
  );
}

function shelf(color: string): string {
  const jars = ['#f3e2c9', color, '#8fae9d', '#fff7ec', '#d99b77', '#f0c46a'];
  // A taller jar starts higher by the same amount, so its foot stays on the board at y. Heights go
  // 30, 38, 46 and begin again. The offset shifts the colours, wrapping after six, so that the two
  // rows differ.
  const row = (y: number, from: number) =>
    [0, 1, 2, 3, 4]
      .map((i) => box(10 + i * 44, y - 30 - (i % 3) * 8, 26, 30 + (i % 3) * 8, 6, jars[(i + from) % 6] ?? ''))
      .join('') + box(0, y, 230, 8, 4, '#8f623d');
  return row(56, 0) + row(128, 2);
}

/**
 * The worktop is at 0 and things on it have negative y. The machine is 34 deep below its own
 * origin, so raising it by 34 sets it exactly on the top. Placed at 500 in the room, the counter
 * ends at 800, the right edge.
 */
function counter(color: string): string {
  return (
    at(40, -34, coffeeMachine()) +
    box(140, -46, 110, 46, 8, '#ffffff99') +
    [0, 1, 2].map((i) => oval(164 + i * 31, -12, 13, 9, '#e7ae62', '#b9742c')).join('') +
    box(-6, 0, 306, 16, 6, '#8f623d') +
    box(4, 16, 296, 120, 0, color) +
    [0, 1, 2, 3, 4, 5, 6].map((i) => box(16 + i * 41, 30, 27, 92, 6, '#ffffff1f')).join('')
  );
}

function coffeeMachine(): string {
  return (
    box(0, -20, 84, 54, 8, '#f4efe9', '#c9c0b6') +
    box(10, -8, 64, 12, 4, '#4a3a31') +
    box(26, 6, 8, 12, 2, '#4a3a31') +
    box(50, 6, 8, 12, 2, '#4a3a31') +
    box(22, 20, 16, 14, 4, '#ffffff') +
    box(46, 20, 16, 14, 4, '#ffffff')
  );
}

function table(color: string): string {
  // A flip of -1 mirrors the chair, which needs its own group because at() scales both directions
  // alike. The places -6 and 156 are each 81 from the table's middle at 75, so the chairs face
  // each other evenly.
  const chair = (x: number, flip: number) =>
    at(
      x,
      0,
      `<g transform="scale(${flip} 1)">${stroke('M0 20V70H34M4 70V128M32 70V128', 7, '#6b4a33')}${box(-6, 6, 12, 50, 6, color)}</g>`,
    );
  return (
    oval(75, 130, 100, 12, '#00000018') +
    chair(-6, 1) +
    chair(156, -1) +
    box(70, 44, 10, 84, 4, '#6b4a33') +
    oval(75, 128, 30, 6, '#6b4a33') +
    box(14, 36, 122, 12, 6, '#fff7ec') +
    box(44, 20, 18, 16, 5, '#ffffff') +
    oval(96, 33, 16, 5, '#e7ae62', '#c07c34')
  );
}

function plant(): string {
  // Leaves grow upwards from 0, 0 and are then fanned out by turning. Their lengths cycle through
  // 110, 124 and 138.
  const leaves = [-64, -40, -18, 6, 28, 52].map(
    (turn, i) =>
      `<g transform="rotate(${turn})">${path(`M0 0C-18 -40 -12 ${-90 - (i % 3) * 14} 0 ${-110 - (i % 3) * 14}C12 ${-90 - (i % 3) * 14} 18 -40 0 0Z`, i % 2 ? '#6f9d6b' : '#588656')}</g>`,
  );
  // The pot is painted last to hide the point where the leaves meet, 6 below its rim.
  return at(30, 40, leaves.join('')) + path('M0 34H60L52 92H8Z', '#fff7ec', '#d9c6b2');
}

/** The café from the street, for news and tiles. */
export function facade(color: string): string {
  // Ten strips of 46 make 460, enough to span both window and door. The arc's radius is half a
  // strip, so each ends in a full half circle hanging down.
  const awning = Array.from({ length: 10 }, (_, i) =>
    path(`M${i * 46} 0H${(i + 1) * 46}V44A23 23 0 0 1 ${i * 46} 44Z`, i % 2 ? '#fff7ec' : color),
  ).join('');
  // The pale dots at the end are spread by wrapped multiples, the same on each call: number 6
  // lands at 22, 68. Their centres stay above 430, clear of the pavement at 440.
  return (
    box(0, 0, 800, 500, 0, '#cfe0e6') +
    disc(650, 90, 42, '#fff6d8') +
    box(120, 40, 560, 400, 10, '#e7c2a2') +
    [180, 330, 480, 590].map((x) => box(x, 70, 56, 76, 28, '#fff2cf')).join('') +
    box(170, 206, 250, 190, 8, '#ffe9bd') +
    box(290, 206, 8, 190, 0, '#fff7ec') +
    box(460, 206, 130, 234, 8, color) +
    box(480, 228, 90, 110, 6, '#ffe9bd') +
    disc(572, 360, 6, '#fff2cf') +
    at(170, 178, awning) +
    box(0, 440, 800, 60, 0, '#b9a896') +
    [70, 730]
      .map((x) => disc(x, 360, 56, '#93ba86', '#5e8f5f') + box(x - 26, 400, 52, 42, 6, '#8f623d'))
      .join('') +
    Array.from({ length: 26 }, (_, i) =>
      disc(round((i * 137) % 800), round((i * 83) % 430), 3 + (i % 3), '#ffffffcc'),
    ).join('')
  );
}
