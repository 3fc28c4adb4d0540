import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { CountryInfo } from '../../backend/types/main-page';
import { StorageService } from '../storage/storage.service';
import { formatPhone } from './phone-format';

/** Writes a phone number the way of the country chosen at sign-in: `{{ phone | phone | async }}`. */
@Pipe({ name: 'phone' })
export class PhonePipe implements PipeTransform {
  private readonly storage = inject(StorageService);

  async transform(phone: string): Promise<string> {
    const { value: stored } = await this.storage.get('country');
    return typeof phone === 'string' && phone.length >= 11 && typeof stored === 'string'
      ? formatPhone(phone, JSON.parse(stored) as CountryInfo)
      : phone;
  }
}
