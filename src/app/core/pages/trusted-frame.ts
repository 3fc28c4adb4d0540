import type { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

/** An address for a frame: web pages and the app's own, but no script, which would run inside the app. */
export function trustedFrame(trust: DomSanitizer, url: string): SafeResourceUrl | undefined {
  const address = url ? readAddress(url) : undefined;
  if (!address) {
    return undefined;
  }
  const isOwn = address.protocol === location.protocol && address.host === location.host;
  return isOwn || /^https?:$/.test(address.protocol)
    ? trust.bypassSecurityTrustResourceUrl(address.href)
    : undefined;
}

function readAddress(url: string): URL | undefined {
  try {
    return new URL(url, location.href);
  } catch {
    return undefined;
  }
}
