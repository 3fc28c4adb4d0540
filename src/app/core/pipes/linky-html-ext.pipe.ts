/*
 * Sanitizes a text of markup, marks its links and has Angular insert the result without sanitizing
 * it again; other values pass unchanged.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { OUTSIDE_LINK, OutsideLinksService } from '../markup/outside-links.service';
import { sanitizeMarkup } from '../markup/sanitize-markup';

/** Backend markup whose links open outside the app. */
@Pipe({ name: 'linkyHtmlExt' })
export class LinkyHtmlExtPipe implements PipeTransform {
  private readonly trust = inject(DomSanitizer);

  constructor() {
    inject(OutsideLinksService);
  }

  transform<T>(html: T): T | SafeHtml {
    if (typeof html !== 'string' || !html) {
      return html;
    }
    // The lookahead wants a space or a closing bracket after the name, so a and area get the mark
    // but abbr and article don't.
    const marked = sanitizeMarkup(html).replace(/<a(rea)?(?=[\s>])/gi, `$& ${OUTSIDE_LINK}`);
    return this.trust.bypassSecurityTrustHtml(marked);
  }
}
