/*
 * Fetches the top categories of the current showcase, fills in missing pictures and puts the
 * result into a model of signals. resolve hands over to the inherited load, for which
 * createTarget, fetch and onFill are the hooks. The balance comes by a request of its own once the
 * categories are set, and the page may ask for it again through loadBalance. Failed pictures or a
 * failed balance don't take the categories away.
 */
import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { BalanceService } from '../../backend/balance.service';
import type { CategoryEntry, RootCategoryAnswer } from '../../backend/types/catalog';
import type { Id } from '../../backend/types/id';
import type { MainPageAnswer } from '../../backend/types/main-page';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import type { LoaderRequest } from '../../core/loader/loader-request';
import { OrgService } from '../../core/org/org.service';
import { toCategory, type Category } from '../category';
import { CurrentShowcase } from '../current-showcase';

/** The catalog's first page: its categories and the buyer's bonuses. */
export class ShopCategoryListModel extends LoadableModel {
  readonly categoryList = signal<readonly Category[]>([]);
  /**
   * Stays 0 until loadBalance succeeds; a failed request keeps the last value.
   */
  readonly balance = signal(0);
  /** Whose categories they are. */
  showCaseId: Id | null = null;

  setBalance(balance: number): void {
    this.balance.set(balance);
  }
}

@Injectable({ providedIn: 'root' })
export class ShopCategoryListLoader extends FetchLoader<ShopCategoryListModel, void, RootCategoryAnswer> {
  private readonly api = inject(ApiService);
  private readonly balance = inject(BalanceService);
  private readonly order = inject(OrderService);
  private readonly cart = inject(CartStore);
  private readonly org = inject(OrgService);
  private readonly showcase = inject(CurrentShowcase);

  override resolve(): Promise<ShopCategoryListModel> {
    return this.load();
  }

  override createTarget(): ShopCategoryListModel {
    return new ShopCategoryListModel();
  }

  protected override async fetch({
    isReloading,
    target,
  }: LoaderRequest<ShopCategoryListModel, void, RootCategoryAnswer>): Promise<RootCategoryAnswer> {
    // Noted before the first await: ShopCategoryListPage compares this id with the current
    // showcase and would otherwise start another reload while this one is under way.
    target.showCaseId = this.showcase.id;
    const { order_time = null } = this.order.getOrderParams(false);
    const query = { order_time, ...(await this.showcase.forRequest()) };
    // A reload sets this whatever the edition says.
    const isFresh = this.org.edition.hasFreshCatalog || isReloading;
    const answer = await this.api.shopRootCategoryListPage(query, isFresh);
    return {
      ...answer,
      category_list: await this.withPictures(answer.category_list),
    };
  }

  override onFill(model: ShopCategoryListModel, { category_list }: RootCategoryAnswer): void {
    model.categoryList.set(category_list.map(toCategory));
    // Not awaited, so a slow balance doesn't hold up the categories. A failed request is caught
    // inside loadBalance.
    void this.loadBalance(model);
  }

  /** The page is open by the time the balance comes. */
  async loadBalance(model: ShopCategoryListModel, isQuiet = false): Promise<void> {
    const cityId = this.cart.cityId();
    try {
      // Without a city the field is left out of the query, not sent empty.
      const query = cityId ? { city_id: cityId } : {};
      const answer = await this.balance.ask(() => this.api.mainPage(query, true));
      model.setBalance(balanceOf(answer.card));
      this.balance.show('catalog', answer);
    } catch (error) {
      // The page passes true for refreshes in the background, and those fail without a message.
      if (!isQuiet) {
        await this.alerts.error(error);
      }
    }
  }

  /** A category without a picture of its own borrows one from what is in it. */
  private async withPictures(categories: CategoryEntry[]): Promise<CategoryEntry[]> {
    try {
      // The await has to stand inside the try, or a rejection would pass the catch by. One failed
      // lookup gives up the borrowed pictures altogether, and the list stays as the backend sent
      // it.
      return await Promise.all(
        categories.map(async (category) =>
          category.raw_image_url
            ? category
            : {
                ...category,
                raw_image_url: await this.pictureFrom(category.id),
              },
        ),
      );
    } catch (error) {
      console.error('[ShopCategoryListLoader] pictures not available', error);
      return categories;
    }
  }

  private async pictureFrom(categoryId: string): Promise<string> {
    const showCaseId = this.cart.showCaseId();
    const {
      product_list: [product],
      category_list,
    } = await this.api.shopProductListPage({
      category_id: categoryId,
      ...(showCaseId && { product_showcase_id: String(showCaseId) }),
    });
    // An empty string is passed over like a missing one. A category with neither products nor
    // subcategories ends with ''.
    return product?.full_image_url || category_list[0]?.raw_image_url || '';
  }
}

/** Some backends write the field in another way. */
function balanceOf(card: MainPageAnswer['card']): number {
  const other = card as { balanceTotal?: number } | undefined;
  // A balance of 0 in the first field is kept and not looked up in the second; a missing card
  // gives 0.
  return card?.balance_total ?? other?.balanceTotal ?? 0;
}
