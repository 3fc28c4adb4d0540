/*
 * Offers a row per product and passes a tap on to AddToCartService, together with a way to open
 * the product's own window. Whether something was added is then read from CartStore, by comparing
 * its count before and after. A product that is inactive or not available today stays in the list
 * with its button disabled.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { CartStore } from '../../ordering/cart/cart.store';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import { hasKit } from '../../ordering/catalog/product';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { TABLE_DIALOGS } from '../../ordering/table/table-dialogs';
import { TablePriceComponent } from './table-price.component';

/** The products of a category for guests at a table: a plain list, a tap adds one. */
@Component({
  selector: 'app-registered-desk-product-list',
  imports: [IonIcon, TablePriceComponent],
  template: `
    @for (row of productList(); track row.product.id) {
      <div class="row">
        <span>{{ row.name }}</span>
        <app-table-price [price]="row.product.price" [quantityMin]="row.product.quantity_min" />
        <button
          type="button"
          class="add"
          [attr.aria-label]="'Добавить: ' + row.name"
          [disabled]="!row.product.is_active || !row.product.available_today"
          (click)="addToCart(row)"
        >
          <ion-icon aria-hidden="true" [icon]="icon" />
        </button>
      </div>
    }
  `,
  styleUrl: './table-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskProductListComponent {
  private readonly flow = inject(AddToCartService);
  private readonly cart = inject(CartStore);
  private readonly nav = inject(NavService);
  private readonly dialogs = inject(TABLE_DIALOGS);

  readonly productList = input<readonly ProductRow[]>([]);

  protected readonly icon = chevronForward;

  /**
   * `buy` gets the window as a callback, so the window opens if and when that service calls it;
   * products with a kit get the combo one.
   */
  protected readonly addToCart = oneRun(async (row: ProductRow): Promise<void> => {
    const { product } = row;
    const before = this.cart.count();
    await this.flow.buy(row, () =>
      this.nav.openModal(hasKit(product) ? 'ShopProductViewComboModal' : 'ShopProductViewModal', { product }),
    );
    // The count is what tells a purchase from a change of mind: 2 before and 3 after brings the
    // confirmation, 2 and 2 brings nothing.
    if (this.cart.count() > before) {
      await this.dialogs.addedToCart(product.name);
    }
  });
}
