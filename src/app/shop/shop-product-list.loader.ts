/*
 * Loads one category and spreads the answer over the signals of its model. The route's categoryId
 * is the load parameter; the request adds the order's parameters and the showcase to it. While the
 * products become rows, their modifiers data goes into the cart service.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../backend/api.service';
import type { Product, ProductListPageAnswer } from '../backend/types/catalog';
import { OrderService } from '../ordering/cart/order.service';
import { ShopCartService } from '../ordering/cart/shop-cart.service';
import { ImageService } from '../core/image.service';
import { FetchLoader } from '../core/loader/data-loader';
import { LoadableModel } from '../core/loader/loadable-model';
import { toCategory, type Category } from './category';
import { CurrentShowcase } from './current-showcase';
import { toListedRow, type ListedProductRow } from './listed-product';

/** One category: what it holds and what is within it. */
export class ShopProductListModel extends LoadableModel {
  readonly category = signal<ProductListPageAnswer['category'] | undefined>(undefined);
  readonly categoryList = signal<readonly Category[]>([]);
  readonly productList = signal<readonly ListedProductRow[]>([]);
}

@Injectable({ providedIn: 'root' })
export class ShopProductListLoader extends FetchLoader<ShopProductListModel, string, ProductListPageAnswer> {
  private readonly api = inject(ApiService);
  private readonly order = inject(OrderService);
  private readonly images = inject(ImageService);
  private readonly cart = inject(ShopCartService);
  private readonly showcase = inject(CurrentShowcase);

  override resolve({ params }: ActivatedRouteSnapshot): Promise<ShopProductListModel> {
    return this.load(params['categoryId']);
  }

  override createTarget(): ShopProductListModel {
    return new ShopProductListModel();
  }

  protected override async fetch({ params }: { params: string }): Promise<ProductListPageAnswer> {
    // Later entries win: a key that the showcase also returns would replace the one above it.
    const query = {
      ...this.order.getOrderParams(false),
      category_id: params,
      ...(await this.showcase.forRequest()),
    };
    return this.api.shopProductListPage(query, true);
  }

  override onFill(model: ShopProductListModel, answer: ProductListPageAnswer): void {
    // Taking the values accepts an array as well as an object keyed by anything; a missing list
    // becomes an empty one.
    const rows = Object.values(answer.product_list ?? {}).map((entry) => this.toRow(entry));
    // Only a strict true counts, so a product without the field is listed among the inactive ones.
    const isActive = ({ product }: ListedProductRow) => product.is_active === true;
    model.category.set(answer.category);
    model.categoryList.set((answer.category_list ?? []).map(toCategory));
    // Active products come first, and each group keeps its order: inactive A, active B, active C
    // become B, C, A.
    model.productList.set([...rows.filter(isActive), ...rows.filter((row) => !isActive(row))]);
  }

  /**
   * Saves the modifiers data as a side effect, so each product must pass through here once per
   * answer.
   */
  private toRow(entry: Product): ListedProductRow {
    if (entry.modifiers_info) {
      this.cart.saveModifiersDataInfo(entry.modifiers_info);
    }
    return toListedRow(entry, (url) => this.tilePicture(url));
  }

  private tilePicture(url: string): string {
    const size = {
      width: 200,
      height: 200,
      coefficient: 2,
      format: 'jpg',
    } as const;
    // Without a resized address the tile gets an empty string, never undefined.
    return this.images.resizeCover({ url, ...size }) ?? '';
  }
}
