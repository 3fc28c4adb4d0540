import { Injectable, signal, untracked } from '@angular/core';
import type { CountryInfo } from '../../backend/types/main-page';
import { DEFAULT_PHONE_MASK, phoneFormat, toInputMask, type InputMask } from './phone-format';

const EMAIL = /^([\w-]+\.)*[\w-]+@[\w-]+(\.[\w-]+)*\.[a-z]{2,6}$/;
const URL_TEXT = /^(https?:\/\/)?[\da-z.-]+\.[a-z.]{2,6}(\/\S*)?$/;

/** Knows the phone formats of the organization's countries and checks what buyers type. */
@Injectable({ providedIn: 'root' })
export class ValidateService {
  private readonly code = signal('');
  private readonly mask = signal('');
  private readonly countries = signal<CountryInfo[]>([]);

  /** The organization's country, or the one the buyer chose. */
  readonly countryCode = this.code.asReadonly();
  /** The phone format in force; empty until one was set or chosen. */
  readonly phone_mask = this.mask.asReadonly();
  readonly countriesInfo = this.countries.asReadonly();

  setCountriesInfo(countries: CountryInfo[]): void {
    this.countries.set(countries);
  }

  setCountryCode(code: string): void {
    this.code.set(code);
  }

  isCountryRussia(): boolean {
    return this.code() === 'RU';
  }

  setPhoneMask(mask: string): void {
    this.mask.set(mask);
  }

  /** The format in force for an input field; settles on the first country's when none was set. */
  getPhoneMask(): InputMask {
    if (!this.mask()) {
      const [first] = this.countries();
      const format = (first && phoneFormat(first)) || DEFAULT_PHONE_MASK;
      // Forms ask for their mask from computed values, which must not write signals.
      untracked(() => this.mask.set(format));
    }
    if (!untracked(this.code) && !untracked(this.countries).length) {
      // The usual format is Russia's.
      untracked(() => this.code.set('RU'));
    }
    return toInputMask(this.mask());
  }

  getPhonePlaceholder(): string {
    return this.mask();
  }

  /** Whether a phone number is complete. */
  validate(phone: unknown): boolean {
    const number = typeof phone === 'string' ? this.cleanUp(phone) : undefined;
    if (!number) {
      return false;
    }
    const wanted = this.cleanUp(this.mask()) ?? '';
    // A lone calling code tells nothing of the length.
    return wanted.includes('*')
      ? /^\d+$/.test(number) && number.length === wanted.length
      : /^\d/.test(number) && number.startsWith(wanted) && number !== wanted;
  }

  /** The digits of a phone number; an 8 in front of ten digits becomes 7. */
  cleanUp(phone: string | null | undefined): string | undefined {
    if (!phone) {
      return undefined;
    }
    // Numbers from the phone's contacts may stand between invisible marks.
    const typed = phone.replace(/\p{Cf}/gu, '');
    const national = typed.startsWith('8') && typed.length === 11;
    return (national ? `7${typed.slice(1)}` : typed).replace(/[^\d*]/g, '');
  }

  /** An empty address is fine. */
  validateEmail(email: string | null | undefined): boolean {
    return !email || EMAIL.test(email.trim().toLowerCase());
  }

  /** Takes everything but letters out of a name, in the field it is typed into as well. */
  async filterInputOnlyLetters(text: string, input: { value?: string | number | null }): Promise<string> {
    const letters = text.replace(/[^A-Za-zА-Яа-яЁё]/g, '');
    if (input.value !== letters) {
      input.value = letters;
    }
    return letters;
  }

  validateMaxLength(text: string, limit: number): string {
    return text.slice(0, limit);
  }

  /** Whether a text looks like a web address. */
  isUrl(text: string): boolean {
    return URL_TEXT.test(text);
  }
}
