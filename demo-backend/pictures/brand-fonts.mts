/** Parts of the file names that brands ask for, and the free fonts that stand in. The first match counts. */
const FONTS: readonly [name: RegExp, font: string][] = [
  [/gilroy-(extra)?bold/i, 'manrope-800'],
  [/gilroy-light/i, 'manrope-300'],
  [/gilroy/i, 'manrope-500'],
  [/manrope/i, 'manrope-600'],
  [/gothapro(bol|med)|gothampro_bold|montserrat-bold/i, 'montserrat-700'],
  [/gothaprolig/i, 'montserrat-300'],
  [/montserrat-medium/i, 'montserrat-500'],
  [/gothap?m?pro|montserrat/i, 'montserrat-400'],
  [/robotoslab/i, 'roboto-slab-400'],
  [/roboto-bold/i, 'roboto-700'],
  [/roboto-medium/i, 'roboto-500'],
  [/roboto/i, 'roboto-400'],
  [/opensans-bold/i, 'open-sans-700'],
  [/opensans-semibold/i, 'open-sans-600'],
  [/opensans/i, 'open-sans-400'],
  [/ptsans-bold/i, 'pt-sans-700'],
  [/ptsans/i, 'pt-sans-400'],
  [/circe-bold/i, 'nunito-800'],
  [/circe-light/i, 'nunito-300'],
  [/circe|museosans/i, 'nunito-500'],
  [/akrobat/i, 'oswald-600'],
  [/aeonik/i, 'rubik-400'],
  [/ostravel/i, 'jost-700'],
];

/** The file of `demo-backend/fonts` for a path in the store; nothing for pictures. */
export function fontFor(path: string): string | undefined {
  const name = /([^/]+)\.(?:ttf|otf|woff)$/.exec(path)?.[1];
  return name && (FONTS.find(([pattern]) => pattern.test(name))?.[1] ?? 'montserrat-400');
}
