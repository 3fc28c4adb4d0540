import { inject, Injectable, InjectionToken } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { readJson } from '../read-json';
import { DeviceStore } from './device-store';

/**
 * By key, without the organization's prefix: whether the guest has done something between two of its stored texts.
 * What the app writes by itself makes no difference, or two open tabs would send each other round and round.
 */
export type GuestChanges = Readonly<Record<string, (one: string, other: string) => boolean>>;

export const GUEST_CHANGES = new InjectionToken<GuestChanges>('GUEST_CHANGES', { factory: () => ({}) });

/** Every tab leaves this key behind, signed in or out. Without it the browser has dropped all that was stored. */
const TRACE = 'isClientBuyerLogin';

/** What this tab knows of a stored text. */
interface Known {
  readonly name: string;
  /** As it last read or wrote it. */
  text: string;
  /** As another tab has written it since, to the same effect. */
  alike?: string;
}

/** Tells when the guest has gone on in another tab of his browser. A phone's app has only one view. */
@Injectable({ providedIn: 'root' })
export class OtherTabs {
  private readonly device = inject(DeviceStore);
  private readonly changes = inject(GUEST_CHANGES);

  private readonly known = new Map<string, Known>();
  /** The order that this tab has sent: when. */
  private ownOrder?: number;

  readonly arePossible = !Capacitor.isNativePlatform();

  isShared(name: string): boolean {
    return name in this.changes;
  }

  /** Only the first read tells what this tab goes by. */
  hasRead(name: string, place: string, text: string | null): void {
    if (this.isShared(name) && !this.known.has(place)) {
      this.known.set(place, { name, text: text ?? '' });
    }
  }

  hasWritten(name: string, place: string, text: string): void {
    if (this.isShared(name)) {
      this.known.set(place, { name, text });
    }
    if (name === 'unfinishedOrder' && text) {
      this.ownOrder = sentAt(text);
    }
  }

  /** Whether this tab has been overtaken. One that is about to write the same hasn't. */
  async haveGoneOn(place?: string, next = ''): Promise<boolean> {
    if (!this.arePossible) {
      return false;
    }
    for (const [at, known] of this.known) {
      const now = await this.read(at);
      if (now === known.text || now === known.alike) {
        continue;
      }
      const hasChanged = this.changes[known.name]!;
      if (at === place && !hasChanged(next, now)) {
        known.text = now;
      } else if (hasChanged(known.text, now) && (now || (await this.haveLeftTraces()))) {
        return true;
      } else {
        known.alike = now;
      }
    }
    return false;
  }

  /** An order is seen through by the tab that has sent it, unless another one stands in its place. */
  async isNextStep(name: string, place: string, text: string): Promise<boolean> {
    const isOwn = name === 'unfinishedOrder' && !!this.ownOrder && sentAt(text) === this.ownOrder;
    return isOwn && sentAt(await this.read(place)) === this.ownOrder;
  }

  /** Whether the order that another tab has sent stands in the place of this one's. */
  async hasOtherOrder(): Promise<boolean> {
    const place = [...this.known].find(([, { name }]) => name === 'unfinishedOrder')?.[0];
    const sent = this.arePossible && place && sentAt(await this.read(place));
    return !!sent && sent !== this.ownOrder;
  }

  private async haveLeftTraces(): Promise<boolean> {
    return (await this.device.keys()).some((key) => key.endsWith(TRACE));
  }

  /** What the device hasn't taken from this tab counts as stored: no other one can know better. */
  private async read(place: string): Promise<string> {
    return (await this.device.get(place)) ?? '';
  }
}

function sentAt(order: string): number | undefined {
  return readJson<{ since?: number }>(order)?.since;
}
