/*
 * Reads the stored country anew at each call and formats the number by it, or returns the number
 * unchanged.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { CountryInfo } from '../../backend/types/main-page';
import { readJson } from '../read-json';
import { StorageService } from '../storage/storage.service';
import { formatPhone } from './phone-format';

/** Writes a phone number the way of the country chosen at sign-in: `{{ phone | phone | async }}`. */
@Pipe({ name: 'phone' })
export class PhonePipe implements PipeTransform {
  private readonly storage = inject(StorageService);

  async transform(phone: string): Promise<string> {
    const country = readJson<CountryInfo>((await this.storage.get('country')).value);
    if (typeof phone !== 'string' || phone.length < 11 || !country) {
      return phone;
    }
    // The calling code may be stored as a number, so 7 becomes "7" here; a missing one becomes an
    // empty text.
    return formatPhone(phone, { ...country, phone_code: String(country.phone_code ?? '') });
  }
}
