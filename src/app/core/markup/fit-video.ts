import { sanitizeMarkup } from './sanitize-markup';

/**
 * The player out of a backend's embedding code, as wide as the screen, its height by the picture's ratio
 * (width by height).
 */
export function fitVideo(markup: string, width: number, ratio: number | null | undefined): string {
  const page = new DOMParser().parseFromString(sanitizeMarkup(markup), 'text/html');
  const player = page.querySelector('iframe');
  if (!player) {
    return '';
  }
  player.width = String(width);
  player.height = String(Math.round(width / (Number(ratio) || 1)));
  player.style.border = '0';
  return player.outerHTML;
}
