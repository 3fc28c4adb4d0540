import type { MaskitoElementPredicate, MaskitoOptions } from '@maskito/core';
import type { CountryInfo } from '../../backend/types/main-page';

export const DEFAULT_PHONE_MASK = '+7 (***) ***-**-**';

/** A digit pattern for each "*" of a phone format, the character itself for every other. */
export type InputMask = (string | RegExp)[];

export function toInputMask(format: string): InputMask {
  return [...format].map((character) => (character === '*' ? /\d/ : character));
}

/** Options for `[maskito]` on a phone field. */
export function phoneMask(mask: InputMask): MaskitoOptions {
  const callingCode = mask.slice(0, mask.findIndex((part) => part instanceof RegExp));
  const isRussian = callingCode.includes('7');
  return {
    mask,
    preprocessors: [
      // A pasted or suggested "8 999 …" means the same number as "+7 999 …".
      ({ elementState, data }) => ({
        elementState,
        data:
          isRussian && data.replace(/\D/g, '').length === 11 ? data.replace(/^\s*8/, '+7') : data,
      }),
    ],
  };
}

/** For `[maskitoElement]`: the field inside an `ion-input`. */
export const ionInput: MaskitoElementPredicate = (element) =>
  (element as HTMLIonInputElement).getInputElement();

/** A stored phone number as its country writes it: +7(999)123-45-67. */
export function formatPhone(phone: string, country: CountryInfo): string {
  if (!country.mask) {
    return `+${phone}`;
  }
  const digits = [...phone.slice(country.phone_code.length)];
  const shown = [...country.mask].map((character) =>
    character === '*' ? (digits.shift() ?? '') : '()-'.includes(character) ? character : '',
  );
  return `+${country.phone_code}${shown.join('')}`;
}
