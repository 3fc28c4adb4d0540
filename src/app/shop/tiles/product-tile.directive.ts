import { computed, Directive, inject, input, signal, type Signal } from '@angular/core';
import { add, remove } from 'ionicons/icons';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { round } from '../../ordering/cart/cart';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import { unitPrice, type Product } from '../../ordering/catalog/product';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { WeightConverterService } from '../../ordering/catalog/weight-converter.service';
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
  private readonly weights = inject(WeightConverterService);
  protected readonly hidesCart = inject(ShopSettingsStore).hide_mobile_app_cart;
  protected readonly isContainImageDisplay = inject(AppSettingsStateService).isContainImageDisplayInCatalog;

  readonly productRow = input.required<ProductRow>();
  readonly viewType = input<ViewType>();
  readonly search = input('');

  protected readonly product = computed(() => this.productRow().product);
  protected readonly icons = { add, remove };
  protected readonly pictureFormat?: 'png';
  protected readonly imgWasLoad = signal(false);

  protected readonly count = computed(() => this.shopCart.countProduct(this.product().id));
  /** Names may hold markup; most don't, and are faster to draw. */
  protected readonly hasMarkup = computed(() => !!this.search() || /[<&]/.test(this.name()));
  protected abstract readonly name: Signal<string>;
  protected abstract readonly texts: Signal<TileTexts>;

  /** What adding the first one costs. Of something sold by weight, that is the least amount. */
  protected pricesOf(product: Product): Pick<TileTexts, 'oldPrice' | 'price' | 'priceFor' | 'unitPrice'> {
    const { old_price, price_unit, quantity_min } = product;
    const price = unitPrice(product);
    const least = (price_unit && quantity_min) || 1;
    const prices = {
      oldPrice: old_price ? String(round(old_price * least)) : '',
      price: String(round(price * least)),
    };
    if (!price_unit) {
      return prices;
    }
    return {
      ...prices,
      priceFor: `/${this.weightOf(product, least)}`,
      unitPrice: `${price} ₽/${this.weightOf(product, 1)}`,
    };
  }

  /** "2", "0.3 кг" */
  protected quantityOf(product: Product, count: number): string {
    const amount = short(count * this.weights.unitSize(product));
    return product.unit === 'шт' ? String(amount) : `${amount} ${product.unit}`.trim();
  }

  private weightOf({ price_unit, price_factor }: Product, units: number): string {
    const weight = (price_factor || 1) * units;
    return price_unit === 'г'
      ? `${short(this.weights.toKilogram('г', weight))} кг`
      : `${short(weight)} ${price_unit}`;
  }

  protected abstract openProductModal(): Promise<unknown>;

  /** Without a cart in the app, a price is only a price. */
  protected async onProductPriceClick(): Promise<void> {
    if (!this.hidesCart()) {
      await this.addToCart.buy(this.productRow(), () => this.openCard());
    }
  }

  protected abstract openCard(): Promise<unknown>;
}

/** Without the tail that a sum of fractions grows. */
function short(value: number): number {
  return Number(value.toFixed(3));
}
