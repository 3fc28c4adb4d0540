import { getQrUrlDeskParam, pathInApp } from './links';

it.each([
  ['ABC', '?qr-url-desk=XYZ', 'ABC'],
  [null, '?a=1&qr-url-desk=table-7=8&b=2', 'table-7'],
  [null, '?a=1', undefined],
  [null, '', undefined],
])('the table of %s and %s is %s', (route, search, desk) => {
  expect(getQrUrlDeskParam(route, search)).toBe(desk);
});

it.each([
  ['https://cafe.example/shop/cart?x=1', '/shop/cart'],
  ['https://cafe.example/?x=1#/shop/cart', '/shop/cart'],
])('%s leads to %s', (url, path) => {
  expect(pathInApp(new URL(url))).toBe(path);
});
