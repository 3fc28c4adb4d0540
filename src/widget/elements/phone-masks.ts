import type { MaskitoOptions, MaskitoPreprocessor } from '@maskito/core';
import { maskitoPrefixPostprocessorGenerator, maskitoWithPlaceholder } from '@maskito/kit';

/** A country and its calling code. */
export interface PhoneMask {
  value: string;
  code: string;
  label: string;
}

export const PHONE_COUNTRY_MASKS: readonly PhoneMask[] = [
  { value: 'AZ', code: '+994', label: 'Азербайджан' },
  { value: 'AM', code: '+374', label: 'Армения' },
  { value: 'BY', code: '+375', label: 'Белоруссия' },
  { value: 'KZ', code: '+7', label: 'Казахстан' },
  { value: 'KG', code: '+996', label: 'Киргизия' },
  { value: 'MD', code: '+373', label: 'Молдавия' },
  { value: 'TJ', code: '+992', label: 'Таджикистан' },
  { value: 'UZ', code: '+998', label: 'Узбекистан' },
];

export const digitsOf = (text: string) => text.replace(/\D/g, '');

/** Phones suggest "8 999 …" or a whole number with its code; both mean the same as +7 999 …. */
const readWholeNumber: MaskitoPreprocessor = ({ elementState, data }) => {
  const isWhole = (text: string) => /^[78]\d{10}$/.test(digitsOf(text));
  return isWhole(data)
    ? { elementState: { value: '', selection: [0, 0] }, data: `7${digitsOf(data).slice(1)}` }
    : { elementState: { ...elementState, value: elementState.value.replace(/^8/, '7') }, data };
};

/**
 * Numbers of Kazakhstan go on with 7 after +7. Only an eleventh digit shows that the guest had typed the code
 * once more: 7 or 8, by habit. No number begins with what would be left of 701 111 22 33 and a digit too many.
 */
const dropSecondCode: MaskitoPreprocessor = ({ elementState, data }) => {
  const { value, selection } = elementState;
  const isAtEnd = selection[0] >= value.search(/\D*$/);
  const digits = digitsOf(value + (isAtEnd ? data : ''));
  if (!/^7[78](?=[3-689]|7[047])\d{10}$/.test(digits)) {
    return { elementState, data };
  }
  const typed = digitsOf(data).length;
  const kept = `+7${digits.slice(2, digits.length - typed)}`;
  return { elementState: { value: kept, selection: [kept.length, kept.length] }, data };
};

export const EMPTY_SPACED = '+7 (___) ___ - __ - __';

/** +7 (999) 123 - 45 - 67, the missing digits as "_". The options remember their field: one set for each. */
export function createSpacedMask(): MaskitoOptions {
  const placeholder = maskitoWithPlaceholder('+_ (___) ___ - __ - __');
  return {
    plugins: placeholder.plugins,
    preprocessors: [readWholeNumber, dropSecondCode, ...placeholder.preprocessors],
    postprocessors: [maskitoPrefixPostprocessorGenerator('+7'), ...placeholder.postprocessors],
    mask: [
      ...'+7 (',
      /\d/,
      /\d/,
      /\d/,
      ...') ',
      /\d/,
      /\d/,
      /\d/,
      ...' - ',
      /\d/,
      /\d/,
      ...' - ',
      /\d/,
      /\d/,
    ],
  };
}

/** +79991234567 */
export const HOMELAND_MASK: MaskitoOptions = {
  preprocessors: [readWholeNumber, dropSecondCode],
  postprocessors: [maskitoPrefixPostprocessorGenerator('+7')],
  mask: ['+', '7', ...Array<RegExp>(10).fill(/\d/)],
};

export const INTERNATIONAL_MASK: MaskitoOptions = {
  preprocessors: [dropSecondCode],
  postprocessors: [maskitoPrefixPostprocessorGenerator('+')],
  mask: ['+', ...Array<RegExp>(15).fill(/\d/)],
};
