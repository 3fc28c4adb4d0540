/*
 * Cuts a flat list of products into lines and hands them to the row window, which draws only those
 * near the screen. In the view type 'column' a line holds up to two products, otherwise one.
 * Without a view type nothing is drawn.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { ShopProductComponent } from '../tiles/shop-product.component';
import type { ViewType } from '../view-type';
import { pairs } from './row-range';
import { RowWindowComponent } from './row-window.component';

/** Products two to a row, or one below the other. */
@Component({
  selector: 'app-product-rows',
  imports: [RowWindowComponent, ShopProductComponent],
  template: `
    @if (viewType()) {
      <app-row-window [rows]="lines()">
        <ng-template let-line>
          <div class="products" [class.pair]="viewType() === 'column'">
            @for (row of line.products; track row.product.id) {
              <app-shop-product [viewType]="viewType()" [productRow]="row" [search]="search()" />
            }
          </div>
        </ng-template>
      </app-row-window>
    }
  `,
  styleUrl: './product-rows.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRowsComponent {
  readonly rows = input.required<readonly ProductRow[]>();
  readonly viewType = input<ViewType>();
  readonly search = input('');

  protected readonly lines = computed(() => {
    const rows = this.rows();
    const lines = this.viewType() === 'column' ? pairs(rows) : rows.map((row) => [row]);
    // The key joins the ids, so products 7 and 9 give "7 9", and a line with other products
    // becomes another element. The shared kind lets one measured height serve all lines.
    return lines.map((products) => ({
      key: products.map(({ product }) => product.id).join(' '),
      kind: 'products',
      products,
    }));
  });
}
