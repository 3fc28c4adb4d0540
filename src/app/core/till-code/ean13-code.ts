// The one-code file has only a default export, which the build and the tests hand over differently.
import { EAN13 } from 'jsbarcode/bin/barcodes/EAN_UPC/index.js';

import { svgImage } from './svg-image';

const BAR_WIDTH = 3;
const BAR_HEIGHT = 100;
const FONT_SIZE = 24;
/** Empty modules beside the bars, without which scanners don't find them; the first digit stands in the left ones. */
const LEFT_MARGIN = 11;
const RIGHT_MARGIN = 7;
/** Longer bars at both ends and in the middle. */
const GUARDS = /^(?:[0-2]|4[5-9]|9[2-4])$/;

/** Markup of a barcode with its digits beneath; fails for anything but a valid EAN-13 number. */
export function ean13Image(code: string): string {
  const barcode = new EAN13(code, { flat: true });
  if (!barcode.valid()) {
    throw new Error(`"${code}" is not a valid input for EAN13`);
  }
  const { data, text } = barcode.encode();
  const width = (LEFT_MARGIN + data.length + RIGHT_MARGIN) * BAR_WIDTH;
  const height = BAR_HEIGHT + FONT_SIZE;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path fill="#fff" d="M0 0h${width}v${height}H0z"/><path d="${bars(data)}"/><text x="${digitPlaces()}" y="${height - 3}" text-anchor="middle" font-family="monospace" font-size="${FONT_SIZE}">${text}</text></svg>`;
  return svgImage(svg, { width, height, alt: `Штрихкод ${text}` });
}

function bars(modules: string): string {
  return [...modules]
    .map((module, index) => {
      const height = BAR_HEIGHT + (GUARDS.test(String(index)) ? FONT_SIZE / 2 : 0);
      const left = (LEFT_MARGIN + index) * BAR_WIDTH;
      return module === '1' ? `M${left} 0h${BAR_WIDTH}v${height}h-${BAR_WIDTH}z` : '';
    })
    .join('');
}

/** Middle of each digit: one before the bars, then six under either half, seven modules each. */
function digitPlaces(): string {
  const under = (half: number) => Array.from({ length: 6 }, (_, digit) => half + 7 * digit + 3.5);
  return [-5, ...under(3), ...under(50)].map((module) => (LEFT_MARGIN + module) * BAR_WIDTH).join(' ');
}
