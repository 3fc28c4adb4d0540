import DOMPurify from 'dompurify';
import { REFUSED_SCHEMES } from '../../platform/browser-device';

/** Links may lead to any app of the phone. */
const HARMLESS_ADDRESS = new RegExp(`^(?!${REFUSED_SCHEMES.join('|')})`, 'i');

// Frames are for players of secure sites, and for the app's own pages; nothing else has to be embedded.
DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  if (element.nodeName !== 'IFRAME') {
    return;
  }
  const src = (element.getAttribute('src') ?? '').replace(/^\/\//, 'https://');
  if (/^https:/i.test(src) || src.startsWith(`${location.origin}/`)) {
    element.setAttribute('src', src);
  } else {
    element.remove();
  }
});

/** Markup of the backend without anything that runs; its styles, frames and classes stay. */
export function sanitizeMarkup(html: string): string {
  return DOMPurify.sanitize(html, {
    FORCE_BODY: true,
    ALLOWED_URI_REGEXP: HARMLESS_ADDRESS,
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling', 'sale-point-id'],
  });
}
