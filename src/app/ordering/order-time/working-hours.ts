import { addDays } from '../../core/dates';
import { spanOn, type Span } from '../work-schedule';
import { WEEKDAYS } from '../../backend/types/work-schedule';
import type { DayDeliveryTime, FullDeliveryTime } from '../../backend/types/shop-settings';

export const MINUTE = 60_000;
const DAY_MINUTES = 24 * 60;

/** When orders are taken, and how the shop shifts the ends of a day. Minutes everywhere. */
export interface WorkingHours {
  schedule: FullDeliveryTime;
  /** Added to a day's opening. */
  afterOpening: number;
  /** Taken from a day's closing. */
  beforeClosing: number;
}

export function isOpenOn(day: Date, { schedule }: WorkingHours): boolean {
  return !!scheduleOf(day, schedule);
}

export function worksAtAll(schedule: FullDeliveryTime): boolean {
  return WEEKDAYS.some((day) => schedule[day]);
}

/** The hours of the weekday of `day`, on the calendar day of `onDay`. */
export function openingWindow(day: Date, hours: WorkingHours, onDay = day): Span {
  return windowOf(scheduleOf(day, hours.schedule), onDay, hours.afterOpening, hours.beforeClosing);
}

/** The stretches of a day between its breaks. */
export function openingWindows(day: Date, hours: WorkingHours): Span[] {
  const parts = scheduleOf(day, hours.schedule)?.delivery_time_parts || [];
  if (!parts.length) {
    return [openingWindow(day, hours)];
  }
  return parts.map((part, index) =>
    windowOf(
      part,
      day,
      index === 0 ? hours.afterOpening : 0,
      index === parts.length - 1 ? hours.beforeClosing : 0,
    ),
  );
}

/** The moment itself, or the end of the break that it falls into. */
export function afterBreak(moment: Date, hours: WorkingHours): Date {
  const windows = openingWindows(moment, hours);
  const next = windows.find(({ from }, index) => {
    const before = windows[index - 1];
    return before && before.till < moment && moment < from;
  });
  return next?.from ?? moment;
}

/** The first working day after the given one, at its opening. */
export function nextOpening(after: Date, hours: WorkingHours): Date {
  for (let days = 1; days <= 7; days++) {
    const day = addDays(after, days);
    if (isOpenOn(day, hours)) {
      return openingWindow(day, hours).from;
    }
  }
  return after;
}

export function addMinutes(date: Date, minutes: number): Date {
  return new Date(date.getTime() + minutes * MINUTE);
}

function scheduleOf(day: Date, schedule: FullDeliveryTime): DayDeliveryTime | null | undefined {
  return schedule[WEEKDAYS[day.getDay()]!];
}

type Times = Pick<DayDeliveryTime, 'delivery_time_from' | 'delivery_time_till'>;

function windowOf(
  times: Times | null | undefined,
  day: Date,
  afterOpening: number,
  beforeClosing: number,
): Span {
  // An opening soon after midnight is never moved to the evening.
  const from = Math.max(0, minutesOf(times?.delivery_time_from || '00:00:00') + afterOpening);
  const till = minutesOf(times?.delivery_time_till || '23:59:59') - beforeClosing;
  return spanOn(day, timeOfDay(from), timeOfDay(till));
}

/** "HH:MM:SS" */
function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** Shifted past midnight, an end stays on its day. */
function timeOfDay(minutes: number): number {
  return (minutes + DAY_MINUTES) % DAY_MINUTES;
}
