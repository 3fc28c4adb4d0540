/*
 * Ties the catalog's front page to what may change under it: links that lead here, login, the
 * balance, the showcase and the day. A link's wish is kept in wanted and handed to the slider when
 * the page comes into view. The slider and the page talk in offsets: scroll measures the content
 * and reports to SliderHelperService, and scrollAction carries out what the slider asks for. The
 * model arrives filled and is renewed through its own reload or the loader's loadBalance.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { walletOutline } from 'ionicons/icons';
import { AuthService } from '../../backend/auth.service';
import { BalanceService } from '../../backend/balance.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { reloadOnNewDay } from '../../core/loader/reload-on-new-day';
import { NavService } from '../../core/nav/nav.service';
import { onLedHere } from '../../core/nav/on-led-here';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { ShopCartButtonComponent } from '../cart-button/shop-cart-button.component';
import { TableCartButtonComponent } from '../cart-button/table-cart-button.component';
import { CurrentShowcase } from '../current-showcase';
import { ShopHeaderComponent } from '../header/shop-header.component';
import { reloadOnNewParams } from '../reload-on-new-params';
import { SearchListComponent } from '../search/search-list.component';
import { ShopCategoryComponent } from '../tiles/shop-category.component';
import { CategorySliderComponent, type ScrollSliderParams } from './category-slider.component';
import { ShopCategoryListLoader, type ShopCategoryListModel } from './shop-category-list.loader';
import { SliderHelperService } from './slider-helper.service';

/** The front page of the menu: its categories as tiles, or all of their products under a bar of categories. */
@Component({
  selector: 'app-shop-category-list',
  imports: [
    BottomMenuComponent,
    CategorySliderComponent,
    IonButton,
    IonContent,
    IonIcon,
    SearchListComponent,
    ShopCartButtonComponent,
    ShopCategoryComponent,
    ShopHeaderComponent,
    TableCartButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-category-list.page.html',
  styleUrl: './shop-category-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCategoryListPage implements ViewWillEnter, ViewDidEnter, ViewWillLeave {
  private readonly auth = inject(AuthService);
  private readonly cart = inject(CartStore);
  protected readonly balance = inject(BalanceService);
  private readonly loader = inject(ShopCategoryListLoader);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly orderState = inject(OrderStateService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly destination = inject(ChooseAddressService);
  private readonly showcase = inject(CurrentShowcase);
  private readonly sliderHelper = inject(SliderHelperService);
  /**
   * Null where there is no outlet; allowSwipeBack then does nothing.
   */
  private readonly pages = inject(IonRouterOutlet, { optional: true });

  /** The model that the route's resolver filled. */
  readonly data = input.required<ShopCategoryListModel>();

  private readonly myContent = viewChild.required(IonContent);

  protected readonly search = signal('');
  /**
   * Read once, when the page is created. Scroll reports are sent just for 'restaurant'.
   */
  protected readonly customerType = this.appSettings.categoriesTypeSlider ? 'restaurant' : 'retail';
  protected readonly isHome = this.appSettings.mainPageTypeCatalog;
  protected readonly isLoggedIn = computed(() => this.auth.isLogged());
  /** The category that the opener wants to be seen first. */
  protected readonly scrollSliderParams = signal<ScrollSliderParams>({});
  /**
   * The last link's wish, which waits here while the page is hidden.
   */
  private wanted: ScrollSliderParams = {};
  private isInSight = false;
  protected readonly hasBottomMenu = toSignal(inject(NavigationStateService).showBottomMenu$);
  /** Dishes for the order of a table have a way of their own. */
  protected readonly hasCartButton = computed(() => {
    // It takes both to turn this false: a desk number without isAddOrderAllow keeps the button.
    const { deskNumber, isAddOrderAllow } = this.orderState.getOrderState();
    return !(deskNumber && isAddOrderAllow);
  });
  protected readonly icon = walletOutline;

  constructor() {
    // Taken here, because inject no longer works inside the later render callback.
    const tracker = inject(ZentorService);
    onLedHere(({ isScrollToCategory, categoryId }) => {
      // A link makes a new object, so a second link to the same category scrolls again, while a
      // mere return to the page sets the same object and the signal stays quiet. A link without a
      // category drops the earlier wish.
      this.wanted = {
        isNeedInitialScroll: isScrollToCategory,
        scrollToCategoryId: categoryId && String(categoryId),
      };
      if (isScrollToCategory) {
        this.search.set('');
      }
      // Ionic calls no ionViewWillEnter for a page already in view, so its work is done here. A
      // hidden page gets it on entering.
      if (this.isInSight) {
        // He may have sat down at a table.
        void this.ionViewWillEnter();
        this.reloadForShowcase();
      }
    });
    reloadOnNewParams(() => this.data());
    reloadOnNewDay(() => this.data());
    // Whatever sheet led here has done its work.
    void this.modals.closeModal('isActionAndCloseModals');
    // He may sign in on the way to his first dish, too.
    let wasLoggedIn = untracked(this.isLoggedIn);
    // Loads the balance when the buyer goes from logged out to logged in, at most once for this
    // page. One who was logged in from the start is served by the loader's onFill.
    effect(() => {
      if (this.isHome && this.isLoggedIn() && !wasLoggedIn) {
        wasLoggedIn = true;
        untracked(() => void this.loader.loadBalance(this.data()));
      }
    });
    if (this.isHome) {
      this.balance
        .mayHaveChanged('catalog')
        .pipe(takeUntilDestroyed())
        .subscribe(() => this.isLoggedIn() && void this.loader.loadBalance(this.data(), true));
    }
    // The app's first page is there before the backend has said of which brand the order is.
    effect(() => this.isHome && this.reloadForShowcase());
    // Counts a visit when the page is first drawn. Coming back to a page that Ionic has kept
    // doesn't count again.
    afterNextRender(() => tracker.getEvents().page(ZentorGoal.VisitCatalogPage));
  }

  async ionViewWillEnter(): Promise<void> {
    this.isInSight = true;
    // Here is all of the menu, whatever banner the guest has looked at before.
    this.cart.showCaseIdFromBtn = '';
    // A hidden page can't scroll.
    this.scrollSliderParams.set(this.wanted);
    const point = this.orderState.getPhysicalSalePoint();
    if (this.orderState.getIsMobileOrderActive() && point) {
      // Comes last, so that the wish to scroll doesn't wait for it.
      await this.destination.setSalePoint(point);
    }
  }

  ionViewDidEnter(): void {
    this.allowSwipeBack(false);
  }

  ionViewWillLeave(): void {
    this.isInSight = false;
    // The outlet serves other pages too, so the gesture is given back on leaving.
    this.allowSwipeBack(true);
  }

  protected async login(): Promise<void> {
    await this.nav.openModal('LoginPage');
  }

  protected async scroll(): Promise<void> {
    if (this.customerType === 'restaurant') {
      const { scrollTop, scrollHeight, clientHeight } = await this.myContent().getScrollElement();
      // With a scrollHeight of 2000 and a clientHeight of 800 the end is at 1200, and anything
      // above 1190 counts as the end. The 10 pixels allow for fractional offsets. Content no
      // higher than the screen counts as the end even at 0.
      this.sliderHelper.scrolledInfo.next([scrollTop, scrollTop > scrollHeight - clientHeight - 10]);
    }
  }

  /**
   * No duration is given, so the content jumps at once. The slider drops just one report after
   * asking, and a gradual scroll would send several.
   */
  protected async scrollAction({ to }: { to: number }): Promise<void> {
    await this.myContent().scrollToPoint(0, to);
  }

  private reloadForShowcase(): void {
    const data = this.data();
    const { showCaseId } = data;
    // fetch writes the new id into the model before it asks the backend, so a call made meanwhile
    // finds the ids equal and starts nothing. After a failure the old id is put back and they
    // differ again. showCaseId is a plain field, so putting it back doesn't by itself run the
    // effect that calls this method.
    if (this.showcase.id !== showCaseId) {
      // The loader tells the buyer what went wrong. The next link here tries again.
      untracked(() => void data.reload().catch(() => (data.showCaseId = showCaseId)));
    }
  }

  /** There is nothing behind the app's first page. */
  private allowSwipeBack(isAllowed: boolean): void {
    if (this.isHome && this.pages) {
      this.pages.swipeGesture = isAllowed;
    }
  }
}
