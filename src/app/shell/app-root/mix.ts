/**
 * The colour as six-digit hex; alpha digits can then be appended. Takes every notation that CSS knows. See-through
 * colours look as they do on white.
 */
export function toHex(color: string): string {
  return mix(color, '#fff', 0);
}

/** So much of the second colour in the first, as six-digit hex. */
export function mix(color: string, other: string, share: number): string {
  if (!color) {
    return '';
  }
  const others = channels(other);
  const mixed = channels(color).map((value, i) =>
    Math.round(value + ((others[i] ?? 0) - value) * share)
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${mixed.join('')}`;
}

/** Red, green and blue. */
function channels(color: string): number[] {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(color);
  const long = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(color);
  const digits = short?.slice(1).map((digit) => digit + digit) ?? long?.slice(1);
  return digits?.map((pair) => parseInt(pair, 16)) ?? paint(color);
}

/** Red, green and blue of one dot in that colour. */
function paint(color: string): number[] {
  const context = document.createElement('canvas').getContext('2d')!;
  for (const layer of ['white', color]) {
    context.fillStyle = layer;
    context.fillRect(0, 0, 1, 1);
  }
  return [...context.getImageData(0, 0, 1, 1).data.slice(0, 3)];
}
