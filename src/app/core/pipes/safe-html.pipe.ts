import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { sanitizeMarkup } from '../markup/sanitize-markup';

/** Backend markup with its styles and embedded videos. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly trust = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.trust.bypassSecurityTrustHtml(sanitizeMarkup(html ?? ''));
  }
}
