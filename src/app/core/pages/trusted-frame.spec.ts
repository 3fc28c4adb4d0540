/*
 * Checks which addresses trustedFrame lets into a frame, and that relative ones come out absolute.
 */
import type { DomSanitizer } from '@angular/platform-browser';
import { trustedFrame } from './trusted-frame';

/**
 * Hands the address back unwrapped, so that toBe can compare plain strings.
 */
const trust = { bypassSecurityTrustResourceUrl: (url: string) => url } as unknown as DomSanitizer;

it.each([
  ['https://cafe.ru/menu', 'https://cafe.ru/menu'],
  ['/pages/table-booking', `${location.origin}/pages/table-booking`],
  ['javascript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['https://', undefined],
  ['', undefined],
])('shows %s in a frame as %s', (url, shown) => {
  expect(trustedFrame(trust, url)).toBe(shown);
});
