import { sameId } from '../../backend/types/id';
import type { IntervalPeriod } from '../../backend/types/shop-settings';
import { addDays, clockTime, dayText, isSameDay, toDate } from '../../core/dates';
import { nextPeriodStart, periodsFrom } from './delivery-periods';
import {
  addMinutes,
  hoursFrom,
  hoursOn,
  isOpenOn,
  MINUTE,
  nextOpening,
  worksAtAll,
  type WorkingHours,
} from './working-hours';

export const NO_ORDER_TIME = 'Сейчас нет времени, к которому можно оформить заказ.';

/** What a shop allows for the time of an order. */
export interface OrderTimeRules extends WorkingHours {
  /** Whether buyers choose a day and one of its periods; otherwise the nearest or an exact time. */
  isInterval: boolean;
  /** Minutes from now to the first possible time. */
  wait: number;
  /** Minutes between two times on offer. */
  step: number;
  /** Days ahead for which orders are taken. */
  days: number;
  periods: readonly IntervalPeriod[];
  /** Periods that each have a day of their own, the earliest first; they go before `periods`. */
  datedPeriods?: readonly IntervalPeriod[];
  /** Set where orders are for the day after tomorrow at the earliest: the weekdays (Sunday 0) they are for. */
  laterWeekdays?: readonly number[];
}

/** When the buyer wants his order. */
export interface OrderTimeChoice {
  date: Date | null;
  /** As soon as possible. */
  isNearestTime: boolean;
  /** Has no `start_period` while none is chosen. */
  intervalPeriod: Partial<IntervalPeriod>;
}

/** When he gets it, and what he may choose instead. */
export interface OrderTimeData extends OrderTimeChoice {
  date: Date;
  minDate: Date;
  maxDate: Date;
  /** Values of the time wheel, such as "00,15,30,45". */
  hoursOptions: string;
  minutesOptions: string;
  /** The periods offered for the chosen day. */
  intervalPeriods: readonly IntervalPeriod[];
}

/** The possible time closest to the choice; nothing when the shop never works. */
export function computeOrderTime(
  choice: OrderTimeChoice,
  rules: OrderTimeRules,
  now: Date,
): OrderTimeData | undefined {
  if (!worksAtAll(rules.schedule)) {
    return undefined;
  }
  const date = possibleTime(choice, rules, now);
  const [minDate, maxDate] = limits(date, rules, now);
  const { date: day, intervalPeriods } = periodsFor(date, maxDate, rules, now);
  // A period is chosen for its day; on another one the buyer gets his order as soon as possible.
  const isThatDay = !!choice.date && isSameDay(choice.date, day);
  const kept = intervalPeriods.find((period) => isThatDay && isSamePeriod(period, choice.intervalPeriod));
  return {
    date: day,
    minDate,
    maxDate,
    hoursOptions: options(24, 1),
    minutesOptions: options(60, rules.step),
    isNearestTime: isNearestTime(date, rules, now),
    intervalPeriod: kept ?? intervalPeriods[0] ?? {},
    intervalPeriods,
  };
}

/** "25.12.2026 в 16:00", or with its period "25.12.2026 c 16:00 до 18:00". */
export function orderTimeText(
  date: Date,
  { start_period: start, end_period: end }: Partial<IntervalPeriod>,
): string {
  const time =
    start != null && end != null ? `c ${clockTime(start)} до ${clockTime(end)}` : `в ${clockTime(date)}`;
  return `${dayText(date)} ${time}`;
}

/** Whether orders are taken for that very moment. */
export function isOrderable(moment: Date, rules: OrderTimeRules, now: Date): boolean {
  if (rules.isInterval) {
    return isOpenOn(moment, rules);
  }
  return wholeMinutes(moment) >= wholeMinutes(earliest(rules, now)) && isWithinHours(moment, rules);
}

function isWithinHours(moment: Date, rules: OrderTimeRules): boolean {
  const minute = wholeMinutes(moment);
  return hoursOn(moment, rules).some(
    ({ from, till }) => wholeMinutes(from) <= minute && minute <= wholeMinutes(till),
  );
}

/** Whether that moment is as soon as possible. */
export function isNearestTime(moment: Date, rules: OrderTimeRules, now: Date): boolean {
  return !rules.isInterval && wholeMinutes(moment) === wholeMinutes(nearestTime(rules, now));
}

function nearestTime(rules: OrderTimeRules, now: Date): Date {
  const first = earliest(rules, now);
  const onOffer = roundedUp(first, rules.step);
  // The next time on offer may come after closing, or in a break.
  return isWithinHours(onOffer, rules) ? onOffer : first;
}

/** The first moment at which an order made now can be ready. Periods belong to the day on which they begin. */
function earliest(rules: OrderTimeRules, now: Date): Date {
  const ready = addMinutes(now, rules.wait);
  const hours = rules.isInterval ? hoursFrom(ready, rules) : hoursOn(ready, rules);
  const open = hours.find(({ till }) => ready <= till);
  if (!open) {
    return nextOpening(ready, rules);
  }
  return ready < open.from ? open.from : ready;
}

/** The choice itself where that is possible, else the nearest time. */
function possibleTime(choice: OrderTimeChoice, rules: OrderTimeRules, now: Date): Date {
  const { date, isNearestTime } = choice;
  const isPossible = date && !isNearestTime && date > now && isOrderable(date, rules, now);
  const time = isPossible ? roundedUp(date, rules.step) : nearestTime(rules, now);
  const first = firstDay(rules, now);
  return first && time < first ? first : time;
}

/** Where orders are for later days only, the first of them. */
function firstDay(rules: OrderTimeRules, now: Date): Date | undefined {
  const [period] = rules.datedPeriods ?? [];
  if (period) {
    return toDate(period.start_period);
  }
  const week = [2, 3, 4, 5, 6, 7, 8].map((days) => addDays(now, days));
  const weekdays = rules.laterWeekdays;
  return weekdays && (week.find((day) => weekdays.includes(day.getDay()) && isOpenOn(day, rules)) ?? week[0]);
}

/** Between which moments the buyer may choose. */
function limits(chosen: Date, rules: OrderTimeRules, now: Date): [min: Date, max: Date] {
  const starts = (rules.datedPeriods ?? []).map(({ start_period }) => toDate(start_period));
  const [first, last] = [starts[0], starts.at(-1)];
  if (first && last) {
    return [first, starts.find((start) => isSameDay(start, last))!];
  }
  const min = earliest(rules, now);
  const max = addDays(min, rules.days);
  const { till } = hoursFrom(chosen, rules).at(-1) ?? { till: min };
  // An evening that ends after midnight does so on the last day, too.
  const isNight = !rules.isInterval && !isSameDay(till, chosen);
  max.setHours(till.getHours() + (isNight ? 24 : 0), till.getMinutes());
  if (!rules.isInterval) {
    return [min, max];
  }
  return [rules.laterWeekdays ? addDays(now, 2) : (nextPeriodStart(rules, now) ?? min), max];
}

function periodsFor(date: Date, maxDate: Date, rules: OrderTimeRules, now: Date) {
  if (rules.datedPeriods) {
    const isThatDay = ({ start_period }: IntervalPeriod) => isSameDay(toDate(start_period), date);
    return { date, intervalPeriods: rules.datedPeriods.filter(isThatDay) };
  }
  return rules.isInterval ? periodsFrom(date, maxDate, rules, now) : { date, intervalPeriods: [] };
}

function isSamePeriod(one: IntervalPeriod, other: Partial<IntervalPeriod>): boolean {
  return sameId(one.id, other.id) && one.start_period === other.start_period;
}

/** The next time on offer; every hour begins anew. */
function roundedUp(date: Date, step: number): Date {
  const rounded = new Date(date);
  if (step > 1) {
    rounded.setMinutes(Math.ceil(date.getMinutes() / step) * step);
  }
  return rounded;
}

export function wholeMinutes(moment: Date): number {
  return Math.floor(moment.getTime() / MINUTE);
}

/** "00,15,30,45" */
function options(end: number, step: number): string {
  const values: string[] = [];
  for (let value = 0; value < end; value += Math.max(1, step)) {
    values.push(String(value).padStart(2, '0'));
  }
  return values.join(',');
}
