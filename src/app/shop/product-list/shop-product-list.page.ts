/*
 * Shows one category out of the model that the route hands over, and reports the visit once the
 * page is drawn. The lists are read through the model's signals, so refilling the model reaches
 * the page without a new input. The banner's showcase id makes a round trip: it is copied from the
 * cart store when the guest is led here, and written back to the store on each entry.
 */
import {
  afterNextRender,
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  inputBinding,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { reloadOnNewDay } from '../../core/loader/reload-on-new-day';
import { onLedHere } from '../../core/nav/on-led-here';
import { PieceDirective } from '../../core/pieces/pieces';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { ShopCartButtonComponent } from '../cart-button/shop-cart-button.component';
import { TableCartButtonComponent } from '../cart-button/table-cart-button.component';
import { ShopHeaderComponent } from '../header/shop-header.component';
import { reloadOnNewParams } from '../reload-on-new-params';
import { ProductRowsComponent } from '../rows/product-rows.component';
import { SearchListComponent } from '../search/search-list.component';
import { ShopCategoryComponent } from '../tiles/shop-category.component';
import { injectViewType } from '../view-type';
import type { ShopProductListModel } from './shop-product-list.loader';

/** One category of the menu: the categories within it, then its products. */
@Component({
  selector: 'app-shop-product-list',
  imports: [
    BottomMenuComponent,
    EmptyStateComponent,
    IonContent,
    PieceDirective,
    ProductRowsComponent,
    SearchListComponent,
    ShopCartButtonComponent,
    ShopCategoryComponent,
    ShopHeaderComponent,
    TableCartButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-product-list.page.html',
  styleUrl: './shop-product-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductListPage implements ViewWillEnter {
  private readonly cart = inject(CartStore);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly orderState = inject(OrderStateService);

  /** The model that the route's resolver filled. */
  readonly data = input.required<ShopProductListModel>();

  /** That of the banner which led here. It counts again when the guest comes back from the rest of the menu. */
  private showCaseIdFromBtn = '';

  protected readonly search = signal('');
  protected readonly viewType = injectViewType();
  /**
   * The retail setting wins when both are on, and undefined means that neither is. It is read once
   * while the page is constructed, so a page that already exists keeps its value.
   */
  protected readonly customerType = this.appSettings.categoriesTypeRetail
    ? 'retail'
    : this.appSettings.categoriesTypeList
      ? 'list'
      : undefined;
  protected readonly hasBottomMenu = toSignal(inject(NavigationStateService).showBottomMenu$);

  /**
   * An empty desk number, or a 0, counts as no desk, and then the order can't be a table order
   * either.
   */
  protected readonly isRegisteredDesk = computed(() => !!this.orderState.getOrderState().deskNumber);
  /** Whether the products go to the order of the buyer's table. */
  protected readonly isTableOrder = computed(
    () => this.isRegisteredDesk() && this.orderState.getOrderState().isAddOrderAllow,
  );
  protected readonly hasProducts = computed(() => this.data().productList().length > 0);

  /**
   * A getter and not the list itself: what is created with these bindings gets the new rows
   * whenever the model or its product list changes.
   */
  protected readonly tableListBindings: Binding[] = [
    inputBinding('productList', () => this.data().productList()),
  ];

  constructor() {
    const tracker = inject(ZentorService);
    // The rest of the menu leads to the same page as the banner.
    onLedHere(() => (this.showCaseIdFromBtn = this.cart.showCaseIdFromBtn));
    // Both take a getter, because the required input has no value yet while the constructor runs
    // and reading it here would throw.
    reloadOnNewParams(() => this.data());
    reloadOnNewDay(() => this.data());
    // By the first render the input is set. The callback runs once, so a later reload or return to
    // this page instance sends no second event. Without a category the event goes out with an
    // empty id and name.
    afterNextRender(() => {
      const { id = '', name = '' } = this.data().category() ?? {};
      void tracker.getEvents().page(ZentorGoal.VisitCatalogPage, { item_id: id, item_name: name });
    });
  }

  ionViewWillEnter(): void {
    // An empty id is written as well: as long as the field is '', entering clears what another
    // page left in the store.
    this.cart.showCaseIdFromBtn = this.showCaseIdFromBtn;
  }
}
