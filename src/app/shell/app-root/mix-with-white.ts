/**
 * The colour with a share of white in it, as six-digit hex; alpha digits can then be appended.
 * Takes "#abc" and "#aabbcc"; another notation comes back unchanged.
 */
export function mixWithWhite(color: string, share: number): string {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(color);
  const long = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(color);
  const channels = short?.slice(1).map((digit) => digit + digit) ?? long?.slice(1);
  if (!channels) {
    return color;
  }
  const mixed = channels.map((channel) => {
    const value = parseInt(channel, 16);
    return Math.round(value + (255 - value) * share)
      .toString(16)
      .padStart(2, '0');
  });
  return `#${mixed.join('')}`;
}
