import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { dayIntervals } from '../work-schedule';

/**
 * When the venue closes: the end of the hours that hold now, else of the day's next ones, else of its last.
 * Hours that end before they begin end on the next day. Nothing, or an invalid date, for unknown hours.
 */
export function closingTime(schedule: WorkSchedule, now = new Date()): Date | undefined {
  const yesterday = hoursOf(schedule, now, -1);
  const today = hoursOf(schedule, now, 0);
  const hours =
    yesterday.find(({ till }) => now < till) ??
    today.find(({ from, till }) => from <= now && now < till) ??
    today.find(({ from }) => now < from) ??
    today.at(-1);
  return hours?.till;
}

function hoursOf(schedule: WorkSchedule, now: Date, shift: number): { from: Date; till: Date }[] {
  const at = (hour?: string, minute?: string, days = 0) =>
    new Date(
      now.getFullYear(),
      now.getMonth(),
      now.getDate() + shift + days,
      Number(hour ?? NaN),
      Number(minute ?? NaN),
    );
  const day = WEEKDAYS[at('0', '0').getDay()]!;
  return dayIntervals(schedule, day).map(({ startHour, startMinute, endHour, endMinute }) => {
    const from = at(startHour, startMinute);
    const till = at(endHour, endMinute);
    return { from, till: till <= from ? at(endHour, endMinute, 1) : till };
  });
}
