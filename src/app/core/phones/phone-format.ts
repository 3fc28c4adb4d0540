import type { CountryInfo } from '../../backend/types/main-page';

export const DEFAULT_PHONE_MASK = '+7 (***) ***-**-**';

/** A digit pattern for each "*" of a phone format, the character itself for every other. */
export type InputMask = (string | RegExp)[];

export function toInputMask(format: string): InputMask {
  return [...format].map((character) => (character === '*' ? /\d/ : character));
}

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
