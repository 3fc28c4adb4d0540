/** The few shapes that every picture is made of: seen from above, lit from the upper left. */

/** A fill that goes from light to dark, away from the light. */
function shade(light: string, dark: string): { def: string; url: string } {
  const id = `s${light}${dark}`.replace(/[^\w]/g, '');
  return {
    def: `<radialGradient id="${id}" cx=".38" cy=".32" r=".78"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>`,
    url: `url(#${id})`,
  };
}

/** Any closed shape, filled with one colour, or shaded when two are given. */
export function path(d: string, light: string, dark?: string, more = ''): string {
  if (!dark) {
    return `<path d="${d}" fill="${light}" ${more}/>`;
  }
  const { def, url } = shade(light, dark);
  return `${def}<path d="${d}" fill="${url}" ${more}/>`;
}

export function disc(x: number, y: number, r: number, light: string, dark?: string, more = ''): string {
  return oval(x, y, r, r, light, dark, more);
}

export function oval(
  x: number,
  y: number,
  rx: number,
  ry: number,
  light: string,
  dark?: string,
  more = '',
): string {
  const fill = dark ? shade(light, dark) : undefined;
  return `${fill?.def ?? ''}<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill?.url ?? light}" ${more}/>`;
}

export function box(
  x: number,
  y: number,
  width: number,
  height: number,
  r: number,
  light: string,
  dark?: string,
  more = '',
): string {
  const fill = dark ? shade(light, dark) : undefined;
  return `${fill?.def ?? ''}<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" fill="${fill?.url ?? light}" ${more}/>`;
}

export function ring(x: number, y: number, r: number, width: number, color: string, more = ''): string {
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`;
}

/** A line with round ends. */
export function stroke(d: string, width: number, color: string, more = ''): string {
  return `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
}

/** Moves, turns and scales a drawing that was made around 0, 0. */
export function at(x: number, y: number, drawing: string, turn = 0, scale = 1): string {
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)}) scale(${round(scale)})">${drawing}</g>`;
}

/** The soft shadow of something round that lies on the table. */
export function shadow(x: number, y: number, rx: number, ry = rx): string {
  return `<radialGradient id="shadow"><stop offset=".72" stop-color="#5b3318" stop-opacity=".26"/><stop offset="1" stop-color="#5b3318" stop-opacity="0"/></radialGradient><ellipse cx="${x + rx * 0.07}" cy="${y + ry * 0.11}" rx="${rx * 1.14}" ry="${ry * 1.14}" fill="url(#shadow)"/>`;
}

/** Spreads copies evenly over a round area, each a little different, and always the same way. */
export function scatter(
  count: number,
  radius: number,
  draw: (index: number, turn: number) => string,
  start = 0,
): string {
  return Array.from({ length: count }, (_, index) => {
    const angle = start + index * 2.39996;
    const distance = radius * Math.sqrt((index + 0.5) / count);
    const turn = ((index * 137 + start * 50) % 360) - 180;
    return at(distance * Math.cos(angle), distance * Math.sin(angle), draw(index, turn), turn);
  }).join('');
}

/** Copies in a circle, all turned outwards. */
export function wreath(count: number, radius: number, draw: (index: number) => string, start = 0): string {
  return Array.from({ length: count }, (_, index) => {
    const turn = start + (index * 360) / count;
    return `<g transform="rotate(${round(turn)}) translate(${radius} 0)">${draw(index)}</g>`;
  }).join('');
}

/** A closed outline that waves around a circle: paper cases, lettuce, splashes. */
export function wavy(radius: number, waves: number, depth: number, start = 0): string {
  const points = Array.from({ length: waves * 8 }, (_, index) => {
    const angle = (index / (waves * 8)) * Math.PI * 2;
    const r = radius + depth * Math.sin(angle * waves + start);
    return `${round(r * Math.cos(angle))} ${round(r * Math.sin(angle))}`;
  });
  return `M${points.join('L')}Z`;
}

export interface Drawing {
  readonly width: number;
  readonly height: number;
  readonly content: string;
}

export function round(value: number): number {
  return Math.round(value * 100) / 100;
}
