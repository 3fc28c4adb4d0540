import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TruncatePipe } from '../../core/pipes/truncate.pipe';
import { round } from '../../ordering/cart/cart';
import { hasKit, unitPrice, type Product } from '../../ordering/catalog/product';
import { WeightConverterService } from '../../ordering/catalog/weight-converter.service';
import { MenuPicturePipe } from '../menu-picture.pipe';
import { ShopBadgeComponent } from '../product/shop-badge.component';
import { HighlightPipe } from './highlight.pipe';
import { ProductTile, type TileTexts } from './product-tile.directive';

/** A product of a category's page or a search. */
@Component({
  selector: 'app-shop-product',
  imports: [HighlightPipe, IonIcon, MenuPicturePipe, ShopBadgeComponent],
  templateUrl: './product-tile.html',
  styleUrl: './product-tile.scss',
  host: {
    '[class.as-row]': 'viewType() === "row"',
    '[class.as-column]': 'viewType() === "column"',
    'data-location-qa': 'catalog',
    'data-block-qa': 'product-in-one-row',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductComponent extends ProductTile {
  private readonly weights = inject(WeightConverterService);

  protected override readonly name = computed(() =>
    this.viewType() === 'column' ? cut(this.productRow().name) : this.productRow().name,
  );

  protected override readonly texts = computed((): TileTexts => {
    const product = this.product();
    const count = this.count();
    const { old_price, price_unit, unit } = product;
    const price = unitPrice(product);
    const common = {
      oldPrice: old_price ? String(old_price) : '',
      sum: (this.shopCart.getCart()?.products[product.id]?.sum ?? 0).toFixed(1),
      oldSum: old_price ? (old_price * count).toFixed(1) : '',
    };
    if (!price_unit) {
      return { ...common, price: String(price), count: String(count) };
    }
    const weight = product.quantity_min ? this.weightOf(product, count) : '';
    return {
      ...common,
      price: String(round(price * (product.quantity_min || 1))),
      priceFor: `/${this.unitOfTheProduct(product, product.quantity_min || 1)}`,
      unitPrice: `${price} ₽/${this.unitOfTheProduct(product)}`,
      count: weight || String(count),
      ...(this.viewType() === 'row' && {
        oldSum: '',
        quantity: weight || [count, unit === 'шт' ? '' : unit].join(' ').trim(),
      }),
    };
  });

  protected async openProductModal(): Promise<void> {
    if (this.hidesCart() || (await this.addToCart.checkProduct(this.productRow()))) {
      await this.openCard();
    }
  }

  protected openCard(): Promise<unknown> {
    const product = this.product();
    const inputs = { product, viewType: this.viewType(), hideProduct: product.is_hidden };
    return this.nav.openModal(hasKit(product) ? 'ShopProductViewComboModal' : 'ShopProductViewModal', inputs);
  }

  /** "0.3 кг": what so many units weigh. */
  private unitOfTheProduct({ price_unit, price_factor }: Product, units = 1): string {
    const weight = (price_factor || 1) * units;
    return price_unit === 'г'
      ? `${short(this.weights.toKilogram('г', weight))} кг`
      : `${short(weight)} ${price_unit}`;
  }

  private weightOf({ price_unit, price_factor, unit }: Product, count: number): string {
    const weight = count * (price_factor || 1);
    return `${short(price_unit === 'г' ? weight / 1000 : weight)} ${unit}`.trim();
  }
}

const truncate = new TruncatePipe();
const cut = (name: string) => truncate.transform(name, 27);

/** Without the tail that a sum of fractions grows. */
function short(value: number): number {
  return Number(value.toFixed(3));
}
