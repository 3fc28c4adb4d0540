/*
 * Escapes the links and the text between them piece by piece, and turns line feeds into breaks
 * only at the end, so that the new tags aren't escaped themselves.
 */
import { escapeMarkup } from './escape-markup';
import { OUTSIDE_LINK } from './outside-links.service';

/**
 * The last character can't be a dot, comma or bracket, so the full stop of a sentence stays
 * outside the link.
 */
const LINK = /((?:ftp|https?):\/\/|www\.|(?:mailto:)?[A-Z0-9._%+-]+@)\S*[^\s.;,(){}<>"”’]/gi;

/** Markup that shows a plain text as it was typed, with its web and e-mail addresses as links. */
export function linkText(text: string): string {
  let markup = '';
  let end = 0;
  for (const { 0: link, 1: start = '', index } of text.matchAll(LINK)) {
    const address = escapeMarkup(withScheme(link, start));
    const words = escapeMarkup(link.replace(/^mailto:/i, ''));
    markup += `${escapeMarkup(text.slice(end, index))}<a ${OUTSIDE_LINK} href="${address}">${words}</a>`;
    end = index + link.length;
  }
  return (markup + escapeMarkup(text.slice(end))).replace(/\r/g, '').replace(/\n/g, '<br/>');
}

function withScheme(link: string, start: string): string {
  if (/^www\./i.test(start)) {
    return `http://${link}`;
  }
  return start.endsWith('@') && !/^mailto:/i.test(start) ? `mailto:${link}` : link;
}
