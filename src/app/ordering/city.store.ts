import { computed, inject, Injectable, signal } from '@angular/core';
import { sameId, type Id } from '../backend/types/id';
import { ShopSettingsStore } from './shop-settings/shop-settings.store';

/** The buyer's city: menus, prices and cafés depend on it. The first page knows it before there is a cart. */
@Injectable({ providedIn: 'root' })
export class CityStore {
  private readonly shopSettings = inject(ShopSettingsStore);

  readonly id = signal<Id | null>(null);
  readonly name = computed(
    () => this.shopSettings.cities().find(({ id }) => sameId(id, this.id()))?.name ?? null,
  );
}
