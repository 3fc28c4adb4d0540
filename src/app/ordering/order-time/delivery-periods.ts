import { addDays, toDate } from '../../core/dates';
import { sameId } from '../../backend/types/id';
import type { IntervalPeriod } from '../../backend/types/shop-settings';
import type { OrderTimeRules } from './order-time';
import { isOpenOn } from './working-hours';

/** The day that the order goes to, and its periods. */
interface PeriodsOfDay {
  date: Date;
  intervalPeriods: IntervalPeriod[];
}

/** The periods of the wanted day, or of the first day after it that has some; where none has, the day stays. */
export function periodsFrom(day: Date, lastDay: Date, rules: OrderTimeRules, now: Date): PeriodsOfDay {
  const earliest = nextPeriodStart(rules, now);
  let date = day;
  let intervalPeriods = periodsOn(date, earliest, rules, now);
  while (!intervalPeriods.length && startOfDay(date) < startOfDay(lastDay)) {
    date = addDays(date, 1);
    intervalPeriods = isOpenOn(date, rules) ? periodsOn(date, earliest, rules, now) : [];
  }
  if (!intervalPeriods.length) {
    return { date: day, intervalPeriods };
  }
  const last = rules.periods.at(-1);
  return { date: last ? startOn(date, last) : date, intervalPeriods };
}

function periodsOn(day: Date, earliest: Date | undefined, { periods }: OrderTimeRules, now: Date) {
  return periods.filter((period) => {
    const start = startOn(day, period);
    return period.is_active && start > now && (!earliest || start >= earliest);
  });
}

/** The first period that can still be ordered for: the one that the running period names. */
export function nextPeriodStart({ periods, laterWeekdays }: OrderTimeRules, now: Date): Date | undefined {
  if (laterWeekdays) {
    return undefined;
  }
  const active = periods.filter((period) => period.is_active);
  const running =
    active.find((period) => startOn(now, period) < now && now <= atTimeOf(now, period.end_period)) ??
    active.at(-1);
  const next = active.find(({ id }) => sameId(id, running?.next_period));
  return next && addDays(startOn(now, next), running?.next_day ?? 0);
}

function startOn(day: Date, { start_period }: IntervalPeriod): Date {
  return atTimeOf(day, start_period);
}

function atTimeOf(day: Date, bound: IntervalPeriod['start_period']): Date {
  const time = toDate(bound);
  const moment = new Date(day);
  moment.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), 0);
  return moment;
}

function startOfDay(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}
