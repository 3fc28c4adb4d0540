import { Pipe, type PipeTransform } from '@angular/core';
import { phone2 } from './card-texts';

/** Writes a phone number in groups whatever the country: "+7  900 000 00 01". */
@Pipe({ name: 'phone2' })
export class Phone2Pipe implements PipeTransform {
  transform(phone: string): string {
    return phone2(phone);
  }
}
