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
const EMPTY = { value: '', selection: [0, 0] } as const;

/** Cut to the length of a Russian number, one of another country would be a stranger's. */
const isForeign = (text: string) => /^[^78]\d{10}/.test(digitsOf(text));

/** A whole number takes the place of all that stands there. "8 999 …" and "999 …" mean the same as +7 999 …. */
const readRussianNumber: MaskitoPreprocessor = ({ elementState, data }) => {
  const [, number] = /^[78]?(\d{10})$/.exec(digitsOf(data)) ?? [];
  if (number || isForeign(elementState.value)) {
    return { elementState: EMPTY, data: number ? `7${number}` : data };
  }
  const value = elementState.value.replace(/^[^\d+]*8/, '7');
  return { elementState: { ...elementState, value }, data: isForeign(data) ? '' : data };
};

/** A whole number brings its calling code; phones suggest "8 701 …" for +7 701 …. */
const readForeignNumber: MaskitoPreprocessor = ({ elementState, data }) => {
  const to7 = (text: string) => text.replace(/^[^\d+]*8(?=\D*[3-9](?:\D*\d){9}\D*$)/, '7');
  const isWhole = /\+\d/.test(data) || digitsOf(data).length > 10;
  return {
    elementState: isWhole ? EMPTY : { ...elementState, value: to7(elementState.value) },
    data: to7(data),
  };
};

/**
 * Numbers of Kazakhstan go on with 7 after +7. Only an eleventh digit shows that the guest had typed the code
 * once more, at the end or on the code itself: 7 or 8, by habit. No number begins with what would be left of
 * 701 111 22 33 and a digit too many.
 */
const dropSecondCode: MaskitoPreprocessor = ({ elementState, data }) => {
  const { value, selection } = elementState;
  const [from, to] = selection;
  const digits = digitsOf(value.slice(0, from) + data + value.slice(to));
  const isInside = from > 2 && /\d/.test(value.slice(to));
  if (isInside || !/^7[78](?=[3-689]|7[047])\d{10}$/.test(digits)) {
    return { elementState, data };
  }
  const end = digits.length - digitsOf(data).length;
  const kept = `+7${digits.slice(2, end)}`;
  return { elementState: { value: kept, selection: [kept.length, kept.length] }, data: digits.slice(end) };
};

/** Nothing that is put before the end of a number pushes out its last digit. The code stays, also when selected. */
function keepLastDigit(length: number, code = ''): MaskitoPreprocessor {
  return ({ elementState, data }) => {
    const { value, selection } = elementState;
    const [from, to] = selection.map((place) => Math.max(place, code.length));
    const after = digitsOf(value.slice(to));
    const isTooLong = digitsOf(value.slice(0, from) + data + after).length > length;
    return { elementState, data: after && isTooLong ? '' : data };
  };
}

/** The same for what a keyboard composes, which is only known once it stands there, before the caret. */
function dropExcess(length: number): MaskitoPreprocessor {
  return ({ elementState, data }, action) => {
    const { value, selection } = elementState;
    const [before, after] = [value.slice(0, selection[1]), value.slice(selection[1])];
    const excess = digitsOf(value).length - length;
    if (action !== 'validation' || excess <= 0 || !digitsOf(after)) {
      return { elementState, data };
    }
    const kept = digitsOf(before).slice(0, -excess);
    return { elementState: { value: kept + after, selection: [kept.length, kept.length] }, data };
  };
}

export const EMPTY_SPACED = '+7 (___) ___ - __ - __';

/** +7 (999) 123 - 45 - 67, the missing digits as "_". The options remember their field: one set for each. */
export function createSpacedMask(): MaskitoOptions {
  const placeholder = maskitoWithPlaceholder('+_ (___) ___ - __ - __');
  return {
    plugins: placeholder.plugins,
    preprocessors: [
      dropExcess(11),
      readRussianNumber,
      dropSecondCode,
      keepLastDigit(11, '+7'),
      ...placeholder.preprocessors,
    ],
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
  preprocessors: [dropExcess(11), readRussianNumber, dropSecondCode, keepLastDigit(11, '+7')],
  postprocessors: [maskitoPrefixPostprocessorGenerator('+7')],
  mask: ['+', '7', ...Array<RegExp>(10).fill(/\d/)],
};

export const INTERNATIONAL_MASK: MaskitoOptions = {
  preprocessors: [dropExcess(15), readForeignNumber, dropSecondCode, keepLastDigit(15)],
  postprocessors: [maskitoPrefixPostprocessorGenerator('+')],
  mask: ['+', ...Array<RegExp>(15).fill(/\d/)],
};
