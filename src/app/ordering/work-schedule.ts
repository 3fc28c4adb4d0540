import { addDays } from '../core/dates';
import { WEEKDAYS, type DayTimes, type Weekday, type WorkSchedule } from '../backend/types/work-schedule';

export interface TodaySchedule {
  /** Opening hours as a sentence, empty when unknown. */
  period: string;
  shortPeriod?: string;
  is_all_day: boolean;
  working_today: boolean;
  available_hours: boolean;
}

/** One stretch of working hours; a part that the schedule lacks is missing here too. */
export interface DayInterval {
  startHour?: string;
  startMinute?: string;
  endHour?: string;
  endMinute?: string;
}

const DAY_MINUTES = 24 * 60;
const MINUTE = 60_000;

const TIME_FIELDS = ['time_start_hours', 'time_start_minutes', 'time_end_hours', 'time_end_minutes'] as const;

/** Sale points carry their schedule as a record or as its JSON text. */
export function readSchedule(schedule: WorkSchedule | string | null | undefined): WorkSchedule {
  if (typeof schedule !== 'string') {
    return schedule ?? {};
  }
  try {
    return (JSON.parse(schedule) as WorkSchedule | null) ?? {};
  } catch {
    return {};
  }
}

/** Joins the main hours and the further intervals of the same days. */
export function mergeWorkSchedules(
  main: WorkSchedule | string | null | undefined,
  additional?: WorkSchedule | string | null,
): WorkSchedule {
  const schedule = readSchedule(main);
  const extra = readSchedule(additional);
  if (!hasIntervals(extra)) {
    return schedule;
  }
  if (!schedule.in_work) {
    return extra;
  }
  const merged: WorkSchedule = { in_work: schedule.in_work };
  for (const field of TIME_FIELDS) {
    const times = (merged[field] = {} as DayTimes);
    for (const [day, value] of Object.entries(schedule[field] ?? {})) {
      const further = extra[field]?.[day as Weekday];
      times[day as Weekday] = [value, Array.isArray(further) ? further : []].flat();
    }
  }
  return merged;
}

/** The working intervals of a day, in order. */
export function dayIntervals(schedule: WorkSchedule, day: Weekday): DayInterval[] {
  const times = (field: (typeof TIME_FIELDS)[number]) => [schedule[field]?.[day] ?? []].flat();
  return times('time_start_hours').map((startHour, index) => ({
    startHour,
    startMinute: times('time_start_minutes')[index],
    endHour: times('time_end_hours')[index],
    endMinute: times('time_end_minutes')[index],
  }));
}

/** Both ends belong to it; one that isn't set is an invalid date, which no moment is before or after. */
export interface Span {
  from: Date;
  till: Date;
}

/** In minutes after midnight. Hours end after they begin, be it on the next day: the same time twice is round the clock. */
export function spanOn(day: Date, from: number, till: number): Span {
  const at = (minutes: number) => {
    const moment = new Date(day);
    moment.setHours(0, minutes, 0, 0);
    return moment;
  };
  return { from: at(from), till: at(till <= from ? till + DAY_MINUTES : till) };
}

/** The hours that begin on a day. */
function daySpans(schedule: WorkSchedule, day: Date): Span[] {
  return joinAdjacent(dayIntervals(schedule, weekdayOf(day))).map((interval) =>
    spanOn(
      day,
      minutesOf(interval.startHour, interval.startMinute),
      minutesOf(interval.endHour, interval.endMinute),
    ),
  );
}

export function isOpen(schedule: WorkSchedule, now = new Date()): boolean {
  const day = workingDay(schedule, now);
  return (
    worksOn(schedule, day) && daySpans(schedule, day).some(({ from, till }) => !(now < from || now > till))
  );
}

/**
 * The end of the hours that hold now, else of the day's next ones, else of its last. A venue that works on
 * past midnight doesn't close there; one that never closes does so in a week.
 */
export function closingTime(schedule: WorkSchedule, now = new Date()): Date | undefined {
  const day = workingDay(schedule, now);
  const spans = daySpans(schedule, day);
  let closes = (spans.find(({ till }) => now < till) ?? spans.at(-1))?.till;
  for (let days = 1; closes && days <= WEEKDAYS.length; days++) {
    const next = addDays(day, days);
    const [first] = worksOn(schedule, next) ? daySpans(schedule, next) : [];
    if (!first || !isAtOnce(closes, first.from)) {
      break;
    }
    closes = first.till;
  }
  return closes;
}

/** Midnight may be written as 23:59. */
function isAtOnce(end: Date, start: Date): boolean {
  const pause = start.getTime() - end.getTime();
  return pause >= 0 && pause <= MINUTE;
}

/** What a buyer wants to know about today. */
export function getTodaySchedule(schedule: WorkSchedule | null | undefined, now = new Date()): TodaySchedule {
  const today: TodaySchedule = {
    period: '',
    is_all_day: false,
    working_today: false,
    available_hours: false,
  };
  if (!schedule?.in_work) {
    return today;
  }
  const workday = workingDay(schedule, now);
  const day = weekdayOf(workday);
  today.working_today = worksOn(schedule, workday);

  const intervals = dayIntervals(schedule, day).filter(
    (interval) => !Object.values(interval).includes(undefined),
  );
  if (!intervals.length) {
    return today;
  }
  today.is_all_day = intervals.some((interval) => Object.values(interval).includes('--'));
  const hours = joinAdjacent(intervals).map((interval) => ({
    start: `${interval.startHour}:${interval.startMinute}`,
    end: `${interval.endHour}:${interval.endMinute}`,
  }));
  today.period = `Открыто ${hours.map(({ start, end }) => `с ${start} до ${end}`).join(', ')}`;
  // A list of intervals reads "с 10:00 - 14:00, с 15:00 - 22:00", a single one just "10:00 - 22:00".
  const prefix = Array.isArray(schedule.time_start_hours?.[day]) ? 'с ' : '';
  today.shortPeriod = hours.map(({ start, end }) => `${prefix}${start} - ${end}`).join(', ');
  return today;
}

/** After midnight it is still yesterday for a venue that hasn't closed. */
function workingDay(schedule: WorkSchedule, now: Date): Date {
  const yesterday = addDays(now, -1);
  const isStillOpen =
    worksOn(schedule, yesterday) && daySpans(schedule, yesterday).some(({ till }) => now < till);
  return isStillOpen ? yesterday : now;
}

function worksOn({ in_work }: WorkSchedule, day: Date): boolean {
  return weekdayOf(day) in (in_work ?? {});
}

function weekdayOf(day: Date): Weekday {
  return WEEKDAYS[day.getDay()]!;
}

function hasIntervals(schedule: WorkSchedule): boolean {
  return (
    Object.keys(schedule.in_work ?? {}).length > 0 &&
    TIME_FIELDS.every((field) => schedule[field]) &&
    Array.isArray(schedule.time_start_hours?.mon)
  );
}

/** An interval that begins when the one before it ends, midnight included, continues it. */
export function joinAdjacent(intervals: DayInterval[]): DayInterval[] {
  const joined: DayInterval[] = [];
  for (const interval of intervals) {
    const previous = joined.at(-1);
    if (previous && followsOn(previous, interval)) {
      joined[joined.length - 1] = {
        ...previous,
        endHour: interval.endHour,
        endMinute: interval.endMinute,
      };
    } else {
      joined.push(interval);
    }
  }
  return joined;
}

function followsOn(previous: DayInterval, next: DayInterval): boolean {
  const end = minutesOf(previous.endHour, previous.endMinute);
  const start = minutesOf(next.startHour, next.startMinute);
  return start === end || (end === DAY_MINUTES - 1 && start === 0);
}

function minutesOf(hour = '--', minute = '--'): number {
  return Number(hour) * 60 + Number(minute);
}
