import {
  type MaskitoElementPredicate,
  type MaskitoOptions,
  type MaskitoPreprocessor,
  maskitoTransform,
} from '@maskito/core';
import { maskitoAddOnFocusPlugin, maskitoRemoveOnBlurPlugin } from '@maskito/kit';
import type { InputMask } from './phone-format';

type ElementState = ReturnType<MaskitoPreprocessor>['elementState'];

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
  const code = digitsOf(prefix);
  const slots = mask.filter((place) => place instanceof RegExp).length;
  const habit = code === '7' ? (isRussia ? HABITS.russia : HABITS.kazakhstan) : HABITS[code];
  return {
    mask,
    preprocessors: [
      findPlace(prefix),
      ...(code === '7' ? [readTrunkPrefix] : []),
      readNumber(prefix, slots, habit),
    ],
    plugins: [maskitoAddOnFocusPlugin(prefix), maskitoRemoveOnBlurPlugin(prefix)],
  };
}

/** A stored number in full: in the mask if that keeps every digit, else until the first key as "+" and its digits. */
export function showPhone(digits: string, mask: MaskitoOptions): string {
  const masked = digits && maskitoTransform(`+${digits}`, mask);
  return digitsOf(masked) === digits ? masked : `+${digits}`;
}

/** A calling code, which stays, and any digits behind it. */
function openNumber(prefix: string): MaskitoOptions {
  const code = digitsOf(prefix);
  // Anything longer has brought its calling code. Countries with a long one have few numbers.
  const longestNational = code.length > 2 ? 9 : 10;
  return {
    mask: /^[\d\s()+-]*$/,
    preprocessors: [findPlace(prefix), typeBehind(prefix)],
    postprocessors: [
      ({ value, selection }, before) => {
        const isBegun = value.startsWith(prefix);
        if (!isBegun && value.startsWith('+') && before.value.startsWith(prefix)) {
          // Deleted, alone or with digits behind it: the code stays, and the next digit follows it.
          const rest = before.value.slice(Math.max(before.selection[1], prefix.length));
          return { ...atEnd(prefix), value: prefix + rest };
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

export const digitsOf = (text: string) => text.replace(/\D/g, '');
const atEnd = (value: string): ElementState => ({ value, selection: [value.length, value.length] });
const EMPTY = atEnd('');

/** A number that stands there in another form makes way for the first key. A tap on the code means to go on at the end. */
const findPlace =
  (prefix: string): MaskitoPreprocessor =>
  ({ elementState, data }, action) => {
    const { value, selection } = elementState;
    if (action === 'validation') {
      return { elementState, data };
    }
    if (!value.startsWith(prefix)) {
      return { elementState: EMPTY, data };
    }
    const isOnCode = action === 'insert' && selection[0] === selection[1] && selection[1] < prefix.length;
    return { elementState: isOnCode ? atEnd(value) : elementState, data };
  };

/** What is typed over a selection leaves the code alone: a double tap selects all but the plus. */
const typeBehind =
  (prefix: string): MaskitoPreprocessor =>
  ({ elementState, data }, action) => {
    const { value, selection } = elementState;
    if (action !== 'insert' || !value) {
      return { elementState, data };
    }
    const [from, to] = selection.map((place) => Math.max(place, prefix.length)) as [number, number];
    return { elementState: { value, selection: [from, to] }, data };
  };

/**
 * What guests type out of habit after the calling code, which stands there already: the code once more, or what
 * comes before a number within the country. Numbers of Kazakhstan themselves go on with 7, so only an eleventh digit
 * shows that the first was the code, and the rest a mobile number.
 */
const HABITS: Record<string, RegExp> = {
  russia: /^[78]$|^[78](?=(?:9\d|7[047])\d{8}$)/,
  kazakhstan: /^8$|^[78](?=(?:9\d|7[047])\d{8}$)/,
  // Belarus: 8 029 123-45-67
  375: /^(?:[08]|375)$|^80(?=\d{9}$)/,
};

/** Phones fill in "8 999 …": where +7 is the code, it means the same. */
const readTrunkPrefix: MaskitoPreprocessor = ({ elementState, data }) => {
  const to7 = (text: string) => (digitsOf(text).length === 11 ? text.replace(/^\D*8/, '7') : text);
  return { elementState: { ...elementState, value: to7(elementState.value) }, data: to7(data) };
};

/**
 * Puts what is typed at the end, or pasted as a whole number, behind the calling code, which it may bring itself.
 * Before the end, nothing may push out the last digit.
 */
function readNumber(prefix: string, slots: number, habit = /^$/): MaskitoPreprocessor {
  const code = digitsOf(prefix);
  const hasCode = (text: string) => text.includes('+') || digitsOf(text).length >= code.length + slots;
  /** What follows the code. Nothing of another country's number: cut to this one's length it would be a stranger's. */
  const nationalOf = (text: string): string | undefined => {
    const digits = digitsOf(text);
    if (hasCode(text)) {
      return digits.startsWith(code) ? digits.slice(code.length) : undefined;
    }
    const number = digits.replace(habit, '');
    return number.length > slots ? undefined : number;
  };

  /** What a keyboard composes or a phone suggests is only known once it stands there, before the caret. */
  const readField = (state: ElementState): ElementState => {
    const { value, selection } = state;
    const start = Math.max(value.lastIndexOf('+'), 0);
    if (start || !value.startsWith(prefix)) {
      const number = nationalOf(value.slice(start)) ?? '';
      return number && number.length <= slots ? atEnd(prefix + number) : EMPTY;
    }
    const before = digitsOf(value.slice(prefix.length, selection[1]));
    const after = digitsOf(value.slice(selection[1]));
    const kept = after ? before.slice(0, slots - after.length) : before.replace(habit, '');
    return kept === before ? state : { ...atEnd(prefix + kept), value: prefix + kept + after };
  };

  return ({ elementState, data }, action) => {
    const { value, selection } = elementState;
    const digits = digitsOf(data);
    if (!digits) {
      return { elementState: action === 'validation' ? readField(elementState) : elementState, data };
    }
    const before = digitsOf(value.slice(prefix.length, selection[0]));
    const after = digitsOf(value.slice(Math.max(prefix.length, selection[1])));
    const number = nationalOf(data);
    const isWhole = hasCode(data) || number?.length === slots;
    if (after && !isWhole) {
      const isFitting = before.length + digits.length + after.length <= slots;
      return { elementState, data: isFitting ? data : '' };
    }
    if (number === undefined) {
      return { elementState, data: '' };
    }
    const shown = isWhole ? number : (before + digits).replace(habit, '');
    return { elementState: EMPTY, data: prefix + shown };
  };
}

/** For `[maskitoElement]`: the field inside an `ion-input`. */
export const ionInput: MaskitoElementPredicate = (element) =>
  (element as unknown as { getInputElement(): Promise<HTMLInputElement> }).getInputElement();
