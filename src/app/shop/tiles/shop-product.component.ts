/*
 * Supplies the shared tile template with the name, the texts and the sheet of a product, laid out
 * as a row or a column. The name and texts are computed from the inputs and the cart, so they
 * follow a change of either. Opening goes in two steps: openProductModal decides whether the sheet
 * may open, and openCard picks the one for a kit or for a plain product.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TruncatePipe } from '../../core/pipes/truncate.pipe';
import { NoPictureComponent } from '../../core/ui/no-picture.component';
import { hasKit } from '../../ordering/catalog/product';
import { MenuPicturePipe } from '../menu-picture.pipe';
import { ShopBadgeComponent } from '../product/shop-badge.component';
import { HighlightPipe } from './highlight.pipe';
import { ProductTile, type TileTexts } from './product-tile.directive';

/** A product of a category's page or a search. */
@Component({
  selector: 'app-shop-product',
  imports: [HighlightPipe, IonIcon, MenuPicturePipe, NoPictureComponent, ShopBadgeComponent],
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
  protected override readonly pictureFormat = 'png';

  protected override readonly name = computed(() =>
    this.viewType() === 'column' ? cut(this.productRow().name) : this.productRow().name,
  );

  /**
   * What comes after pricesOf overrides it, so the order of the spreads matters. A product with a
   * price_unit counts in weight, three steps of 100 г reading 0.3 кг, while others show the bare
   * number. In a row such a product gets its quantity in place of the old sum.
   */
  protected override readonly texts = computed((): TileTexts => {
    const product = this.product();
    const { id, old_price, price_unit } = product;
    const count = this.count();
    const quantity = price_unit ? this.quantityOf(product, count) : String(count);
    const isWideByWeight = this.viewType() === 'row' && !!price_unit;
    return {
      ...this.pricesOf(product),
      // Beside a weight there is no room for it.
      ...(price_unit && { oldPrice: '' }),
      count: quantity,
      sum: (this.shopCart.getCart()?.products[id]?.sum ?? 0).toFixed(1),
      ...(isWideByWeight ? { quantity } : { oldSum: old_price ? (old_price * count).toFixed(1) : '' }),
    };
  });

  protected async openProductModal(): Promise<void> {
    // With a hidden cart the card opens without a check. Otherwise a failed check ends the tap
    // with no sheet.
    if (this.hidesCart() || (await this.addToCart.checkProduct(this.productRow()))) {
      await this.openCard();
    }
  }

  protected openCard(): Promise<unknown> {
    const product = this.product();
    const inputs = { product, viewType: this.viewType(), hideProduct: product.is_hidden };
    return this.nav.openModal(hasKit(product) ? 'ShopProductViewComboModal' : 'ShopProductViewModal', inputs);
  }
}

/**
 * Made by hand outside Angular's injector, which works only as long as the pipe injects nothing.
 */
const truncate = new TruncatePipe();
const cut = (name: string) => truncate.transform(name, 27);
