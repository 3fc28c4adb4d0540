import { renderSVG } from 'uqr';

import { svgImage } from './svg-image';

const SIZE = 192;

/** Markup of a QR code that a scanner reads even when a third of it is hidden. */
export function qrCodeImage(text: string): string {
  const svg = renderSVG(text, { ecc: 'H', border: 2 });
  return svgImage(svg, { width: SIZE, height: SIZE, alt: 'QR-код' });
}
