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
  const day = WEEKDAYS[now.getDay()] as Weekday;
  today.working_today = day in schedule.in_work;

  const intervals = dayIntervals(schedule, day);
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

function hasIntervals(schedule: WorkSchedule): boolean {
  return (
    Object.keys(schedule.in_work ?? {}).length > 0 &&
    TIME_FIELDS.every((field) => schedule[field]) &&
    Array.isArray(schedule.time_start_hours?.mon)
  );
}

/** An interval that begins when the one before it ends, midnight included, continues it. */
function joinAdjacent(intervals: DayInterval[]): DayInterval[] {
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
  const end = Number(previous.endHour) * 60 + Number(previous.endMinute);
  const start = Number(next.startHour) * 60 + Number(next.startMinute);
  return start === end || (end === 23 * 60 + 59 && start === 0);
}
