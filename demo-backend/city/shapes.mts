/** Metres east and north of a city's middle. */
export type Spot = readonly [x: number, y: number];

export interface Shape {
  readonly name?: string;
  readonly points: readonly Spot[];
  readonly box: Box;
}

export interface Box {
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
  readonly top: number;
}

export function shape(points: readonly Spot[], name?: string): Shape {
  return { name, points, box: boxOf(points) };
}

/**
 * An empty list gives a box from Infinity to -Infinity, which overlaps nothing.
 */
export function boxOf(points: readonly Spot[]): Box {
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  return { left: Math.min(...xs), right: Math.max(...xs), bottom: Math.min(...ys), top: Math.max(...ys) };
}

/**
 * The comparisons are strict, so boxes that merely touch don't count without a margin. A box of no
 * size, such as a single spot, does count when it lies inside the other.
 */
export function overlaps(one: Box, other: Box, margin = 0): boolean {
  return (
    one.left - margin < other.right &&
    one.right + margin > other.left &&
    one.bottom - margin < other.top &&
    one.top + margin > other.bottom
  );
}

export function distance([x1, y1]: Spot, [x2, y2]: Spot): number {
  return Math.hypot(x2 - x1, y2 - y1);
}

export function between([x1, y1]: Spot, [x2, y2]: Spot, part = 0.5): Spot {
  return [x1 + (x2 - x1) * part, y1 + (y2 - y1) * part];
}

/** Where on the line between two spots one comes nearest to a third: 0 at its start, 1 at its end. */
export function nearestPart([x1, y1]: Spot, [x2, y2]: Spot, [x, y]: Spot): number {
  const [dx, dy] = [x2 - x1, y2 - y1];
  // Two equal spots would divide by zero; with 1 instead, the answer is 0, the start.
  return Math.max(0, Math.min(1, ((x - x1) * dx + (y - y1) * dy) / (dx * dx + dy * dy || 1)));
}

export function contains(points: readonly Spot[], [x, y]: Spot): boolean {
  let isInside = false;
  // Counts the edges that lie to the right of the spot: an odd count means inside. at(-1) joins
  // the first corner to the last, and the check on y lets no level edge through, so y2 - y1 is
  // never 0 in the division.
  points.forEach(([x1, y1], index) => {
    const [x2, y2] = points.at(index - 1) as Spot;
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) {
      isInside = !isInside;
    }
  });
  return isInside;
}

/** A soft line through all given spots. */
export function soften(spots: readonly Spot[], isClosed = false, steps = 10): Spot[] {
  const last = spots.length - 1;
  // A closed line wraps round past its ends; an open one repeats its first and last spot there.
  const at = (index: number) =>
    (isClosed ? spots.at(index % spots.length) : spots[Math.max(0, Math.min(last, index))]) as Spot;
  const soft: Spot[] = [];
  for (let index = 0; index < (isClosed ? spots.length : last); index++) {
    const [a, b, c, d] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    // At t = 0 the blend is exactly b, so the line passes through the given spots. t never reaches
    // 1, as the next piece starts there; an open line therefore gets its last spot added at the
    // end. Three spots give 21 points when open, 30 when closed.
    for (let step = 0; step < steps; step++) {
      const t = step / steps;
      const blend = (axis: 0 | 1) =>
        0.5 *
        (2 * b[axis] +
          (c[axis] - a[axis]) * t +
          (2 * a[axis] - 5 * b[axis] + 4 * c[axis] - d[axis]) * t ** 2 +
          (3 * b[axis] - a[axis] - 3 * c[axis] + d[axis]) * t ** 3);
      soft.push([blend(0), blend(1)]);
    }
  }
  return isClosed ? soft : [...soft, at(last)];
}
