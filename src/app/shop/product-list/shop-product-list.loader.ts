/*
 * Loads one category of the menu for the route's resolver and keeps the answer in signals that a
 * page can read. The category id from the route goes into the inherited load; fetch turns it into
 * a backend request, and onFill spreads the answer over the model's signals. On the way the
 * products' modifier details are handed to the cart service, so a page needn't do that itself.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import type { ProductListPageAnswer } from '../../backend/types/catalog';
import type { ProductRow } from '../../ordering/catalog/product-row';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import { toCategory, type Category } from '../category';
import { CurrentShowcase } from '../current-showcase';
import { injectListRows } from '../list-rows';

/** One category: what it holds and what is within it. */
export class ShopProductListModel extends LoadableModel {
  readonly category = signal<ProductListPageAnswer['category'] | undefined>(undefined);
  readonly categoryList = signal<readonly Category[]>([]);
  readonly productList = signal<readonly ProductRow[]>([]);
}

@Injectable({ providedIn: 'root' })
export class ShopProductListLoader extends FetchLoader<ShopProductListModel, string, ProductListPageAnswer> {
  private readonly api = inject(ApiService);
  private readonly order = inject(OrderService);
  private readonly shopCart = inject(ShopCartService);
  private readonly showcase = inject(CurrentShowcase);
  private readonly toRows = injectListRows();

  override resolve({ params }: ActivatedRouteSnapshot): Promise<ShopProductListModel> {
    return this.load(params['categoryId']);
  }

  override createTarget(): ShopProductListModel {
    return new ShopProductListModel();
  }

  protected override async fetch({ params }: { params: string }): Promise<ProductListPageAnswer> {
    // Later spreads win: the category id replaces one of the same name among the order's
    // parameters, and a field from the showcase would replace either. The showcase is awaited, so
    // the request leaves only once it has answered.
    const query = {
      ...this.order.getOrderParams(false),
      category_id: params,
      ...(await this.showcase.forRequest()),
    };
    return this.api.shopProductListPage(query, true);
  }

  override onFill(model: ShopProductListModel, answer: ProductListPageAnswer): void {
    const rows = this.toRows(answer.product_list);
    // Done before the list is set, so the details are with the cart service by the time a page
    // draws these products.
    rows.forEach(({ product }) => this.shopCart.saveModifiersDataInfo(product.modifiers_info));
    model.category.set(answer.category);
    model.categoryList.set(answer.category_list.map(toCategory));
    // What can be ordered comes first.
    model.productList.set([
      ...rows.filter(({ product }) => product.is_active),
      ...rows.filter(({ product }) => !product.is_active),
    ]);
  }
}
