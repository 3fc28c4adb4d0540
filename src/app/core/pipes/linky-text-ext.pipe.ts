/*
 * Turns a non-empty text into HTML through linkText and has Angular insert it without sanitizing
 * it again; other values come back unchanged.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { linkText } from '../markup/link-text';
import { OutsideLinksService } from '../markup/outside-links.service';

/** Plain text whose addresses become links that open outside the app. */
@Pipe({ name: 'linkyTextExt' })
export class LinkyTextExtPipe implements PipeTransform {
  private readonly trust = inject(DomSanitizer);

  /**
   * Injecting creates the service if needed; the pipe keeps no reference to it.
   */
  constructor() {
    inject(OutsideLinksService);
  }

  transform<T>(text: T): T | SafeHtml {
    return typeof text === 'string' && text ? this.trust.bypassSecurityTrustHtml(linkText(text)) : text;
  }
}
