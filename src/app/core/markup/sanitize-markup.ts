import DOMPurify from 'dompurify';

/** Markup of the backend without anything that runs; its styles, frames and classes stay. */
export function sanitizeMarkup(html: string): string {
  return DOMPurify.sanitize(html, {
    FORCE_BODY: true,
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
  });
}
