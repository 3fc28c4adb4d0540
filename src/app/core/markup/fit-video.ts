/**
 * The player out of a backend's embedding code, as wide as the screen, its height by the picture's ratio
 * (width by height). Only pages that came safely, and the app's own, may play.
 */
export function fitVideo(markup: string, width: number, ratio: number | null | undefined): string {
  const given = new DOMParser().parseFromString(markup, 'text/html').querySelector('iframe');
  const src = (given?.getAttribute('src') ?? '').replace(/^\/\//, 'https://');
  if (!given || !(/^https:\/\//i.test(src) || src.startsWith(`${location.origin}/`))) {
    return '';
  }
  const player = document.createElement('iframe');
  player.src = src;
  player.title = given.title || 'Видео';
  player.allow = given.allow;
  player.allowFullscreen = given.hasAttribute('allowfullscreen');
  player.width = String(width);
  player.height = String(Math.round(width / (Number(ratio) || 1)));
  player.style.border = '0';
  return player.outerHTML;
}
