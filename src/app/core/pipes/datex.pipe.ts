import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { toDate } from '../dates';

/** Formats a date, also one that the backend wrote as text; one that can't be read shows nothing. */
@Pipe({ name: 'datex' })
export class DatexPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(value: Date | number | string | null | undefined, format = 'mediumDate'): string {
    if (value === null || value === undefined || value === '') {
      return '';
    }
    const date = toDate(value);
    return isNaN(date.getTime()) ? '' : formatDate(date, format, this.locale);
  }
}
