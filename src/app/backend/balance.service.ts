import { inject, Injectable, signal } from '@angular/core';
import { concatMap, distinctUntilChanged, filter, interval, map, merge, type Observable, skip } from 'rxjs';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { writtenDown } from '../core/storage/written-down';
import { AppDevice } from '../platform/app-device';
import { NetworkDevice } from '../platform/network-device';
import { NetworkStatus } from '../platform/network-status';
import { NetworkStateService } from './network/network-state.service';
import { isRefused } from './types/api-response';

/** Where the balance is shown, each from an answer of its own. */
const PLACES = ['card', 'profile', 'catalog'] as const;
export type BalancePlace = (typeof PLACES)[number];

/** For a request that fails although the phone never was without a connection. */
const RETRY_MS = 10_000;

/** Knows where the balance is older than the last gift, promo code or order, and when to ask for it again. */
@Injectable({ providedIn: 'root' })
export class BalanceService {
  private readonly network = inject(NetworkStateService);
  private readonly device = inject(NetworkDevice);
  private readonly returned = inject(AppDevice).returned;
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly record = writtenDown<readonly BalancePlace[]>('oldBalances');

  /** Unset until this run has changed what the last one wrote down. */
  private readonly places = signal<readonly BalancePlace[] | undefined>(undefined);
  private moves = 0;
  private movesUnderWay = 0;
  /** How many moves had ended before an answer was asked for; -1 when one was under way. */
  private readonly movesBefore = new WeakMap<object, number>();

  isOld(place: BalancePlace): boolean {
    return this.oldPlaces().includes(place);
  }

  /** Sends what changes the balance. Unless it is refused, what is shown is old until somebody asks again. */
  async move<T>(request: () => Promise<T>): Promise<T> {
    const before = this.oldPlaces();
    const move = ++this.moves;
    this.movesUnderWay++;
    await this.note(PLACES);
    try {
      return await request();
    } catch (error) {
      // Another one may have gone well meanwhile.
      if (isRefused(error) && move === this.moves) {
        void this.note(before);
      }
      throw error;
    } finally {
      this.movesUnderWay--;
    }
  }

  /** Asks for an answer with the balance. A stored one proves nothing. */
  async ask<T extends object>(request: () => Promise<T>): Promise<T> {
    const moves = this.movesUnderWay ? -1 : this.moves;
    const isFresh = !this.network.isOffline;
    const answer = await request();
    if (isFresh) {
      this.movesBefore.set(answer, moves);
    }
    return answer;
  }

  /** To be told of every answer that a place begins to show. */
  show(place: BalancePlace, answer: object): void {
    const moves = this.movesBefore.get(answer);
    // A slow answer may come after a newer one.
    const isOld = moves === undefined ? this.isOld(place) : moves !== this.moves;
    if (isOld !== this.isOld(place)) {
      const others = this.oldPlaces().filter((other) => other !== place);
      void this.note(isOld ? [...others, place] : others);
    }
  }

  /** The guest or the connection is back, or he has shown his code at the till: he may have spent bonuses. */
  mayHaveChanged(place: BalancePlace): Observable<unknown> {
    const isConnected = this.network.networkStatus().pipe(
      map((status) => status !== NetworkStatus.Error),
      distinctUntilChanged(),
      skip(1),
    );
    return merge(
      this.returned,
      isConnected.pipe(filter(Boolean)),
      // The card's page follows this by itself.
      this.mainPageUpdate.isChangeFlagUpdateNow.pipe(
        filter(() => place !== 'card' && this.mainPageUpdate.getIsNeedUpdateLater()),
      ),
      interval(RETRY_MS).pipe(
        filter(() => this.isOld(place) && !document.hidden),
        concatMap(() => this.device.isConnected()),
        filter(Boolean),
      ),
    );
  }

  private oldPlaces(): readonly BalancePlace[] {
    return this.places() ?? this.record.read() ?? [];
  }

  private note(places: readonly BalancePlace[]): Promise<void> {
    this.places.set(places);
    return this.record.write(places);
  }
}
