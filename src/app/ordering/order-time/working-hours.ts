import { addDays } from '../../core/dates';
import { spanOn, type Span } from '../work-schedule';
import { WEEKDAYS } from '../../backend/types/work-schedule';
import type { DayDeliveryTime, FullDeliveryTime } from '../../backend/types/shop-settings';

export const MINUTE = 60_000;

/** When orders are taken, and how the shop shifts the ends of a day. Minutes everywhere. */
export interface WorkingHours {
  schedule: FullDeliveryTime;
  /** Added to a day's opening; nobody gets his order before that. */
  afterOpening: number;
  /** Taken from a day's closing. */
  beforeClosing: number;
}

/** Hours without a break. */
interface Stretch extends Span {
  /** Whether the schedule itself goes on past midnight. */
  isOvernight: boolean;
}

export function isOpenOn(day: Date, { schedule }: WorkingHours): boolean {
  return !!scheduleOf(day, schedule);
}

export function worksAtAll(schedule: FullDeliveryTime): boolean {
  return WEEKDAYS.some((day) => schedule[day]);
}

/** The hours that begin on a day, between its breaks; none on a day off. */
export function hoursFrom(day: Date, hours: WorkingHours): Stretch[] {
  const times = scheduleOf(day, hours.schedule);
  const parts = times?.delivery_time_parts || [];
  const stretches = parts.length || !times ? parts : [times];
  const shifted = stretches.map(({ delivery_time_from, delivery_time_till }, index) => {
    const opening = minutesOf(delivery_time_from || '00:00:00');
    const closing = minutesOf(delivery_time_till || '23:59:59');
    const { from, till } = spanOn(day, opening, closing);
    const isRoundTheClock = opening === closing;
    const lead = index === 0 && !isRoundTheClock ? Math.max(0, hours.afterOpening) : 0;
    const margin = index === stretches.length - 1 && !isRoundTheClock ? hours.beforeClosing : 0;
    return {
      from: addMinutes(from, lead),
      till: addMinutes(till, -margin),
      isOvernight: closing <= opening,
    };
  });
  // Short ones may have ended before anything is ready. A day that has no other keeps its opening.
  const usable = shifted.filter(({ from, till }) => from <= till);
  return usable.length ? usable : shifted.slice(0, 1);
}

/** The hours that a day has: also those of the night before. */
export function hoursOn(day: Date, hours: WorkingHours): Span[] {
  const lastNight = hoursFrom(addDays(day, -1), hours).filter(({ isOvernight }) => isOvernight);
  return [...lastNight, ...hoursFrom(day, hours)];
}

/** The first working day after the given one, at its opening. */
export function nextOpening(after: Date, hours: WorkingHours): Date {
  for (let days = 1; days <= 7; days++) {
    const [first] = hoursFrom(addDays(after, days), hours);
    if (first) {
      return first.from;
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

/** After midnight, from "HH:MM" or "HH:MM:SS". */
export function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}
