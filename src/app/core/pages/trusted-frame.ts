import type { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

/** An address for a frame; only web pages, as a script address would run inside the app. */
export function trustedFrame(trust: DomSanitizer, url: string): SafeResourceUrl | undefined {
  return /^https?:\/\//i.test(url) ? trust.bypassSecurityTrustResourceUrl(url) : undefined;
}
