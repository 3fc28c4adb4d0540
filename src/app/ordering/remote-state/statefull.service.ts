import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { ApiHelperService } from '../../backend/api-helper.service';
import { isRefused, type ApiResponse } from '../../backend/types/api-response';
import { PlatformService } from '../../platform/platform.service';
import { SetReadyToDisplayState } from '../../core/app-state/app.actions';
import { InitializableService } from '../../platform/initializable.service';
import type { IntervalPeriod, OrderTypeValue } from '../../backend/types/shop-settings';
import type { Id } from '../../backend/types/id';
import { newestOnly } from '../../core/newest-only';
import { writtenDown } from '../../core/storage/written-down';
import { ORDER_PATIENCE_MS, within } from '../patience';

/** What the backend remembers of the order under way, for all of the buyer's devices. */
export interface CartRemoteState {
  type: OrderTypeValue | null;
  city_id: Id | null;
  address_id: Id | null;
  takeaway_physical_sale_point_id: Id | null;
  brand_id: Id | null;
  /** Whether to deliver as soon as possible. */
  is_nearest_delivery_time: boolean;
  /** "YYYY-MM-DDTHH:MM:SS" in UTC; null while an interval is chosen. */
  delivery_date: string | null;
  delivery_interval:
    | (Partial<Pick<IntervalPeriod, 'id' | 'start_period' | 'end_period'>> & {
        /** The chosen day in milliseconds. */
        actual_day: number;
      })
    | null;
  showcase_id: Id | null;
}

/** Whoever orders hears by then that it can't be done. */
const LAST_CHANCE_MS = 7000;

/** Keeps the parameters of the order under way on the backend. */
@Injectable({ providedIn: 'root' })
export class StatefullService extends InitializableService {
  private readonly store = inject(Store);
  private readonly helper = inject(ApiHelperService);

  /** Whether the backend may remember something else than the app. Telling all anew ends that, unless it fails. */
  isUnsure = false;

  /** The newest write that changes the order's sums, until its fate is known, however long that takes. */
  untoldPlace?: Promise<unknown>;

  /** The same, until it is too slow to be waited for. */
  underWay?: Promise<unknown>;

  private lastWrite: Promise<unknown> = Promise.resolve();
  private readonly beginWrite = newestOnly();
  private readonly beginPlace = newestOnly();
  /** How often all has been told anew. What becomes of earlier writes doesn't matter after that. */
  private tellings = 0;

  /** What the backend has not confirmed, be it since the last run. */
  private readonly untold = writtenDown<Partial<CartRemoteState>>('untoldOrder');
  /** What this run has told. An answer may be older. */
  private readonly told: Partial<CartRemoteState> = {};

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
  }

  /**
   * Null clears a key; keys that aren't given stay as they are. Rejects only when it is refused. Whoever chooses isn't
   * kept waiting, and what got lost is told anew before the next calculation or order.
   */
  async set(items: Partial<CartRemoteState>): Promise<void> {
    try {
      await within(ORDER_PATIENCE_MS, this.write(items));
    } catch (error) {
      if (isRefused(error)) {
        throw error;
      }
    }
  }

  /** One goes after another: orders go as the backend remembers it, so an earlier choice must not arrive last. */
  private write(items: Partial<CartRemoteState>): Promise<ApiResponse> {
    // The first parameters of a run also mean that the app has something to show.
    this.store.dispatch(new SetReadyToDisplayState());
    this.note(items);
    const isNewest = this.beginWrite();
    const { tellings } = this;
    const write = this.lastWrite.then(() => this.helper.post('set-state', { items }));
    this.lastWrite = write.then(
      () => isNewest() && !this.isUnsure && this.strikeTold(),
      () => (this.isUnsure ||= tellings === this.tellings),
    );
    // What an order costs depends on these, but whoever asks for its sums doesn't name them.
    if ('type' in items || 'address_id' in items || 'city_id' in items || items.delivery_interval) {
      const isNewestPlace = this.beginPlace();
      this.untoldPlace = this.lastWrite.finally(() => isNewestPlace() && (this.untoldPlace = undefined));
      this.underWay = within(ORDER_PATIENCE_MS, this.lastWrite)
        .catch(() => undefined)
        .finally(() => isNewestPlace() && (this.underWay = undefined));
    }
    return write;
  }

  /**
   * Tells all of this anew. Null clears only what was cleared on this device: what it merely doesn't know may have
   * been chosen on another one.
   */
  async repeat(items: Partial<CartRemoteState>): Promise<void> {
    const own = this.ownOf(items);
    this.endDoubt();
    if (Object.keys(own).length) {
      await this.set(own);
    }
  }

  /**
   * As `repeat`, for an order that is about to go: rejects unless the backend remembers the `essential` part of it. Where
   * the answer gets lost, or is late, its memory is asked.
   */
  async ensure(items: Partial<CartRemoteState>, essential: Partial<CartRemoteState>): Promise<void> {
    this.endDoubt();
    const told = this.write(this.ownOf(items));
    try {
      await within(ORDER_PATIENCE_MS, told);
    } catch (error) {
      if (isRefused(error)) {
        throw error;
      }
      await within(LAST_CHANCE_MS, Promise.any([told, this.confirm(essential)])).catch(() => {
        throw error;
      });
      this.endDoubt();
    }
  }

  /**
   * After a choice that came to nothing: this holds instead. The backend hears of it before the next calculation,
   * and a restart before that doesn't bring the choice back.
   */
  takeBack(items: Partial<CartRemoteState>): void {
    this.isUnsure = true;
    this.note(pick(items, (key) => items[key] !== null || key in this.told));
  }

  /** What the buyer has chosen on this device since the backend last heard of it counts over its memory. */
  async get(): Promise<Partial<CartRemoteState>> {
    const untold = this.untold.read() ?? {};
    // Of this run it will be known.
    this.isUnsure ||= Object.keys(untold).some((key) => !(key in this.told));
    return { ...(await this.ask()), ...untold, ...this.told };
  }

  private endDoubt(): void {
    this.isUnsure = false;
    this.tellings++;
  }

  private ownOf(items: Partial<CartRemoteState>): Partial<CartRemoteState> {
    const noted: Partial<CartRemoteState> = { ...this.untold.read(), ...this.told };
    return pick(items, (key) => items[key] !== null || noted[key] === null);
  }

  /** What the backend itself remembers. */
  private async ask(): Promise<Partial<CartRemoteState>> {
    const answer = await this.helper.get<ApiResponse & Partial<CartRemoteState>>('get-state');
    return Object.fromEntries(Object.entries(answer).filter(([, value]) => !isNone(value)));
  }

  private async confirm(items: Partial<CartRemoteState>): Promise<void> {
    if (!remembers(await this.ask(), items)) {
      throw new Error('The backend remembers another order');
    }
  }

  /** What the last run couldn't tell stays until it is told. */
  private strikeTold(): void {
    const left = Object.entries(this.untold.read() ?? {}).filter(([key]) => !(key in this.told));
    void this.untold.write(Object.fromEntries(left));
  }

  private note(items: Partial<CartRemoteState>): void {
    Object.assign(this.told, items);
    void this.untold.write({ ...this.untold.read(), ...items });
  }
}

/** Whether all that is known here is remembered there. */
export function remembers(remote: Partial<CartRemoteState>, own: Partial<CartRemoteState>): boolean {
  return Object.entries(own).every(
    ([key, value]) => !value || String(remote[key as keyof CartRemoteState] ?? '') === String(value),
  );
}

function pick(
  items: Partial<CartRemoteState>,
  isWanted: (key: keyof CartRemoteState) => boolean,
): Partial<CartRemoteState> {
  return Object.fromEntries(Object.entries(items).filter(([key]) => isWanted(key as keyof CartRemoteState)));
}

/** What isn't set may come as an empty text, list or record. */
function isNone(value: unknown): boolean {
  return value === '' || (typeof value === 'object' && !Object.keys(value ?? {}).length);
}
