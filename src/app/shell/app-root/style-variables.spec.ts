/*
 * Pins down the colour rules behind the app's style with fixed examples: mixing in white, choosing
 * letters for a ground, and the CSS variables written from a brand's style. The variables are
 * checked as text, by searching the finished CSS.
 */
import { defaults } from '../../core/style/style.state';
import { lettersOn } from './letters-on';
import { mix } from './mix';
import { styleVariables } from './style-variables';

// A share of 0 just normalises the notation. For black, 255 * 0.02 = 5.1 rounds to 5, written as
// 05.
it.each([
  ['#ABC', 0, '#aabbcc'],
  ['#000000', 0.02, '#050505'],
  ['#b54a26', 0, '#b54a26'],
])('%s with %s of white is %s', (color, share, mixed) => {
  expect(mix(color, '#fff', share)).toBe(mixed);
});

// The usual colour stays where its contrast reaches 3. On #ff7a00 it has only about 2, so the
// brand's own #fff8f0 steps in.
it.each([
  [undefined, undefined],
  ['#ffffff', undefined],
  ['#f7e3dc', undefined],
  ['#b54a26', '#fff8f0'],
  ['#ff7a00', '#fff8f0'],
  ['#fff8f0', undefined],
])('on %s, prices in #b54a26 become %s', (ground, letters) => {
  expect(lettersOn(ground, '#fff8f0', ['#b54a26'])).toBe(letters);
});

// No usual colours are passed, so some letters are always picked; white on white has contrast 1,
// below the limit of 1.7, which leaves black.
it.each([
  ['#b54a26', '#fff'],
  ['#ff7a00', '#fff'],
  ['#ffffff', '#000'],
])('on %s, white letters are %s', (ground, letters) => {
  expect(lettersOn(ground, '#fff')).toBe(letters);
});

// As the light grounds get darker, danger is replaced first, then muted, then text. Letters named
// in the custom style stay on the dark ground, but nearly white ones on white give way to black.
it.each([
  ['#ffffff', '', []],
  ['#f0e0d0', '', ['danger: #000']],
  ['#bbbbbb', '', ['muted: #000', 'danger: #000']],
  ['#888888', '', ['text: #000', 'muted: #000', 'danger: #000']],
  ['#1d2b4d', '', ['text: #fff', 'muted: #fff', 'danger: #fff']],
  ['#1d2b4d', '.element ion-app { --c-text: #8fa0c8; }', []],
  ['#ffffff', '.element ion-app { --c-text: #f4f8ff; }', ['text: #000', 'muted: #000', 'danger: #000']],
])(
  'on menu blocks in %s with the style "%s" other letters are %j',
  (menuBlockBackgroundColor, customCss, others) => {
    const css = styleVariables({
      ...defaults,
      elementBackgroundColor: '#b54a26',
      menuBlockBackgroundColor,
      catalogButtonPriceBackgroundColor: '#ffffff',
      customCss,
    });
    // A variable that isn't written gives no match, so an empty list means the usual letters stay.
    // matchAll throws without the g flag.
    const letters = css.matchAll(/--app-menu-block-(text|muted|danger)-color: (.+);/g);
    expect([...letters].map(([, name, color]) => `${name}: ${color}`)).toEqual(others);
  },
);

it('leaves out what the style does not name, so that the start page decides', () => {
  const css = styleVariables({
    ...defaults,
    elementTextColor: '',
    navBackgroundColor: '#123456',
    bottomMenu: { icon_size: '20px' },
    backgroundImage: '/a.png',
  });
  // An emptied text colour still gets a fallback, unlike the next-step colour, which is left out.
  expect(css).toContain('--app-element-text-color: #FFF;');
  expect(css).toContain('--app-next-button-color: #123456;');
  expect(css).not.toContain('--app-next-step-color');
  expect(css).toContain('--app-bottommenu-icon-size: 22px;');
  expect(css).toContain('--app-mainpage-bg-img: url("/a.png");');
  expect(css).not.toContain('--app-bottommenu-text-size');
  // Catches an unset value that was pasted into the CSS as a word.
  expect(css).not.toContain('undefined');
});
