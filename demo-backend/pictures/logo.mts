import type { Identity } from '../data/brand-table.mts';
import { widthOf, words } from './lettering.mts';
import { mark } from './marks.mts';
import { at, type Drawing } from './shapes.mts';

interface LogoColors {
  ink: string;
  /** What shows through the emblem. */
  ground: string;
  /** The emblem's own colour. */
  emblem?: string;
}

/** The emblem and the name beside it, `size` high, from the left middle. */
export function logo(brand: Identity, x: number, y: number, size: number, colors: LogoColors): string {
  const { text, letters, options } = lettering(brand, size);
  return (
    at(x + size / 2, y, mark(brand.logo.mark, colors.emblem ?? colors.ink, colors.ground), 0, size / 104) +
    words(text, x + size * 1.18, y + letters * 0.35, letters, colors.ink, options)
  );
}

export function logoWidth(brand: Identity, size: number): number {
  const { text, letters, options } = lettering(brand, size);
  return size * 1.18 + widthOf(text, letters, options);
}

/** The emblem above the name, around a middle. */
export function stackedLogo(brand: Identity, x: number, y: number, size: number, colors: LogoColors): string {
  const { text, letters, options } = lettering(brand, size * 0.62);
  return (
    at(
      x,
      y - size * 0.24,
      mark(brand.logo.mark, colors.emblem ?? colors.ink, colors.ground),
      0,
      (size * 0.66) / 104,
    ) + words(text, x, y + size * 0.5, letters, colors.ink, { ...options, align: 0.5 })
  );
}

/** A picture of nothing but the logo. */
export function logoPicture(brand: Identity, colors: LogoColors, height = 100): Drawing {
  const pad = height * 0.04;
  return {
    width: Math.ceil(logoWidth(brand, height * 0.92) + pad * 3),
    height,
    content: logo(brand, pad, height / 2, height * 0.92, colors),
  };
}

/** Fonts differ in how much of their height the letters fill. */
const TALL_FONTS: Record<string, number> = {
  'bebas-neue-400': 1.25,
  'staatliches-400': 1.2,
  'grand-hotel-400': 1.3,
  'caveat-700': 1.3,
  'poiret-one-400': 1.15,
  'cormorant-600': 1.2,
  'marck-script-400': 1.2,
  'unbounded-700': 0.8,
  'dela-gothic-one-400': 0.84,
  'montserrat-300': 0.84,
};

function lettering({ name, logo: { text = name, font, spacing = 0 } }: Identity, size: number) {
  return { text, letters: size * 0.62 * (TALL_FONTS[font] ?? 1), options: { font, spacing } };
}
