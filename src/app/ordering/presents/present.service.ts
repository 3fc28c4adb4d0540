import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import type { CartLines } from '../cart/cart';
import { CartStore } from '../cart/cart.store';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { isFor, isForCart, matchPresents, toPresent, type Present, type PresentSalePoints } from './present';

type GivenProduct = Parameters<typeof isFor>[1];

/** The buyer's presents: those still free, and those that lie in the cart. */
@Injectable({ providedIn: 'root' })
export class PresentService {
  private readonly api = inject(ApiService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly cart = inject(CartStore);

  readonly fullPresentList = signal<readonly Present[]>([]);
  /** The presents that can still be taken. */
  readonly localPresentList = signal<readonly Present[]>([]);
  readonly presentsInCart = signal<readonly Present[]>([]);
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
    this.filterCartProducts();
    return presents;
  }

  /** Tells the presents that lie in the cart already from those still free. */
  filterCartProducts(): void {
    const { taken, left } = matchPresents(this.fullPresentList(), this.cart.products());
    this.presentsInCart.set(taken);
    this.localPresentList.set(left);
  }

  /** Begins to match the presents with the cart anew. */
  returnAll(): void {
    this.presentsInCart.set([]);
    this.localPresentList.set(this.fullPresentList());
  }

  /** A product has come into the cart: a present of it, if any, is no longer free. */
  deleteFromLocalPresentList(product: GivenProduct): void {
    const present = this.localPresentList().find((free) => isFor(free, product) && isForCart(free));
    if (present) {
      this.presentsInCart.update((taken) => [...taken, present]);
      this.localPresentList.update((free) => free.filter((other) => other !== present));
    }
  }

  /** The café has these lines now, with the presents among them. */
  spend(ordered: CartLines): void {
    this.fullPresentList.update((presents) => matchPresents(presents, ordered).left);
    this.filterCartProducts();
  }

  /** A product has left the cart: its present, if it was one, is free again. */
  addToLocalPresentList(product: GivenProduct): void {
    const all = this.fullPresentList().filter((present) => isFor(present, product) && isForCart(present));
    const free = this.localPresentList().filter((present) => isFor(present, product) && isForCart(present));
    if (all.length > free.length) {
      this.localPresentList.update((list) => [...list, all.at(-1)!]);
      const returned = this.presentsInCart().find((present) => isFor(present, product));
      this.presentsInCart.update((taken) => taken.filter((present) => present !== returned));
    }
  }

  /** How many presents of a product there are, with or without those that only the till gives out. */
  getCountPresentInFullList(productId: string, withoutTillOnly = false): number {
    return this.fullPresentList().filter(
      (present) => present.id === productId && (!withoutTillOnly || isForCart(present)),
    ).length;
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
