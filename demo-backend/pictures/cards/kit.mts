import { widthOf, words } from '../lettering.mts';
import { box, path, type Drawing } from '../shapes.mts';

/** What the pictures of loyalty cards are put together from. */

let ids = 0;
const nextId = () => `c${(ids = (ids + 1) % 10_000)}`;

/** A card with round corners, its ground running from one colour to another, and whatever lies on it. */
export function panel(
  width: number,
  height: number,
  { from, to = from, radius = 48, turn = 25 }: { from: string; to?: string; radius?: number; turn?: number },
  ...layers: string[]
): Drawing {
  const [ground, clip] = [nextId(), nextId()];
  return {
    width,
    height,
    content:
      `<defs><linearGradient id="${ground}" gradientTransform="rotate(${turn})"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
      `<clipPath id="${clip}"><rect width="${width}" height="${height}" rx="${radius}"/></clipPath></defs>` +
      `<g clip-path="url(#${clip})"><rect width="${width}" height="${height}" fill="url(#${ground})"/>${layers.join('')}</g>`,
  };
}

/** Parts without a ground of their own. */
export function bare(width: number, height: number, ...layers: string[]): Drawing {
  return { width, height, content: layers.join('') };
}

/** A soft light, strongest in its middle. */
export function glow(x: number, y: number, radius: number, color: string, opacity = 1): string {
  const id = nextId();
  return (
    `<radialGradient id="${id}"><stop stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>` +
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`
  );
}

/** Darkens or tints an area from one side to the other: to the right (0), downwards (90). */
export function fade(width: number, height: number, color: string, opacity: number, turn = 90): string {
  const id = nextId();
  return (
    `<linearGradient id="${id}" gradientTransform="rotate(${turn})"><stop stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity="${opacity}"/></linearGradient>` +
    `<rect width="${width}" height="${height}" fill="url(#${id})"/>`
  );
}

export function faint(opacity: number, drawing: string): string {
  return `<g opacity="${opacity}">${drawing}</g>`;
}

/** A drawn button, its left middle at `x`, `y`. */
export function button(
  text: string,
  x: number,
  y: number,
  fill: string,
  ink: string,
  {
    height = 92,
    radius = height / 2,
    font = 'montserrat-700',
    align = 0,
  }: { height?: number; radius?: number; font?: string; align?: number } = {},
): string {
  const size = height * 0.4;
  const width = widthOf(text, size, { font }) + height * 1.1;
  const left = x - width * align;
  return (
    box(left, y - height / 2, width, height, radius, fill) +
    words(text, left + width / 2, y + size * 0.35, size, ink, { font, align: 0.5 })
  );
}

/** Hills or water along the lower edge. */
export function hills(
  width: number,
  height: number,
  top: number,
  swing: number,
  color: string,
  shift = 0,
): string {
  const step = width / 4;
  const points = Array.from({ length: 5 }, (_, i) => {
    const x = i * step;
    const y = top + swing * Math.sin(i * 1.9 + shift);
    return i ? `S${x - step / 2} ${y} ${x} ${y}` : `M0 ${y}`;
  });
  return path(`${points.join('')}V${height}H0Z`, color);
}
