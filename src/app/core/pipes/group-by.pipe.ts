import { Pipe, type PipeTransform } from '@angular/core';
import { parseBackendDate } from '../dates';

export interface Group<T> {
  /** The grouping field's value of the first item. */
  key: T[keyof T];
  data: T[];
}

/** Groups a list by a field, or by the calendar day that the field falls on. */
// Not pure: lists that are changed in place are grouped anew too.
@Pipe({ name: 'groupBy', pure: false })
export class GroupByPipe implements PipeTransform {
  transform<T>(list: readonly T[], field: keyof T, byDay?: boolean): Group<T>[];
  transform<T>(list: readonly T[], field?: undefined): readonly T[];
  transform<T>(list: readonly T[], field?: keyof T, byDay = false): readonly T[] | Group<T>[] {
    if (!field) {
      return list;
    }
    const groups = new Map<string, Group<T>>();
    for (const item of list) {
      const key = item[field];
      const hash = byDay ? dayOf(key) : String(key);
      const group = groups.get(hash);
      if (group) {
        group.data.push(item);
      } else {
        groups.set(hash, { key, data: [item] });
      }
    }
    return [...groups.values()];
  }
}

function dayOf(value: unknown): string {
  const date = (typeof value === 'string' && parseBackendDate(value)) || new Date(value as string | number);
  return date.toDateString();
}
