import { Maskito, type MaskitoOptions, maskitoTransform } from '@maskito/core';

/** Holds a field to a mask as long as the widget lives; returns how to put a text into it. */
export function maskField(
  field: HTMLInputElement,
  options: MaskitoOptions,
  signal: AbortSignal,
): (text: string) => void {
  const mask = new Maskito(field, options);
  signal.addEventListener('abort', () => mask.destroy());
  return (text) => {
    field.value = maskitoTransform(text, options);
  };
}
