import purify from 'dompurify';

/** Markup from the settings without scripts and handlers; styles and frames of embedded posts stay. */
export function safeMarkup(html: string): Node {
  const markup: Node | null = purify.sanitize(html, {
    RETURN_DOM_FRAGMENT: true,
    FORCE_BODY: true,
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
  });
  return markup ?? document.createTextNode('');
}

/** The address, unless following it would run a script. */
export function safeLink(address: string): string | undefined {
  const link = document.createElement('a');
  link.href = address;
  return ['javascript:', 'data:', 'vbscript:'].includes(link.protocol) ? undefined : address;
}
