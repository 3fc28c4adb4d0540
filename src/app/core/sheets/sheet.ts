import { InjectionToken, type InputSignalWithTransform, type Type } from '@angular/core';

/** How high a sheet stands; without one it fills the screen. */
export type SheetSize = 'smallest-height' | 'medium-height' | 'large-height' | 'auto-height';

/** A screen that opens as a sheet: how to load it, and its usual height. */
export interface Sheet<Screen> {
  /** What screen readers call it. */
  label: string;
  load: () => Promise<Type<Screen>>;
  height?: SheetSize;
}

export function sheet<Screen>(
  label: string,
  load: () => Promise<Type<Screen>>,
  height?: SheetSize,
): Sheet<Screen> {
  return { label, load, height };
}

export type SheetName = keyof SheetTable;

type Screen<Name extends SheetName> = SheetTable[Name] extends Sheet<infer Screen> ? Screen : never;

/** What an input may be set to; never for any other field. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- what the field holds plays no part
type Settable<Field> = Field extends InputSignalWithTransform<any, infer Value> ? Value : never;

type InputsOf<Screen> = {
  [Name in keyof Screen as [Settable<Screen[Name]>] extends [never] ? never : Name]?: Settable<Screen[Name]>;
};

/** What the sheet's screen takes in. */
export type SheetInputs<Name extends SheetName> = Name extends SheetName ? InputsOf<Screen<Name>> : never;

/** What the sheet may be closed with. */
export type SheetAnswer<Name extends SheetName> =
  Screen<Name> extends { dismiss(answer?: infer Answer): unknown } ? Answer : void;

/** The table of sheets, which the shell fills. */
export const SHEETS_TABLE = new InjectionToken<Partial<Record<SheetName, Sheet<unknown>>>>('SHEETS_TABLE');
