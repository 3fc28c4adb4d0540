/**
 * The shell's table of sheets. Known here as a type only, so every room can open a sheet with the
 * inputs it really has, and none imports another's screen.
 */
type SheetTable = typeof import('./app/shell/sheets').SHEETS;
