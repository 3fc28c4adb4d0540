import type { WidgetDataEntry } from '../core/widget-props';

const PLACEHOLDER = /\{\{\s*(\d+)\s*\}\}/g;

/** Puts what was entered in element 12 in the place of {{12}}; nothing, when nothing was. */
export function fillPlaceholders(
  text: string,
  data: readonly WidgetDataEntry[],
  write: (value: string) => string = String,
): string {
  return text.replace(PLACEHOLDER, (_, id: string) => {
    const value = data.find((entry) => entry.id === `zentor_${id}`)?.value;
    return value ? write(String(value)) : '';
  });
}
