import { isSignal, signal, type Signal, type WritableSignal } from '@angular/core';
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

/** What the model holds now, by name. */
export function fieldsOf(model: LoadableModel): Record<string, unknown> {
  const fields = Object.entries(model).filter(([, field]) => isSignal(field));
  return Object.fromEntries(fields.map(([name, field]) => [name, (field as Signal<unknown>)()]));
}
