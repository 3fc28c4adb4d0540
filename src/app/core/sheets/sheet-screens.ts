import { InjectionToken, type Type } from '@angular/core';

/** How to load each screen that opens as a sheet, by the name its openers give as `component`. */
export const SHEET_SCREENS = new InjectionToken<Record<string, () => Promise<Type<unknown>>>>(
  'SHEET_SCREENS',
);
