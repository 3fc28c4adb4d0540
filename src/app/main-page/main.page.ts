/*
 * Runs the home screen. It either moves on to the catalog or shows the blocks of the model,
 * numbered by place and let in one after another as those above them are drawn. While the page is
 * in view, two subscriptions bring fresh data: entering makes them and leaving ends them. A reload
 * that fails leaves the old data standing, and a pending update stays marked until a reload
 * succeeds.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { MainMenuService } from '../navigation/main-menu.service';
import { MenuButtonComponent } from '../navigation/menu-button/menu-button.component';
import { LoadFailedComponent } from '../core/ui/load-failed.component';
import { LineIconComponent } from '../core/ui/line-icon.component';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { ViewDidLeave, ViewWillEnter } from '@ionic/angular';
import type { Subscription } from 'rxjs';
import { BalanceService } from '../backend/balance.service';
import { Session } from '../backend/session';
import type { BalanceBlock } from '../backend/types/main-page';
import { ZentorGoal } from '../backend/tracker/zentor-goal';
import { CityStore } from '../ordering/city.store';
import { injectLater } from '../core/inject-later';
import { SplashScreenDevice } from '../platform/splash-screen-device';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { AppLoadingStateService } from '../core/app-state/app-loading-state.service';
import { AppStateService } from '../core/app-state/app-state.service';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { NavService } from '../core/nav/nav.service';
import { OrgService } from '../core/org/org.service';
import { ShopSettingsStore } from '../ordering/shop-settings/shop-settings.store';
import { StyleStateService } from '../core/style/style-state.service';
import { VariablesStateService } from '../core/variables/variables-state.service';
import { BottomMenuComponent } from '../navigation/bottom-menu/bottom-menu.component';
import { isBlockShown } from './blocks/block-table';
import { FillProfileBlockComponent } from './blocks/fill-profile/fill-profile-block.component';
import { MainPageMapComponent } from '../places/main-map/main-page-map.component';
import { MainPageBlockDirective } from './blocks/main-page-block.directive';
import { reloadOnNewDay } from '../core/loader/reload-on-new-day';
import type { MainPageModel } from '../core/main-page/main-page.model';
import { MainPageDataLoader } from './main-page-data.loader';
import { NavigationStateService } from '../navigation/navigation-state.service';
import { MessagesButtonComponent } from '../navigation/messages-button/messages-button.component';
import { ReceiptReminderComponent } from './receipt-reminder/receipt-reminder.component';
import { RefresherComponent } from './refresher/refresher.component';

/** The home screen: the loyalty card and whatever else the backend has put below it. */
@Component({
  selector: 'app-main',
  imports: [
    BottomMenuComponent,
    FillProfileBlockComponent,
    IonButtons,
    IonContent,
    IonHeader,
    LineIconComponent,
    LoadFailedComponent,
    MenuButtonComponent,
    IonToolbar,
    MainPageBlockDirective,
    MainPageMapComponent,
    MessagesButtonComponent,
    ReceiptReminderComponent,
    RefresherComponent,
  ],
  templateUrl: './main.page.html',
  styleUrl: './main.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPage implements OnInit, ViewWillEnter, ViewDidLeave {
  /**
   * Comes by a dynamic import, so callers await the store first and then its method.
   */
  private readonly cart = injectLater(() => import('../ordering/cart/cart.store').then((m) => m.CartStore));
  private readonly balance = inject(BalanceService);
  private readonly city = inject(CityStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly appState = inject(AppStateService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly loader = inject(MainPageDataLoader);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly navigation = inject(NavigationStateService);
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly tracker = injectLater(() =>
    import('../backend/tracker/zentor.service').then((m) => m.ZentorService),
  );
  private readonly variables = inject(VariablesStateService);
  private readonly style = inject(StyleStateService);
  protected readonly org = inject(OrgService);
  private readonly appSettings = inject(AppSettingsStateService);

  /** The model that the route's resolver filled. */
  readonly data = input.required<MainPageModel>();

  /** What the page opens as. Settings that change while it is in sight count from the next start. */
  protected readonly isCatalog = this.appSettings.mainPageTypeCatalog;
  protected readonly isDefault = this.appSettings.mainPageTypeDefault;
  protected readonly isMap = this.appSettings.mainPageTypeMap;

  /** A pull may refresh only while the page stands at its very top. */
  protected readonly allowRefresher = signal(true);

  protected readonly isUserLogged = inject(Session).isLogged;
  protected readonly isUncovered = this.splashScreen.isUncovered;
  protected readonly title = computed(() => this.variables.getVariable('organization.header.title'));
  /**
   * A city without a name counts as none, even where several cities are enabled.
   */
  protected readonly hasCity = computed(
    () => this.shopSettings.is_multi_cities_enabled() && !!this.city.name(),
  );
  protected readonly cityName = this.city.name;
  protected readonly organizations = toSignal(this.appState.organizations);
  protected readonly organization = toSignal(this.appState.currentOrganization);

  /** Stands even where nothing else does: it is the way to sign in. */
  protected readonly card: BalanceBlock = { type: 'balance', params: {} };
  /** The blocks, each with its place among those that are shown. */
  protected readonly blocks = computed(() => {
    // Counting starts from 0 at each change of the model's blocks or of what `isBlockShown` reads
    // from signals.
    const data = this.data();
    let place = 0;
    return data.blocks().map((block) => {
      const isShown = isBlockShown(block, data);
      // A hidden block takes the number of the next shown one without using it up: shown, hidden,
      // shown gives 0, 1, 1.
      return { block, isShown, place: isShown ? place++ : place };
    });
  });
  /** Blocks down to the card make the first picture; each other comes once the one above it stands. */
  protected readonly drawn = linkedSignal<number, number>({
    // A count, not a place: a card at place 2 lets 3 blocks in at first. Without a card it is 1.
    source: () => (this.blocks().find(({ block }) => block.type === 'balance')?.place ?? 0) + 1,
    // Never falls below the earlier count, so a refresh that moves the card up doesn't take away
    // blocks that already stand.
    computation: (first, previous) => Math.max(first, previous?.value ?? 0),
  });
  /**
   * An answer without a message leaves an empty string in the model, and then nothing is asked of
   * the buyer even if the profile isn't filled.
   */
  protected readonly isProfileWanted = computed(() => {
    const data = this.data();
    return data.isLoggedIn() && !data.profile_filled() && !!data.fill_profile_message();
  });

  /** Whether header and page are of one colour, so that no line should part them. */
  protected readonly isHeaderFlat = computed(() => {
    const { navBackgroundColor, mainPageBackgroundColor } = this.style.getStyleStateInstance();
    return navBackgroundColor === mainPageBackgroundColor;
  });

  /**
   * Both are set only between entering and leaving the page.
   */
  private reloadWatch?: Subscription;
  private balanceWatch?: Subscription;

  constructor() {
    // Takes a function, because a required input can't be read yet in the constructor.
    reloadOnNewDay(() => this.data());
    // Runs after the first render only, so coming back to a page that was kept alive isn't
    // reported again.
    afterNextRender(() => this.reportVisit());
  }

  /**
   * As a catalog the page only passes the buyer on, without animation. Otherwise it clears the
   * cart's brand, but not before the splash screen is gone.
   */
  async ngOnInit(): Promise<void> {
    if (this.isCatalog) {
      await this.nav.navigateRoot('/shop/category-list', { animated: false });
    } else {
      await this.splashScreen.uncovered;
      await (await this.cart()).setBrandId(null);
    }
  }

  /**
   * Ionic keeps a page alive when another covers it, so this runs at each return, unlike
   * `ngOnInit`. `??=` keeps a repeated entry from subscribing twice.
   */
  async ionViewWillEnter(): Promise<void> {
    // The mark is read when the signal comes, not when the page subscribes. With an update pending
    // the page reloads in any case; without one `follow()` reloads only for another buyer or city.
    this.reloadWatch ??= this.mainPageUpdate.isChangeFlagUpdateNow.subscribe(
      () => void (this.mainPageUpdate.getIsNeedUpdateLater() ? this.catchUp() : this.loader.follow()),
    );
    // A changed balance always reloads, as neither buyer nor city would tell of it.
    this.balanceWatch ??= this.balance.mayHaveChanged('card').subscribe(() => void this.catchUp());
    this.loadingState.setSplashScreenState(false);
    this.loadingState.setMainPageLoadedState();
    // Not awaited: it waits for the splash screen, and entering shouldn't.
    void this.releaseBrand();
    // Catches an update that was marked while the page was out of view and not subscribed.
    if (this.mainPageUpdate.getIsNeedUpdateLater()) {
      await this.catchUp();
    }
  }

  /**
   * The fields are emptied as well; otherwise `??=` would find the closed subscriptions at the
   * next entry and make no new ones.
   */
  ionViewDidLeave(): void {
    this.reloadWatch?.unsubscribe();
    this.reloadWatch = undefined;
    this.balanceWatch?.unsubscribe();
    this.balanceWatch = undefined;
  }

  /**
   * Lets in the block below the one at `place`, though not while the splash screen still covers
   * the page.
   */
  protected async drawNext(place: number): Promise<void> {
    await this.splashScreen.uncovered;
    // Lets the page answer a finger in between.
    await new Promise((resolve) => setTimeout(resolve));
    // With place 2 drawn the count becomes 4, which covers places 0 to 3. Blocks of the first
    // picture may report in any order, so a lower result must not reduce the count.
    this.drawn.update((count) => Math.max(count, place + 2));
  }

  /**
   * Both loads run side by side and turn their failures into plain results, so the refresher is
   * hidden even when nothing came. Without an event there is no refresher to hide.
   */
  protected async doRefresh(event?: { target: RefresherComponent }): Promise<void> {
    await Promise.all([this.reload(), this.loadMissingMenus()]);
    await event?.target.hideRefresher();
  }

  /**
   * Reloads once `openModal` resolves, without comparing the city before and after.
   */
  protected async chooseCity(): Promise<void> {
    await this.nav.openModal('CitiesListPage');
    await this.reload();
  }

  protected async chooseCountry(): Promise<void> {
    await this.nav.openModal('SetCountryModalComponent');
  }

  /** From here the buyer may order from another brand. A cart with products keeps its own. */
  private async releaseBrand(): Promise<void> {
    // The cart is looked at only after this wait, so the check below sees its brand as it is then.
    await this.splashScreen.uncovered;
    const cart = await this.cart();
    // A cart without a brand is left alone, which spares a needless call.
    if (!this.isCatalog && cart.brandId()) {
      // What the backend can't be told now is made up for before the next calculation.
      await cart.setBrandId(null).catch(() => undefined);
    }
  }

  /**
   * The mark is cleared only after fresh data came. After a failure it stays, and the next entry
   * or signal tries again.
   */
  private async catchUp(): Promise<void> {
    if (await this.reload()) {
      this.mainPageUpdate.setIsNeedUpdateLater(false);
    }
  }

  /** A first start may have got none, and without them there is no way on. */
  private async loadMissingMenus(): Promise<void> {
    // Asks only while there is no bottom menu. A failure is dropped, so that it can't break off
    // the refresh that runs beside it.
    if (!this.navigation.showBottomMenu) {
      await this.mainMenu.callApiMainMenu(this.city.id(), true).catch(() => undefined);
    }
  }

  private async reportVisit(): Promise<void> {
    // The tracker's code is loaded here, after the page has been rendered.
    const tracker = await this.tracker();
    await tracker.getEvents().page(ZentorGoal.VisitMainPage);
  }

  /** Whether fresh data came; else the page keeps what it has. */
  private reload(): Promise<boolean> {
    // Turns a rejection into false, so callers need no `catch` of their own.
    return this.data()
      .reload()
      .then(
        () => true,
        () => false,
      );
  }
}
