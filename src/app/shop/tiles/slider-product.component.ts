/*
 * Fills the same tile template as ShopProductComponent, but reckons the sum itself from a price
 * and the count, where the other takes the sum that the cart holds. Its selector shares the
 * element name with ShopCategoryComponent, and the attribute beside it decides which of the two a
 * template gets.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cutText } from '../../core/texts';
import { NoPictureComponent } from '../../core/ui/no-picture.component';
import { round } from '../../ordering/cart/cart';
import { unitPrice } from '../../ordering/catalog/product';
import { MenuPicturePipe } from '../menu-picture.pipe';
import { ShopBadgeComponent } from '../product/shop-badge.component';
import { HighlightPipe } from './highlight.pipe';
import { ProductTile, type TileTexts } from './product-tile.directive';

/** A product of the category slider. */
@Component({
  selector: 'app-shop-category[fromSlider]',
  imports: [HighlightPipe, IonIcon, MenuPicturePipe, NoPictureComponent, ShopBadgeComponent],
  templateUrl: './product-tile.html',
  styleUrl: './product-tile.scss',
  host: { '[class.as-row]': 'viewType() === "row"', '[class.as-column]': 'viewType() === "column"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SliderProductComponent extends ProductTile {
  protected override readonly name = computed(() => cutText(this.productRow().name, 30));

  /**
   * With a count of 0 the cart isn't asked for a price, and the plain one is used.
   */
  protected override readonly texts = computed((): TileTexts => {
    const product = this.product();
    const { id, old_price } = product;
    const count = this.count();
    // The wide layout tells the plain price, the narrow one what has been added as well.
    const price =
      !count || this.viewType() === 'row' ? unitPrice(product) : this.shopCart.getPriceWithModifiers(id);
    // The sum is rounded and written as it is, while the old sum keeps one decimal: 300 × 2 gives
    // 600.0. Without an old price the old sum is empty. The oldPrice from pricesOf stays, also for
    // goods sold by weight.
    return {
      ...this.pricesOf(product),
      count: this.quantityOf(product, count),
      sum: String(round(price * count)),
      oldSum: old_price ? (old_price * count).toFixed(1) : '',
    };
  });

  protected async openProductModal(): Promise<void> {
    if (!this.hidesCart() && (await this.addToCart.checkProduct(this.productRow()))) {
      await this.openCard();
    }
  }

  protected openCard(): Promise<unknown> {
    return this.nav.openModal('ShopProductViewModal', {
      product: this.product(),
      viewType: this.viewType(),
    });
  }
}
