import { isSignal, signal, type WritableSignal } from '@angular/core';
import type { LoadableModel } from './loadable-model';

/** Copies each field of an answer into the model's signal of that name; a missing one is made. */
export function fillModel(model: LoadableModel, answer: object): void {
  const fields = model as unknown as Record<string, WritableSignal<unknown> | undefined>;
  for (const [name, value] of Object.entries(answer)) {
    const field = fields[name];
    if (isSignal(field)) {
      field.set(value);
    } else if (!(name in model)) {
      fields[name] = signal(value);
    }
  }
}
