import { letters } from '../pictures/lettering.mts';
import { round } from '../pictures/shapes.mts';
import { between, distance, type Spot } from './shapes.mts';

export interface LabelLook {
  readonly size: number;
  readonly color: string;
  readonly isBold?: boolean;
  /** Pixels between the letters. */
  readonly spacing?: number;
}

/** Outlines are drawn so much larger: their points lie on a coarse grid. */
const FINE = 10;

/** Writes words over a picture of the map; each letter's outline is sent once. */
export class Labels {
  private readonly outlines = new Map<string, string>();
  private readonly groups = new Map<string, string[]>();

  /** Along a line, in its middle; left out where the line is too short for it. */
  along(text: string, way: readonly Spot[], look: LabelLook): void {
    const word = this.measure(text, look);
    const parts = way.slice(1).map((end, index) => distance(way[index] as Spot, end));
    const length = parts.reduce((sum, part) => sum + part, 0);
    if (word.width > length * 0.94) {
      return;
    }
    const isBackwards = (way.at(-1)?.[0] ?? 0) < (way[0]?.[0] ?? 0);
    const line = isBackwards ? [...way].reverse() : way;
    const at = walker(line);
    let place = (length - word.width) / 2;
    for (const letter of word.letters) {
      const [x, y] = at(place + letter.advance / 2);
      const [x1, y1] = at(place);
      const [x2, y2] = at(place + letter.advance);
      const angle = Math.atan2(y2 - y1, x2 - x1);
      // Down from the middle of the road to the line that the letter stands on.
      const drop = look.size * 0.35;
      const left = x - (Math.cos(angle) * letter.advance) / 2 - Math.sin(angle) * drop;
      const top = y - (Math.sin(angle) * letter.advance) / 2 + Math.cos(angle) * drop;
      this.put(letter.key, look, left, top, (angle * 180) / Math.PI);
      place += letter.advance + (look.spacing ?? 0);
    }
  }

  /** Straight, around a spot. */
  over(text: string, [x, y]: Spot, look: LabelLook): void {
    const word = this.measure(text, look);
    let left = x - word.width / 2;
    for (const { key, advance } of word.letters) {
      this.put(key, look, left, y + look.size * 0.35, 0);
      left += advance + (look.spacing ?? 0);
    }
  }

  toString(): string {
    const outlines = [...this.outlines].map(([key, d]) => `<path id="${key}" d="${d}"/>`).join('');
    const groups = [...this.groups].map(
      ([color, uses]) =>
        `<g fill="${color}" stroke="#fff" stroke-opacity=".85" stroke-width="${3 * FINE}" stroke-linejoin="round" paint-order="stroke">${uses.join('')}</g>`,
    );
    return `<defs>${outlines}</defs>${groups.join('')}`;
  }

  private measure(text: string, { size, isBold, spacing = 0 }: LabelLook) {
    const font = isBold ? 'montserrat-700' : 'montserrat-500';
    const found = letters(text, size * FINE, font).map(({ outline, advance }, index) => {
      const key = `l${text.charCodeAt(index)}-${size * FINE}${isBold ? 'b' : ''}`;
      if (outline) {
        this.outlines.set(key, outline);
      }
      return { key, advance: advance / FINE };
    });
    const width = found.reduce((sum, { advance }) => sum + advance + spacing, -spacing);
    return { letters: found, width };
  }

  private put(key: string, { color }: LabelLook, x: number, y: number, turn: number): void {
    if (!this.outlines.has(key)) {
      return;
    }
    const turned = turn ? `rotate(${round(turn)})` : '';
    const uses = this.groups.get(color) ?? [];
    uses.push(
      `<use href="#${key}" transform="translate(${round(x)} ${round(y)})${turned}scale(${1 / FINE})"/>`,
    );
    this.groups.set(color, uses);
  }
}

/** Gives the spot that lies so far along a line. */
function walker(way: readonly Spot[]): (length: number) => Spot {
  return (length) => {
    let left = length;
    for (let index = 1; index < way.length; index++) {
      const [start, end] = [way[index - 1] as Spot, way[index] as Spot];
      const part = distance(start, end);
      if (left <= part || index === way.length - 1) {
        return between(start, end, left / (part || 1));
      }
      left -= part;
    }
    return way[0] as Spot;
  };
}
