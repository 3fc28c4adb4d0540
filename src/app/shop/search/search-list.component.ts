import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { newestOnly } from '../../core/newest-only';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { toProductRow, type ProductRow } from '../../ordering/catalog/product-row';
import { toCategory, type Category } from '../category';
import { ProductRowsComponent } from '../rows/product-rows.component';
import { ShopCategoryComponent } from '../tiles/shop-category.component';

/** What the whole menu has under the words typed into a catalog page. */
@Component({
  selector: 'app-search-list',
  imports: [ProductRowsComponent, ShopCategoryComponent],
  template: `
    <div class="categories">
      @for (category of categories(); track category.id) {
        <app-shop-category fromClassicMenu isHeadCategory customerType="list" [category]="category" />
      }
    </div>
    <app-product-rows viewType="column" [rows]="found()" [search]="search()" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--s-3) 0 115px;
    }

    .categories {
      display: grid;
      gap: var(--s-2);
      padding: 0 var(--s-4) var(--s-2);

      &:empty {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchListComponent {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly order = inject(OrderService);
  private readonly cart = inject(CartStore);

  /** Keyboards end a suggested word with a blank. */
  readonly search = input('', { transform: (text: string) => text.trim() });
  /** The page that is searched from; the search covers all of them. */
  readonly categoryId = input('');

  protected readonly categories = signal<readonly Category[]>([]);
  private readonly productRow = signal<readonly ProductRow[]>([]);
  protected readonly found = computed(() => {
    const search = this.search().toLowerCase();
    return this.productRow().filter(({ name }) => name.toLowerCase().includes(search));
  });

  private readonly beginSearch = newestOnly();

  constructor() {
    effect(() => {
      const search = this.search();
      if (search) {
        untracked(() => void this.doSearch(search));
      }
    });
  }

  private async doSearch(search: string): Promise<void> {
    const isNewest = this.beginSearch();
    try {
      const answer = await this.api.shopProductSearchListPage({
        ...this.order.getOrderParams(),
        product_name: search,
        product_showcase_id: this.cart.showCaseId(),
      });
      if (isNewest()) {
        this.categories.set((answer.category_list ?? []).map(toCategory));
        this.productRow.set(Object.values(answer.product_list ?? {}).map(toProductRow));
      }
    } catch (error) {
      if (isNewest()) {
        await this.alerts.error(error);
      }
    }
  }
}
