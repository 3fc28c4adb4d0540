import type { CountryInfo } from '../../backend/types/main-page';

export const DEFAULT_PHONE_MASK = '+7 (***) ***-**-**';

/** How a country writes its numbers; no more than the calling code when only that is known. */
export function phoneFormat({ mask, phone_code }: CountryInfo): string {
  if (mask?.includes('*')) {
    return mask;
  }
  return phone_code === '7' ? DEFAULT_PHONE_MASK : phone_code && `+${phone_code}`;
}

/** How many digits a number has in the country whose calling code it begins with; as many as usual where none is listed. */
export function numberLength(digits: string, countries: readonly CountryInfo[]): number {
  const country = countries.find(({ phone_code }) => phone_code && digits.startsWith(phone_code));
  const format = country?.mask?.includes('*') ? country.mask : DEFAULT_PHONE_MASK;
  return format.replace(/[^\d*]/g, '').length;
}

/** A digit pattern for each "*" of a phone format, the character itself for every other. */
export type InputMask = (string | RegExp)[];

export function toInputMask(format: string): InputMask {
  return [...format].map((character) => (character === '*' ? /\d/ : character));
}

/** A stored phone number as its country writes it: +7(999)123-45-67. */
export function formatPhone(phone: string, country: CountryInfo): string {
  if (!country.mask?.includes('*') || !country.phone_code) {
    return `+${phone}`;
  }
  const digits = [...phone.slice(country.phone_code.length)];
  const shown = [...country.mask].map((character) =>
    character === '*' ? (digits.shift() ?? '') : '()-'.includes(character) ? character : '',
  );
  return `+${country.phone_code}${shown.join('')}`;
}
