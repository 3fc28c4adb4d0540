/*
 * Searches the menu on the server whenever the typed text or the cart's flag changes, and shows
 * the categories and products of the newest answer. An effect starts each search, the retry button
 * starts it again by the same method, and a guard lets only the latest one write its result. The
 * products are filtered once more on the client, so the list follows the typing before the next
 * answer arrives. The loading and empty states appear only when there are neither categories nor
 * matching products.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { newestOnly } from '../../core/newest-only';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { toCategory, type Category } from '../category';
import { injectListRows } from '../list-rows';
import { ProductRowsComponent } from '../rows/product-rows.component';
import { ShopCategoryComponent } from '../tiles/shop-category.component';

/** What the whole menu has under the words typed into a catalog page. */
@Component({
  selector: 'app-search-list',
  imports: [
    EmptyStateComponent,
    LoadFailedComponent,
    LoadingComponent,
    ProductRowsComponent,
    ShopCategoryComponent,
  ],
  template: `
    <div class="categories">
      @for (category of categories(); track category.id) {
        <app-shop-category fromClassicMenu isHeadCategory customerType="list" [category]="category" />
      }
    </div>
    @if (found().length > 0) {
      <app-product-rows viewType="column" [rows]="found()" [search]="search()" />
    } @else if (state() === 'failed') {
      <app-load-failed (again)="doSearch(search())" />
    } @else if (categories().length === 0) {
      @if (state() === 'loading') {
        <app-loading />
      } @else {
        <app-empty-state title="Ничего не нашлось" />
      }
    }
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
  private readonly toRows = injectListRows();

  /** Keyboards end a suggested word with a blank. */
  readonly search = input('', { transform: (text: string) => text.trim() });
  /** The page that is searched from; the search covers all of them. */
  readonly categoryId = input('');

  protected readonly categories = signal<readonly Category[]>([]);
  private readonly productRow = signal<readonly ProductRow[]>([]);
  /**
   * Rows of the last answer stay until a new one replaces them, so this narrows them at once:
   * after "ко", typing "кофе" keeps only the names that contain "кофе". Both sides are lowercased,
   * so case doesn't matter.
   */
  protected readonly found = computed(() => {
    const search = this.search().toLowerCase();
    return this.productRow().filter(({ name }) => name.toLowerCase().includes(search));
  });

  protected readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');
  private readonly beginSearch = newestOnly();

  constructor() {
    effect(() => {
      const search = this.search();
      // Another place can mean another menu.
      this.cart.changedFlag();
      // An empty text sends no request and leaves the last answer and the state as they are.
      if (search) {
        // Signals that the search reads before its first await would otherwise become triggers of
        // this effect too.
        untracked(() => void this.doSearch(search));
      }
    });
    // Whoever has stopped searching needn't know that it failed.
    inject(DestroyRef).onDestroy(() => this.beginSearch());
  }

  protected async doSearch(search: string): Promise<void> {
    // Must come before the request: starting a search outdates the earlier ones, whose answers may
    // arrive later than this one's.
    const isNewest = this.beginSearch();
    this.state.set('loading');
    try {
      const answer = await this.api.shopProductSearchListPage({
        ...this.order.getOrderParams(),
        product_name: search,
        product_showcase_id: this.cart.showCaseId(),
      });
      if (isNewest()) {
        this.categories.set(answer.category_list.map(toCategory));
        this.productRow.set(this.toRows(answer.product_list));
        this.state.set('loaded');
      }
    } catch (error) {
      // An outdated failure stays silent, since a newer search already owns the state. The state
      // is set first, so that the retry doesn't wait for the alert.
      if (isNewest()) {
        this.state.set('failed');
        await this.alerts.error(error);
      }
    }
  }
}
