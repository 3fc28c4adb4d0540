/*
 * Turns a sale point's working hours into delivery windows, one entry per requested weekday. A day
 * that has no key in `in_work` gets null; any other day gets an outer window that spans its
 * intervals, plus the separate windows when its hours are listed as an array.
 */
import { dayIntervals, joinAdjacent, readSchedule, type DayInterval } from '../work-schedule';
import { type Weekday, type WorkSchedule } from '../../backend/types/work-schedule';
import type { DayDeliveryTime, FullDeliveryTime } from '../../backend/types/shop-settings';

/** The hours in which a sale point hands out or delivers orders, for each of the given weekdays. */
export function toDeliveryTime(schedule: WorkSchedule | string, days: readonly Weekday[]): FullDeliveryTime {
  const hours = readSchedule(schedule);
  return Object.fromEntries(
    days.map((day) => [day, day in (hours.in_work ?? {}) ? deliveryTimeOf(hours, day) : null]),
  );
}

function deliveryTimeOf(hours: WorkSchedule, day: Weekday): DayDeliveryTime {
  // Joining comes first, so 12:00–23:59 followed by 00:00–02:00 yields one window, 12:00:00 to
  // 02:00:59, not two.
  const intervals = joinAdjacent(dayIntervals(hours, day));
  const first = intervals[0] ?? {};
  const last = intervals.at(-1) ?? {};
  return {
    ...deliveryWindow({
      ...first,
      // A first interval without an end leaves the whole day open.
      endHour: isSet(first.endHour) ? last.endHour : undefined,
      endMinute: isSet(first.endMinute) ? last.endMinute : undefined,
    }),
    delivery_time_parts: Array.isArray(hours.time_start_hours?.[day]) && intervals.map(deliveryWindow),
  };
}

function deliveryWindow({ startHour, startMinute, endHour, endMinute }: DayInterval) {
  return {
    delivery_time_from: `${timePart(startHour, '00')}:${timePart(startMinute, '00')}:00`,
    delivery_time_till: `${timePart(endHour, '23')}:${timePart(endMinute, '59')}:59`,
  };
}

function timePart(value: string | undefined, whenUnset: string): string {
  return isSet(value) ? value : whenUnset;
}

/**
 * '--' and an empty text count as unset, while '00' is a set midnight.
 */
function isSet(value: string | undefined): value is string {
  return Boolean(value) && value !== '--';
}
