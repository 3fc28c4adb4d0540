/*
 * Draws three framed corners and fills the remaining quarter, from 6 to 26 both ways, with five
 * dots set like those on a die.
 */
import { box } from './shapes.mts';

/** A code to be scanned, as a sign 52 across around 0, 0. */
export function codeSign(color: string): string {
  // The solid core sits 7 in from each side of the frame: 7 + 6 + 7 = 20.
  const corner = (x: number, y: number) =>
    box(x, y, 20, 20, 5, 'none', undefined, `stroke="${color}" stroke-width="5"`) +
    box(x + 7, y + 7, 6, 6, 1.5, color);
  const dots = [
    [6, 6],
    [20, 6],
    [13, 13],
    [6, 20],
    [20, 20],
  ];
  return (
    corner(-26, -26) +
    corner(6, -26) +
    corner(-26, 6) +
    dots.map(([x = 0, y = 0]) => box(x, y, 6, 6, 1.5, color)).join('')
  );
}
