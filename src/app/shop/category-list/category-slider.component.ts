/*
 * Loads the products of the given categories in parallel, lays them out as one list of rows and
 * keeps a strip of tabs in step with it. Control runs both ways: a tapped tab or a wanted category
 * becomes an offset emitted by onChange, and the page's scroll reports, coming through
 * SliderHelperService, become a marked tab. Both directions rely on the row window's tops, which
 * follow the order of rows. A flag keeps a requested jump from being read as the buyer's own
 * scrolling.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ApiService } from '../../backend/api.service';
import { newestOnly } from '../../core/newest-only';
import { LoadingComponent } from '../../core/ui/loading.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { Product } from '../../ordering/catalog/product';
import type { ProductRow } from '../../ordering/catalog/product-row';
import type { Category } from '../category';
import { injectListRows } from '../list-rows';
import { pairs } from '../rows/row-range';
import { RowWindowComponent, type WindowRow } from '../rows/row-window.component';
import { SliderProductComponent } from '../tiles/slider-product.component';
import { injectViewType } from '../view-type';
import type { ShopCategoryListModel } from './shop-category-list.loader';
import { SliderHelperService } from './slider-helper.service';

/** A category's name, or a row of its products. */
interface SliderRow extends WindowRow {
  /**
   * Kept on name rows and product rows alike, so that a row found by its offset leads back to a
   * tab.
   */
  readonly category: Category;
  readonly products: readonly ProductRow[];
}

export interface ScrollSliderParams {
  isNeedInitialScroll?: boolean;
  scrollToCategoryId?: string;
}

/** The whole menu on one page, under a bar of its categories that keeps in step with the scrolling. */
@Component({
  selector: 'app-category-slider',
  imports: [LoadingComponent, RowWindowComponent, SliderProductComponent],
  templateUrl: './category-slider.component.html',
  styleUrls: ['./category-slider.component.scss', '../rows/product-rows.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorySliderComponent {
  private readonly order = inject(OrderService);
  private readonly cart = inject(CartStore);
  private readonly api = inject(ApiService);
  private readonly shopCart = inject(ShopCartService);
  private readonly toRows = injectListRows();
  private readonly destroyRef = inject(DestroyRef);

  readonly data = input.required<ShopCategoryListModel>();
  readonly scrollSliderParams = input<ScrollSliderParams>({});
  /** Asks the page to scroll to an offset. */
  readonly onChange = output<{ to: number }>();

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly tabs = viewChildren<ElementRef<HTMLElement>>('tab');
  private readonly rowWindow = viewChild<RowWindowComponent<SliderRow>>(RowWindowComponent);

  protected readonly viewType = injectViewType();
  /**
   * Goes to false once and stays so: a later load leaves the old rows in view until the new ones
   * come.
   */
  protected readonly isLoading = signal(true);
  protected readonly activeSlide = signal(0);
  protected readonly rows = signal<readonly SliderRow[]>([]);
  private readonly beginLoading = newestOnly();

  /** Set when the page was asked to scroll: its next report is no wish of the buyer's. */
  private isScrolledByAction = false;

  constructor() {
    inject(SliderHelperService)
      .scrolledInfo.pipe(takeUntilDestroyed())
      .subscribe(([scrolledTop, hasScrolledBottom]) => {
        if (this.isScrolledByAction) {
          this.isScrolledByAction = false;
        } else {
          this.reactOnScrolling(scrolledTop, hasScrolledBottom);
        }
      });
    // The page asks for other categories when the order's place or time has changed.
    effect(() => {
      const categories = this.data().categoryList();
      // uploadData reads isLoading before its first await. Tracked, the end of the first load
      // would start a second one.
      untracked(() => void this.uploadData(categories));
    });
    // Also while the page is open, somebody may lead to a category.
    effect(() => {
      // Read just to be tracked. During the first load nothing happens here, as uploadData sets
      // off the first jump itself.
      this.scrollSliderParams();
      untracked(() => !this.isLoading() && this.scrollToWantedCategory());
    });
  }

  protected categoryClick(index: number): void {
    this.activate(index);
    // A category without products has its place before the next one's, or at the end.
    const next = new Set(
      this.data()
        .categoryList()
        .slice(index)
        .map(({ id }) => id),
    );
    // For an empty category the first row of a later one is found. With none left findIndex gives
    // -1, and at(-1) is the last of tops, the end of the list.
    const row = this.rows().findIndex(({ category }) => next.has(category.id));
    const to = this.rowWindow()?.tops().at(row);
    // Without an offset there is no jump and no report to skip. The flag must stay down then, or
    // it would swallow the buyer's next scroll.
    if (to !== undefined) {
      this.isScrolledByAction = true;
      this.onChange.emit({ to });
    }
  }

  private async uploadData(categories: readonly Category[]): Promise<void> {
    const isFirst = this.isLoading();
    const isNewest = this.beginLoading();
    try {
      const rows = await this.uploadAllCategories(categories);
      // A late answer for earlier categories must not replace the rows of a newer load.
      if (!isNewest()) {
        return;
      }
      this.rows.set(rows);
      if (isFirst) {
        // The offsets come from the rendered row window, and setting the signal has rendered
        // nothing yet, hence the delay.
        const timer = setTimeout(() => this.scrollToWantedCategory(), 100);
        this.destroyRef.onDestroy(() => clearTimeout(timer));
      }
    } catch (error) {
      console.warn('[CategorySliderComponent] products not available', error);
    }
    this.isLoading.set(false);
  }

  private async uploadAllCategories(categories: readonly Category[]): Promise<SliderRow[]> {
    const query = { ...this.order.getOrderParams(), product_showcase_id: this.cart.showCaseId() };
    // The sections keep the order of the categories whichever answer comes first, and one failure
    // rejects the whole. A category without products adds not even its name.
    const sections = await Promise.all(
      categories.map(async (category) => {
        const answer = await this.api.shopProductListPage({ ...query, category_id: category.id }, true);
        const products = this.toRows(answer.product_list).map(withSortedModifiers);
        return products.length > 0 ? this.rowsOf(category, products) : [];
      }),
    );
    const products = sections.flat().flatMap((row) => row.products);
    this.shopCart.saveModifiersDataInfo(
      Object.assign({}, ...products.map(({ product }) => product.modifiers_info)),
    );
    return sections.flat();
  }

  private scrollToWantedCategory(): void {
    const { isNeedInitialScroll, scrollToCategoryId } = this.scrollSliderParams();
    // String lets a numeric id match the parameter. An unknown id gives -1 and no jump.
    const index = this.data()
      .categoryList()
      .findIndex(({ id }) => String(id) === scrollToCategoryId);
    if (isNeedInitialScroll && index >= 0) {
      this.categoryClick(index);
    }
  }

  /** Marks the category at the top of the screen; at the end of the page, the last one. */
  private reactOnScrolling(scrolledTop: number, hasScrolledBottom: boolean): void {
    const tops = this.rowWindow()?.tops();
    if (!tops || this.rows().length === 0) {
      return;
    }
    const categories = this.data().categoryList();
    // The next row's top is where this one ends: with tops 0, 200, 400, 600 an offset of 399 finds
    // the second row and 400 the third.
    const row = this.rows().find((_, index) => scrolledTop < tops[index + 1]!);
    // A short last category may never reach the top of the screen, so the end of the page decides
    // before the offset does.
    if (hasScrolledBottom) {
      this.activate(categories.length - 1);
    } else if (row) {
      this.activate(categories.findIndex(({ id }) => id === row.category.id));
    }
  }

  private activate(index: number): void {
    if (index === this.activeSlide()) {
      return;
    }
    this.activeSlide.set(index);
    const tab = this.tabs()[index]?.nativeElement;
    const strip = this.strip().nativeElement;
    if (tab) {
      // Puts the tab in the middle: one that is 100 wide at 500, in a strip 300 wide, gives 500 -
      // 100 = 400 and has 100 free on either side.
      const middle = tab.offsetLeft - (strip.clientWidth - tab.offsetWidth) / 2;
      strip.scrollTo({ left: middle, behavior: 'smooth' });
    }
  }

  private rowsOf(category: Category, products: readonly ProductRow[]): SliderRow[] {
    // Three products make two lines in the column view and three otherwise. The row keys below
    // come from the category's id and the line's number, so they stay the same when a new load
    // brings the same menu.
    const lines = this.viewType === 'column' ? pairs(products) : products.map((product) => [product]);
    return [
      { key: `name ${category.id}`, kind: 'name', category, products: [] },
      ...lines.map((line, index) => ({
        key: `${category.id} ${index}`,
        kind: 'products',
        category,
        products: line,
      })),
    ];
  }
}

/** On this page the members of a group stand in the order of their names. */
function withSortedModifiers(row: ProductRow): ProductRow {
  const { groups } = row.product.modifiers;
  if (!groups) {
    return row;
  }
  // sort works in place, so it gets a copy. The groups and the product are copied as well, which
  // leaves the row passed in as it was.
  const sorted = groups.map((group) => ({
    ...group,
    modifiers: [...group.modifiers].sort((one, other) => one.name.localeCompare(other.name)),
  }));
  const product: Product = { ...row.product, modifiers: { ...row.product.modifiers, groups: sorted } };
  return { ...row, product };
}
