/** Most particular first: almost every browser also calls itself Chrome and Safari. */
const BROWSERS: readonly (readonly [name: string, version: RegExp])[] = [
  ['Yandex', /YaBrowser\/([\d.]+)/],
  ['Edge', /Edg(?:A|iOS)?\/([\d.]+)/],
  ['Opera', /OPR\/([\d.]+)/],
  ['Samsung Internet', /SamsungBrowser\/([\d.]+)/],
  ['Firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['Safari', /Version\/([\d.]+).*Safari/],
  // An app's web view on iOS names only its engine.
  ['Safari', /AppleWebKit\/([\d.]+)/],
];

/** Name and version of the browser or web view behind a user agent text; empty when unknown. */
export function browserOf(userAgent: string): { name: string; version: string } {
  for (const [name, pattern] of BROWSERS) {
    const version = pattern.exec(userAgent)?.[1];
    if (version) {
      return { name, version };
    }
  }
  return { name: '', version: '' };
}
