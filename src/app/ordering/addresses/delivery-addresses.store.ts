import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import type { DeliveryAddress } from '../../backend/types/place';
import { DeliveryAddressService } from './delivery-address.service';

/** The buyer's delivery addresses by id, for every screen that names one of them. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressesStore {
  private readonly api = inject(ApiService);
  private readonly addresses = inject(DeliveryAddressService);
  private readonly byId = signal<Readonly<Record<string, DeliveryAddress>>>({});

  readonly map = this.byId.asReadonly();
  loading = false;
  loaded = false;

  /** Fetches the list unless it is there already; `force` fetches it again. Nobody waits for it. */
  load(force = false): void {
    if (!this.loading && (force || !this.loaded)) {
      void this.fetch();
    }
  }

  getTitle(id: Id | null | undefined): string {
    return this.addresses.prettyPrint(this.byId()[String(id)]);
  }

  private async fetch(): Promise<void> {
    this.loading = true;
    try {
      const { list } = await this.api.shippingAddressList();
      this.byId.set(Object.fromEntries((list ?? []).map((address) => [address.id, address])));
      this.loaded = true;
    } catch (error) {
      console.warn('[DeliveryAddressesStore] addresses not available', error);
    } finally {
      this.loading = false;
    }
  }
}
