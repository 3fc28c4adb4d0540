import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import type { DeliveryAddress } from '../../backend/types/place';
import { newestOnly } from '../../core/newest-only';
import { DeliveryAddressService } from './delivery-address.service';

/** The buyer's delivery addresses by id, for every screen that names one of them. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressesStore {
  private readonly api = inject(ApiService);
  private readonly addresses = inject(DeliveryAddressService);
  private readonly byId = signal<Readonly<Record<string, DeliveryAddress>>>({});

  private readonly beginLoading = newestOnly();

  readonly map = this.byId.asReadonly();
  loading = false;
  /** Whether the list is as the backend had it when last asked. */
  loaded = false;

  /**
   * Fetches the list unless it is there already; `force` fetches it again, as one that is still on its way may
   * lack the newest address. Nobody waits for it.
   */
  load(force = false): void {
    if (force || !(this.loading || this.loaded)) {
      void this.fetch();
    }
  }

  /** Whether the buyer has deleted the address, perhaps on another phone. A list that couldn't be had proves nothing. */
  isDeleted(id: Id): boolean {
    const known = this.byId();
    return this.loaded && !known[String(id)];
  }

  /** Addresses to go by until the list is there. */
  remember(addresses: readonly DeliveryAddress[]): void {
    const remembered = Object.fromEntries(addresses.map((address) => [address.id, address]));
    this.byId.update((known) => (this.loaded ? known : { ...remembered, ...known }));
  }

  getTitle(id: Id | null | undefined): string {
    return this.addresses.prettyPrint(this.byId()[String(id)]);
  }

  private async fetch(): Promise<void> {
    const isNewest = this.beginLoading();
    this.loading = true;
    this.loaded = false;
    try {
      const { list } = await this.api.shippingAddressList();
      if (isNewest()) {
        this.loaded = true;
        this.byId.set(Object.fromEntries(list.map((address) => [address.id, address])));
      }
    } catch (error) {
      console.warn('[DeliveryAddressesStore] addresses not available', error);
    } finally {
      this.loading &&= !isNewest();
    }
  }
}
