import DOMPurify from 'dompurify';

// Frames are for players of other sites; nothing else has to be embedded.
DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  if (element.nodeName === 'IFRAME' && !/^https:/i.test(element.getAttribute('src') ?? '')) {
    element.remove();
  }
});

/** Markup of the backend without anything that runs; its styles, frames and classes stay. */
export function sanitizeMarkup(html: string): string {
  return DOMPurify.sanitize(html, {
    FORCE_BODY: true,
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
  });
}
