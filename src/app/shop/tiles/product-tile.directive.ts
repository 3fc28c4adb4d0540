import { computed, Directive, inject, input, signal, type Signal } from '@angular/core';
import { add, remove, restaurantOutline } from 'ionicons/icons';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import type { ViewType } from '../view-type';

/** What a tile says about money and amounts; what isn't there isn't shown. */
export interface TileTexts {
  /** On the button that adds the first one; prices come without their sign. */
  oldPrice?: string;
  price: string;
  /** What the button's price is for: "/0.3 кг". */
  priceFor?: string;
  /** The price of one unit, for products with a weight. */
  unitPrice?: string;
  /** What the cart holds of it. */
  count: string;
  sum: string;
  oldSum?: string;
  quantity?: string;
}

/** A product in a list: its picture and name open its card, its price puts it into the cart. */
@Directive()
export abstract class ProductTile {
  protected readonly shopCart = inject(ShopCartService);
  protected readonly nav = inject(NavService);
  protected readonly addToCart = inject(AddToCartService);
  protected readonly hidesCart = inject(ShopSettingsStore).hide_mobile_app_cart;
  protected readonly isContainImageDisplay = inject(AppSettingsStateService).isContainImageDisplayInCatalog;

  readonly productRow = input.required<ProductRow>();
  readonly viewType = input<ViewType>();
  readonly search = input('');

  protected readonly product = computed(() => this.productRow().product);
  protected readonly icons = { add, remove, noPhoto: restaurantOutline };
  protected readonly imgWasLoad = signal(false);

  protected readonly count = computed(() => this.shopCart.countProduct(this.product().id));
  /** Names may hold markup; most don't, and are faster to draw. */
  protected readonly hasMarkup = computed(() => !!this.search() || /[<&]/.test(this.name()));
  protected abstract readonly name: Signal<string>;
  protected abstract readonly texts: Signal<TileTexts>;

  protected abstract openProductModal(): Promise<unknown>;

  /** Without a cart in the app, a price is only a price. */
  protected async onProductPriceClick(): Promise<void> {
    if (!this.hidesCart()) {
      await this.addToCart.buy(this.productRow(), () => this.openCard());
    }
  }

  protected abstract openCard(): Promise<unknown>;
}
