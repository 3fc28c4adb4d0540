/**
 * The colour with a share of white in it, as six-digit hex; alpha digits can then be appended.
 * Takes every notation that CSS knows. See-through colours look as they do on white.
 */
export function mixWithWhite(color: string, share: number): string {
  if (!color) {
    return '';
  }
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(color);
  const long = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(color);
  const digits = short?.slice(1).map((digit) => digit + digit) ?? long?.slice(1);
  const channels = digits?.map((pair) => parseInt(pair, 16)) ?? paint(color);
  const mixed = channels.map((value) =>
    Math.round(value + (255 - value) * share)
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${mixed.join('')}`;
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
