export const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

/** Two digits a day, "--" where nothing is set, or a list with one entry an interval of the day. */
export type DayTimes = Partial<Record<Weekday, string | string[]>>;

/** Weekly working hours of a sale point. */
export interface WorkSchedule {
  /** The weekdays on which the point works; only the keys count. */
  in_work?: Partial<Record<Weekday, unknown>>;
  time_start_hours?: DayTimes;
  time_start_minutes?: DayTimes;
  time_end_hours?: DayTimes;
  time_end_minutes?: DayTimes;
}
