import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import type { CartLines } from '../cart/cart';
import { CartStore } from '../cart/cart.store';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { matchPresents, toPresent, type Present, type PresentSalePoints } from './present';

/** The buyer's presents: those still free, and those that lie in the cart. */
@Injectable({ providedIn: 'root' })
export class PresentService {
  private readonly api = inject(ApiService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly cart = inject(CartStore);

  readonly fullPresentList = signal<readonly Present[]>([]);
  private readonly matched = computed(() => matchPresents(this.fullPresentList(), this.cart.products()));
  /** The presents that can still be taken. */
  readonly localPresentList = computed(() => this.matched().left);
  readonly presentsInCart = computed(() => this.matched().taken);
  /** The present whose sale points the buyer wants to see. */
  private readonly salePointsForPresent = signal<PresentSalePoints | null>(null);

  /** The presents of the showcase that the buyer orders from; none while he has to choose it. */
  async loadAndPreparePresentList(): Promise<readonly Present[]> {
    const product_showcase_id = this.showCaseId();
    if (!product_showcase_id) {
      return [];
    }
    const { list } = await this.api.giftList({ product_showcase_id });
    const presents = list
      .map(toPresent)
      .sort((one, other) => one.realization_channel - other.realization_channel);
    this.fullPresentList.set(presents);
    return presents;
  }

  /** The café has these lines now, with the presents among them. */
  spend(ordered: CartLines): void {
    this.fullPresentList.update((presents) => matchPresents(presents, ordered).left);
  }

  setSalePointsForPresent(present: PresentSalePoints): void {
    this.salePointsForPresent.set(present);
  }

  getSalePointsForPresent(): PresentSalePoints | null {
    return this.salePointsForPresent();
  }

  cancelSalePointsForPresent(): void {
    this.salePointsForPresent.set(null);
  }

  private showCaseId(): Id | null {
    const { isMonoShowCase, isMultiShowCase } = this.appSettings;
    const id = isMonoShowCase
      ? this.shopSettings.showCases()[0]?.id
      : isMultiShowCase && this.cart.showCaseId();
    if (!id && (isMonoShowCase || isMultiShowCase)) {
      console.log(`не установлена витрина при активной мультивитрине${isMonoShowCase ? ' моновитрине' : ''}`);
    }
    return id || null;
  }
}
