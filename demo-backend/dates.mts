/** The venue's clock runs three hours ahead of UTC, wherever the server stands. */
const OFFSET = 3 * 60 * 60 * 1000;
const DAY = 24 * 60 * 60 * 1000;

/** "2026-03-05 14:30:00+03" */
export function localTime(time: Date | string | number): string {
  return `${new Date(new Date(time).getTime() + OFFSET).toISOString().slice(0, 19).replace('T', ' ')}+03`;
}

/** "2026-03-05 14:30:00" */
export function wallTime(time: Date | string | number): string {
  return localTime(time).slice(0, 19);
}

export function minutesFromNow(minutes: number): string {
  return new Date(Date.now() + minutes * 60_000).toISOString();
}

/** A moment some days ago, at the given hour and minute of the venue's clock. */
export function daysAgo(days: number, hours = 12, minutes = 0): string {
  const today = Math.floor((Date.now() + OFFSET) / DAY) * DAY - OFFSET;
  return new Date(today - days * DAY + (hours * 60 + minutes) * 60_000).toISOString();
}
