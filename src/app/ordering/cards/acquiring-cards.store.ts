import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { NetworkStateService } from '../../backend/network/network-state.service';
import type { AcquiringCard } from '../../backend/types/card';
import { sameId } from '../../backend/types/id';
import { CartStore } from '../cart/cart.store';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { CacheService } from '../../core/storage/cache.service';
import { cardSystem } from './card-names';

const LAST_USED_KEY = 'lastUsedCardId';

/** The buyer's saved bank cards. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardsStore {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly cart = inject(CartStore);
  private readonly network = inject(NetworkStateService);
  private readonly shopSettings = inject(ShopSettingsStore);

  private readonly cards = signal<readonly AcquiringCard[]>([]);
  private readonly onlyRecurrent = signal(false);
  private readonly lastUsedId = signal('');

  readonly list = computed(() =>
    this.onlyRecurrent() ? this.cards().filter((card) => card.is_recurrent) : this.cards(),
  );
  readonly cardListExists = computed(() => this.list().length > 0);
  /** The card paid with last; a record without `id` when there is none. */
  readonly lastUsedCard = computed<Partial<AcquiringCard>>(
    () => this.list().find(({ id }) => sameId(id, this.lastUsedId())) ?? {},
  );

  /**
   * Loads the cards, past the answer cache when forced. Never rejects: after a failure the list is
   * empty, because the old one may belong to a buyer who has signed out.
   */
  async load(force = false, onlyRecurrent = false): Promise<void> {
    try {
      this.lastUsedId.set(String((await this.cache.get(LAST_USED_KEY)) ?? ''));
      const cards = await this.fetch(force);
      this.onlyRecurrent.set(onlyRecurrent);
      this.cards.set(cards);
    } catch (error) {
      console.error('[AcquiringCardsStore] load', error);
      this.cards.set([]);
    }
  }

  /** Looks what the buyer has done to his cards on other phones. Without an answer the known ones stay. */
  async refresh(): Promise<void> {
    try {
      this.cards.set(await this.fetch(true));
    } catch (error) {
      console.warn('[AcquiringCardsStore] cards may be old', error);
    }
  }

  /** Remembers the card that an order has been paid with. */
  setLastUsedCard(id: AcquiringCard['id']): void {
    this.lastUsedId.set(String(id));
    void this.cache.set(LAST_USED_KEY, String(id));
  }

  /** One line that names any saved card, such as "Visa •••• 4242". */
  getTitle(id: AcquiringCard['id'] | null | undefined): string {
    const card = this.cards().find((saved) => sameId(saved.id, id));
    return card ? `${cardSystem(card.card_type)} •••• ${card.card_number.slice(-4)}` : 'Банковская карта';
  }

  /** One request for both kinds, so that a forced answer also renews what the next `load` finds cached. */
  private async fetch(force: boolean): Promise<readonly AcquiringCard[]> {
    const isFresh = force && !this.network.isOffline;
    const chosen = this.cart.acquiringCardId();
    const { data } = await this.api.loadAcquiringCard(
      { acquiring_id: this.shopSettings.acquiring_id() },
      force,
    );
    const isGone = isFresh && !!chosen && !data.some(({ id }) => sameId(id, chosen));
    // One chosen since may be newer than the answer.
    if (isGone && sameId(chosen, this.cart.acquiringCardId())) {
      this.cart.setAcquiringCardId(null);
    }
    return data;
  }
}
