/** Databases write "0000-00-00" for no date. */
const DAY = String.raw`(\d{4})-?(0[1-9]|1[0-2])-?(0[1-9]|[12]\d|3[01])`;
const DAY_PATTERN = new RegExp(`^${DAY}(?!\\d)`);

/** 2024-03-05, optionally with a time and, after a time, a zone; all separators but the "T" may lack. */
const ISO_DATE_PATTERN = new RegExp(
  String.raw`^${DAY}(?:[T ](\d\d)(?::?(\d\d)(?::?(\d\d)(?:\.(\d+))?)?)?(Z|([+-])(\d\d):?(\d\d)?)?)?$`,
);

/** The parts of an ISO date text, or null when the text is none. */
export function matchIsoDate(text: string): RegExpMatchArray | null {
  return text.trim().match(ISO_DATE_PATTERN);
}

/** Without a zone the text tells local time. */
export function isoMatchToDate(match: RegExpMatchArray): Date {
  const [, year, month, day, hour, minute, second, fraction, zone, sign, zoneHour, zoneMinute] = match;
  const offset = sign === '-' ? -1 : 1;
  const fields = [
    Number(year),
    Number(month) - 1,
    Number(day),
    Number(hour ?? 0) - offset * Number(zoneHour ?? 0),
    Number(minute ?? 0) - offset * Number(zoneMinute ?? 0),
    Number(second ?? 0),
    Math.round(Number(`0.${fraction ?? 0}`) * 1000),
  ] as const;
  return zone ? new Date(Date.UTC(...fields)) : new Date(...fields);
}

/** Reads a date of the backend. `new Date(text)` won't do: web views differ in what they accept. */
export function parseBackendDate(text: string | null | undefined): Date | undefined {
  const match = matchIsoDate(text ?? '');
  return match ? isoMatchToDate(match) : undefined;
}

/** The day as it is written, YYYY-MM-DD, whatever its time and zone: a birthday is the same everywhere. */
export function writtenDay(text: string): string | undefined {
  return text.trim().match(DAY_PATTERN)?.slice(1, 4).join('-');
}

/** A date as the backend takes it, YYYY-MM-DD, by the phone's own calendar. */
export function toIsoDay(date: Date): string {
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

/** A day as people write it: 05.03.2024. */
export function dayText(date: Date): string {
  return toIsoDay(date).split('-').reverse().join('.');
}

/** A moment the backend has written, or one that is a date already. */
export function toDate(moment: Date | string | number): Date {
  if (typeof moment !== 'string') {
    return new Date(moment);
  }
  // "-0001-11-30" stands for no date; browsers make something of it all the same.
  return parseBackendDate(moment) ?? new Date(moment.startsWith('-') ? NaN : moment);
}

/** By the calendar: the time of day stays when the clocks change. */
export function addDays(date: Date, days: number): Date {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}

export function isSameDay(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}

export function isSameMinute(one: Date, other: Date): boolean {
  return isSameDay(one, other) && clockTime(one) === clockTime(other);
}

/** Local time as 09:30. */
export function clockTime(moment: Date | string | number): string {
  const date = toDate(moment);
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

/** "с 09:30 до 18:00" */
export function timeSpan(start: Date | string | number, end: Date | string | number): string {
  return `с ${clockTime(start)} до ${clockTime(end)}`;
}

function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}
