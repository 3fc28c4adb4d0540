import type { SignupPageData } from '../../backend/types/table';

/** The hours that can be booked; none when any hour will do. */
export function offeredHours({ time_from, time_till }: SignupPageData, isLastIncluded: boolean): number[] {
  if (!time_from || !time_till) {
    return [];
  }
  const from = hourOf(time_from);
  const count = hourOf(time_till) - from + (isLastIncluded ? 1 : 0);
  return Array.from({ length: Math.max(0, count) }, (_, index) => from + index);
}

/** The minutes that can be booked; none when any minute will do. */
export function offeredMinutes({ time_step: step }: SignupPageData): number[] {
  return step && step > 0 ? Array.from({ length: Math.ceil(60 / step) }, (_, index) => index * step) : [];
}

/** The hour of HH:MM. */
export function hourOf(time: string): number {
  return parseInt(time, 10);
}

export function timeText(hour: number, minute = 0): string {
  return [hour, minute].map((part) => String(part).padStart(2, '0')).join(':');
}

/** The day some years on; 29 February becomes the 28th. */
export function yearsLater(day: Date, years: number): Date {
  const later = new Date(day.getFullYear() + years, day.getMonth(), day.getDate());
  return later.getMonth() === day.getMonth() ? later : new Date(later.getFullYear(), day.getMonth() + 1, 0);
}

/** As the backend takes it: "2027-3-5 09:30" for a day like "2027-03-05". */
export function bookingTime(day: string, time: string): string {
  return `${day.split('-').map(Number).join('-')} ${time}`;
}
