/*
 * Checks mayOpen against addresses that may be opened and ones that must be refused, among them
 * schemes disguised by a space, a line break or capitals.
 */
import { mayOpen } from './browser-device';

it.each([
  ['https://cafe.ru/menu', true],
  ['vk://vk.com/cafe', true],
  ['geo:59.9,30.3', true],
  ['/pages/bread', true],
  [' javascript:steal()', false],
  ['java\nscript:steal()', false],
  ['DATA:text/html,<script>steal()</script>', false],
  ['file:///data/app/settings', false],
  ['https://', false],
])('an address such as %j may be opened: %s', (url, may) => {
  expect(mayOpen(url)).toBe(may);
});
