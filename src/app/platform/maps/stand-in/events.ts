/*
 * Keeps listeners of both types in one list; fire calls those of its type in the order they were
 * added.
 */
import type { YEvents } from '../ymaps';

/** Listeners of one object. */
export class Events implements YEvents {
  private readonly listeners: { type: string; listener: () => void }[] = [];

  add(type: 'click' | 'actionend', listener: () => void): this {
    this.listeners.push({ type, listener });
    return this;
  }

  fire(type: 'click' | 'actionend'): void {
    this.listeners.filter((one) => one.type === type).forEach(({ listener }) => listener());
  }
}
