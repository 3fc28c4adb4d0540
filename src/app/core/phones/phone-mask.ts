import type { MaskitoElementPredicate, MaskitoOptions, MaskitoPreprocessor } from '@maskito/core';
import { maskitoAddOnFocusPlugin, maskitoRemoveOnBlurPlugin } from '@maskito/kit';
import type { InputMask } from './phone-format';

/** Options for `[maskito]` on a phone field; without a format it takes digits, "+" and blanks. */
export function phoneMask(mask: InputMask, isRussia = false): MaskitoOptions {
  if (!mask.length) {
    return { mask: /^[\d+ ]*$/ };
  }
  const firstSlot = mask.findIndex((place) => place instanceof RegExp);
  if (firstSlot < 0) {
    return openNumber(mask.join(''));
  }
  const prefix = mask.slice(0, firstSlot).join('');
  const hasTrunkPrefix = mask[1] === '7';
  return {
    mask,
    preprocessors: [
      ...(hasTrunkPrefix ? [readTrunkPrefix, dropSecondCode] : []),
      startAnewWithWhole(mask),
      ...(hasTrunkPrefix ? [refuseSecondCode(prefix, isRussia ? /^[78]/ : /^8/)] : []),
    ],
    plugins: [maskitoAddOnFocusPlugin(prefix), maskitoRemoveOnBlurPlugin(prefix)],
  };
}

/** A calling code, which stays, and any digits behind it. */
function openNumber(prefix: string): MaskitoOptions {
  const code = digitsOf(prefix);
  // Anything longer has brought its calling code. Countries with a long one have few numbers.
  const longestNational = code.length > 2 ? 9 : 10;
  return {
    mask: /^[\d\s()+-]*$/,
    postprocessors: [
      ({ value, selection }, before) => {
        const isBegun = value.startsWith(prefix);
        if (!isBegun && value.startsWith('+') && before.value.startsWith(prefix)) {
          return before;
        }
        // What is pasted with a plus replaces all before it.
        const typed = value.slice(Math.max(value.lastIndexOf('+'), isBegun ? prefix.length : 0));
        const digits = digitsOf(typed);
        const isWhole = typed.startsWith('+') || digits.length > longestNational;
        const national = isWhole && digits.startsWith(code) ? digits.slice(code.length) : digits;
        const shown = value && prefix + national;
        return { value: shown, selection: shown === value ? selection : [shown.length, shown.length] };
      },
    ],
    plugins: [maskitoAddOnFocusPlugin(prefix), maskitoRemoveOnBlurPlugin(prefix)],
  };
}

/** Many buyers begin with 8, and phones suggest "8 999 …": where +7 is the code, it means the same. */
const readTrunkPrefix: MaskitoPreprocessor = ({ elementState, data }) => ({
  elementState: {
    ...elementState,
    value: isWhole(elementState.value) ? to7(elementState.value) : elementState.value,
  },
  // What is pasted may begin with a blank or a word.
  data: isWhole(data) ? to7(digitsOf(data)) : elementState.value ? data : to7(data),
});

const digitsOf = (text: string) => text.replace(/\D/g, '');
const isWhole = (phone: string) => digitsOf(phone).length === 11;
const to7 = (phone: string) => phone.replace(/^8/, '7');

/**
 * In Kazakhstan a number itself goes on with 7. Only an eleventh digit shows that the first was the code once more,
 * and the rest a mobile number.
 */
const dropSecondCode: MaskitoPreprocessor = ({ elementState, data }) => {
  const { value, selection } = elementState;
  const digits = digitsOf(value + data);
  const isCodeTwice = selection[0] === value.length && /^777[047]\d{8}$/.test(digits);
  return { elementState, data: isCodeTwice ? digits.slice(1) : data };
};

/** A whole number that is pasted brings its calling code, which the field already shows. */
function startAnewWithWhole(mask: InputMask): MaskitoPreprocessor {
  const length = mask.filter((place) => place instanceof RegExp || /\d/.test(place)).length;
  return ({ elementState, data }) => ({
    elementState: digitsOf(data).length === length ? { value: '', selection: [0, 0] } : elementState,
    data,
  });
}

/**
 * After "+7 (" no Russian number goes on with 7 or 8, and no Kazakh one with 8: the buyer is typing the code
 * once more.
 */
function refuseSecondCode(prefix: string, code: RegExp): MaskitoPreprocessor {
  return ({ elementState, data }) => ({
    elementState,
    data: elementState.value === prefix && code.test(data) ? '' : data,
  });
}

/** For `[maskitoElement]`: the field inside an `ion-input`. */
export const ionInput: MaskitoElementPredicate = (element) =>
  (element as unknown as { getInputElement(): Promise<HTMLInputElement> }).getInputElement();
