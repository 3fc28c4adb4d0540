/*
 * Ties the cart view together: it derives the rows from the cart, changes them through
 * `ShopCartService`, and guards the way to the checkout. Adding or removing a product raises
 * `isChanged` and requests a calculation; the next calculated cart lowers the flag, so counts are
 * uncertain only in between. Each entry to the page also requests a calculation, and its callback
 * prepares the recommendations. Clearing, whether the buyer asked for it or a calculation found
 * the cart empty, also resets bonuses, promo code, persons and cutlery.
 */
import {
  afterNextRender,
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  inputBinding,
  outputBinding,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { cartOutline, chevronForward, trashOutline } from 'ionicons/icons';
import { filter, map, pairwise, startWith, Subject, switchMap, timer } from 'rxjs';
import { AuthService } from '../../backend/auth.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AlertService } from '../../core/alert/alert.service';
import { SECOND_TAP_MS } from '../../core/controls/once-seen.directive';
import { QuantityIncrementerComponent } from '../../core/controls/quantity-incrementer.component';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { OrgService } from '../../core/org/org.service';
import { PieceDirective } from '../../core/pieces/pieces';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { BrandOfDishesService } from '../../ordering/cart/brand-of-dishes.service';
import { isService, rowOf, type CartDisplayItem } from '../../ordering/cart/cart';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { hasKit } from '../../ordering/catalog/product';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { NO_CUTLERY } from '../../ordering/contact/order-params-user-info.state';
import type { Present } from '../../ordering/presents/present';
import { PresentService } from '../../ordering/presents/present.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { TABLE_DIALOGS } from '../../ordering/table/table-dialogs';
import { OrderParamsButtonComponent } from '../order-params/order-params-button.component';
import { OrderButtonComponent } from '../order/order-button.component';
import { OrderMessagesComponent } from '../order/order-messages.component';
import { OrderTotalsComponent } from '../order/order-totals.component';
import { isToldAtPromocode } from '../order/promocode-refusal';
import { CartLineComponent } from './cart-line.component';
import { CartPresentComponent } from './cart-present.component';
import { CartRecommendationsComponent } from './cart-recommendations.component';
import { CartReductionsComponent } from './cart-reductions.component';
import { cutleryText } from './cutlery-text';
import { withoutPresents } from './without-presents';

/** What the buyer is about to order: he changes it here and goes on to the checkout. */
@Component({
  selector: 'app-shop-cart',
  imports: [
    CartLineComponent,
    CartPresentComponent,
    CartRecommendationsComponent,
    CartReductionsComponent,
    EmptyStateComponent,
    IonButton,
    IonContent,
    IonIcon,
    OrderButtonComponent,
    OrderParamsButtonComponent,
    OrderMessagesComponent,
    OrderTotalsComponent,
    PageHeaderComponent,
    PieceDirective,
    QuantityIncrementerComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-cart.page.html',
  styleUrl: './shop-cart.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCartPage {
  private readonly shopCart = inject(ShopCartService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly pages = inject(NavController);
  private readonly mobileOrder = inject(MobileOrderService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly presents = inject(PresentService);
  private readonly brandOfDishes = inject(BrandOfDishesService);
  protected readonly contact = inject(OrderParamsUserInfoStateService);
  protected readonly cart = inject(CartStore);
  protected readonly shopSettings = inject(ShopSettingsStore);

  /**
   * Both queries give undefined while the template doesn't show the child, hence the optional
   * calls in `ionViewWillEnter`.
   */
  private readonly reductions = viewChild(CartReductionsComponent);
  private readonly recommendations = viewChild(CartRecommendationsComponent);

  protected readonly table = computed(() => this.orderState.getOrderState());
  /**
   * A desk number is enough here, even when adding to the table's order isn't allowed.
   * `isTableOrder` needs both.
   */
  protected readonly isRegisteredDesk = computed(() => !!this.table().deskNumber);
  /** Whether the products go to the order of the buyer's table. */
  protected readonly isTableOrder = computed(() => this.isRegisteredDesk() && this.table().isAddOrderAllow);

  protected readonly items = computed(() => this.shopCart.prepareItemsForCart());
  /** Presents have rows of their own. */
  protected readonly lines = computed(() =>
    withoutPresents(
      this.items().filter(({ product }) => !isService(product)),
      this.presentsInCart(),
    ),
  );
  /**
   * `lines` above can refer to this field before it is assigned, because a computed runs only when
   * it is first read.
   */
  protected readonly presentsInCart = this.presents.presentsInCart;
  /** A delivery alone is no order. */
  protected readonly isCartEmpty = computed(() => this.items().every(({ product }) => isService(product)));

  /**
   * Carries the key of the row that now stands where a removed one stood, or undefined when the
   * removed row was the last. Each emission restarts the timer in `movedUp`, so after two quick
   * removals the newest row is guarded for the full time.
   */
  private readonly takesPlace = new Subject<string | undefined>();
  /** The row that has just moved up to where a dish has gone: a second tap on its "−" isn't meant for that one. */
  protected readonly movedUp = toSignal(
    this.takesPlace.pipe(
      switchMap((row) =>
        timer(SECOND_TAP_MS).pipe(
          map(() => undefined),
          startWith(row),
        ),
      ),
    ),
  );

  /**
   * Raised only by changes made on this page, so the calculation requested on entering doesn't
   * make the rows look uncertain.
   */
  private readonly isChanged = signal(false);
  /** Counts and prices are unknown from a change until its calculation. */
  protected readonly isCounting = computed(() => this.isChanged() && this.cart.loading());

  /**
   * The checkout stays closed until a calculation explicitly allows it; an undefined `canOrder`
   * blocks as well. While loading, the last answer may describe an earlier cart, and a single
   * inactive product is enough to block.
   */
  protected readonly isDisabled = computed(
    () =>
      this.cart.calcedCart().canOrder !== true ||
      this.cart.loading() ||
      this.items().some(({ product }) => !product.is_active),
  );

  protected readonly cutlery = computed(() => cutleryText(this.contact.getCutlery()));
  protected readonly icons = { clear: trashOutline, empty: cartOutline, open: chevronForward };

  /**
   * The array is built once, but its getters read the table's state, so later changes still reach
   * the piece.
   */
  protected readonly tableButtons: Binding[] = [
    inputBinding('qrUrlDesk', () => this.table().deskQrUrl),
    inputBinding('orderId', () => this.table().orderId),
    inputBinding('isAddOrderAllow', () => this.table().isAddOrderAllow),
  ];
  protected readonly tableCart: Binding[] = [
    inputBinding('items', this.items),
    outputBinding<{ product: CartDisplayItem; action: string }>('calculateItem', ({ product, action }) => {
      // The piece reports both actions through one output, so they are told apart by name here.
      if (action === 'add') {
        this.increaseItemCount(product);
      } else if (action === 'remove' && rowOf(product) !== this.movedUp()) {
        // This piece is given `items` rather than `lines`, so the place of a vanished row has to
        // be looked up in the same list.
        this.decreaseItemCount(product, this.items);
      }
    }),
  ];

  /**
   * Imported functions and globals are visible to the template only as members of the class.
   */
  protected readonly rowOf = rowOf;
  protected readonly isToldAtPromocode = isToldAtPromocode;
  protected readonly Infinity = Infinity;

  /**
   * Stays empty until a second navigation has ended during the life of this page, since one alone
   * makes no pair.
   */
  private previousRoute = '';

  constructor() {
    const ended = inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd));
    // Of each two navigations in a row the earlier address is kept: after ending at '/shop/order'
    // and then here, that is '/shop/order'. `goBack` depends on it.
    ended.pipe(pairwise(), takeUntilDestroyed()).subscribe(([before]) => {
      this.previousRoute = before.urlAfterRedirects;
    });
    // Only a new calculated cart runs this. Were the reads inside tracked, removing the last dish
    // would reset everything before its calculation had come, and the clearing could wake the
    // effect again through the signals it changes.
    effect(() => {
      this.cart.calcedCart();
      untracked(() => {
        this.isChanged.set(false);
        if (this.isCartEmpty()) {
          this.quietClearCart();
        }
      });
    });
    const zentor = inject(ZentorService);
    // Registered in the constructor, so the visit is reported once for each page instance and not
    // on later returns to the same one.
    afterNextRender(() => zentor.getEvents().page(ZentorGoal.VisitCartPage));
    void this.start();
  }

  /**
   * Ionic calls this on each entry, also when a kept page is shown again and the constructor
   * doesn't run. The recommendations wait for the callback because they read their blocks from the
   * calculated cart.
   */
  ionViewWillEnter(): void {
    // Not after a slow answer: by then the buyer may be typing.
    this.reductions()?.setInitialBonus();
    this.shopCart.remoteCalcCart(() => void this.recommendations()?.prepare());
  }

  protected async goToProduct({ product, modifiers }: CartDisplayItem): Promise<void> {
    // A tap on a product with a kit does nothing. For the others the modal also receives the
    // modifiers of this row.
    if (!hasKit(product)) {
      await this.nav.openModal('ShopProductViewModal', { product, modifiers });
    }
  }

  protected increaseItemCount({ product, feature }: CartDisplayItem): void {
    // Raised before the calculation is requested, so the count is marked as uncertain from the
    // start of loading.
    this.isChanged.set(true);
    this.shopCart.handleAddItem({ product, feature });
    this.shopCart.remoteCalcCart();
  }

  /**
   * `rows` has to be the list the buyer sees, as the row that moves up is found by position in it.
   * By default that is `lines`.
   */
  protected decreaseItemCount(item: CartDisplayItem, rows = this.lines): void {
    const { product, feature } = item;
    // A function rather than a stored list, because the rows are read once before the removal and
    // again after it.
    const names = () => rows().map(rowOf);
    // Taken before the removal: once the row is gone, its index would be -1.
    const place = names().indexOf(rowOf(item));
    this.isChanged.set(true);
    this.shopCart.remove({ product, feature });
    // A row whose count merely dropped stays in place, and nothing needs guarding. From rows A, B,
    // C, removing the last B emits C, and removing the last C emits undefined.
    if (!names().includes(rowOf(item))) {
      this.takesPlace.next(names()[place]);
    }
    this.shopCart.remoteCalcCart();
  }

  protected async removePresent({ id }: Present): Promise<void> {
    const agreed = await this.alerts.confirm({
      header: 'Вы действительно хотите удалить подарок?',
      noText: 'Отмена',
      yesText: 'Удалить',
    });
    // Looked up after the buyer has answered, so a present that left the cart while the question
    // was open isn't removed again.
    const line = this.cart.products()[id];
    if (agreed && line) {
      this.isChanged.set(true);
      this.shopCart.remove({ product: line.product });
      this.shopCart.remoteCalcCart();
    }
  }

  protected async openPresentModal(): Promise<void> {
    await this.nav.openModal('ProfilePresentModal');
  }

  protected increasePersons(): void {
    this.shopCart.increasePersons();
  }

  protected decreasePersons(): void {
    this.shopCart.decreasePersons();
  }

  protected async openCutlery(): Promise<void> {
    await this.nav.openModal('CutleryModal');
  }

  protected async clearCart(): Promise<void> {
    // At a registered desk the table's own dialog asks instead of the general one. Either way a
    // refusal leaves the cart as it is.
    const agreed = this.isRegisteredDesk()
      ? await this.tableDialogs.clearCart()
      : await this.alerts.confirm({
          message: 'Вы действительно хотите очистить корзину?',
          noText: 'Отмена',
          yesText: 'Очистить',
        });
    if (agreed) {
      this.quietClearCart();
    }
  }

  /**
   * The checks run in order and the first that fails ends the attempt: permission to pay, a sum
   * above nothing, the login, then the brand of dishes. The brand is asked about only after the
   * login has succeeded.
   */
  protected readonly goToShopCartOrder = oneRun(async (): Promise<void> => {
    if (!(await this.mobileOrder.isAllowToPay())) {
      return;
    }
    if (this.cart.isWorthless()) {
      await this.alerts.alert('Ошибка', 'Сумма заказа равна нулю');
    } else if ((await this.auth.suggestLoginIfUnlogged()) && (await this.brandOfDishes.isKnown())) {
      await this.nav.shopOrder();
    }
  });

  protected async goBack(): Promise<void> {
    const { depositCategory } = this.org.edition;
    // After the checkout, a step back could lead straight into it again, so the buyer goes to the
    // catalog instead: to the deposit category if the edition has one, otherwise to the shop.
    if (this.previousRoute !== '/shop/order') {
      // A link from outside has nothing behind it.
      void ((await this.pages.pop()) || this.nav.main());
    } else if (depositCategory) {
      await this.nav.shopProductList(depositCategory);
    } else {
      await this.nav.shop();
    }
  }

  private async start(): Promise<void> {
    // The delivery time and the presents are prepared only when this check lets the buyer stay.
    if (await this.auth.redirectMainUnlogged()) {
      this.cart.setFullDeliveryTime();
      // The constructor doesn't wait for `start`, so a rejection would go unhandled. It is logged
      // here and the cart works on without presents.
      await this.presents.loadAndPreparePresentList().catch((error: unknown) => {
        console.error('[ShopCartPage] presents not available', error);
      });
    }
  }

  private quietClearCart(): void {
    this.cart.writeOffBonus.set(0);
    this.cart.promocode.set('');
    this.contact.setPersons(1);
    this.contact.setCutlery(NO_CUTLERY);
    // The effect comes here after each calculation of an empty cart, so products are cleared only
    // if something is left. A lone delivery counts as empty for `isCartEmpty` but is still an
    // item, and is removed here.
    if (this.items().length || this.cart.count()) {
      this.shopCart.clearProducts();
    }
  }
}
