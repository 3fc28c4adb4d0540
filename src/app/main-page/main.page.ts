import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { ViewDidLeave, ViewWillEnter } from '@ionic/angular';
import { chevronDown } from 'ionicons/icons';
import type { Subscription } from 'rxjs';
import { AuthService } from '../backend/auth.service';
import { ZentorGoal } from '../backend/tracker/zentor-goal';
import { ZentorService } from '../backend/tracker/zentor.service';
import { CartStore } from '../ordering/cart/cart.store';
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
import { drawnInTurn } from './blocks/drawn-in-turn';
import { FillProfileBlockComponent } from './blocks/fill-profile/fill-profile-block.component';
import { MainPageMapComponent } from '../places/main-map/main-page-map.component';
import { MainPageBlockDirective } from './blocks/main-page-block.directive';
import type { MainPageModel } from '../core/main-page/main-page.model';
import { MainPageDataLoader } from './main-page-data.loader';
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
    IonIcon,
    IonMenuButton,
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
  private readonly auth = inject(AuthService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly appState = inject(AppStateService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly loader = inject(MainPageDataLoader);
  private readonly nav = inject(NavService);
  private readonly zentor = inject(ZentorService);
  private readonly variables = inject(VariablesStateService);
  private readonly style = inject(StyleStateService);
  protected readonly org = inject(OrgService);
  protected readonly appSettings = inject(AppSettingsStateService);

  /** The model that the route's resolver filled. */
  readonly data = input.required<MainPageModel>();

  /** A pull may refresh only while the page stands at its very top. */
  protected readonly allowRefresher = signal(true);

  protected readonly isUserLogged = computed(() => this.auth.isLogged());
  protected readonly title = computed(() => this.variables.getVariable('organization.header.title'));
  protected readonly hasCity = computed(
    () => this.shopSettings.is_multi_cities_enabled() && !!this.cart.cityId(),
  );
  protected readonly cityName = this.cart.cityName;
  protected readonly organizations = toSignal(this.appState.organizations);
  protected readonly organization = toSignal(this.appState.currentOrganization);

  protected readonly blocks = computed(() => {
    const data = this.data();
    return data.blocks().map((block) => ({ block, isShown: isBlockShown(block, data) }));
  });
  /** Blocks down to the card make the first picture; the others follow it one by one. */
  protected readonly drawn = drawnInTurn(
    () => this.blocks().findIndex(({ block }) => block.type === 'balance') + 1,
    () => this.blocks().length,
  );
  protected readonly isProfileWanted = computed(() => {
    const data = this.data();
    return data.isLoggedIn() && !data.profile_filled() && !!data.fill_profile_message();
  });

  /** Whether the brand's own styles draw the menu button. */
  protected readonly hasOwnMenuIcon = computed(() =>
    this.style.getStyleStateInstance().customCss?.includes('icon-menu'),
  );
  /** Whether header and page are of one colour, so that no line should part them. */
  protected readonly isHeaderFlat = computed(() => {
    const { navBackgroundColor, mainPageBackgroundColor } = this.style.getStyleStateInstance();
    return navBackgroundColor === mainPageBackgroundColor;
  });

  protected readonly chevronIcon = chevronDown;

  private reloadWatch?: Subscription;

  constructor() {
    afterNextRender(() => this.zentor.getEvents().goal(ZentorGoal.VisitMainPage));
  }

  async ngOnInit(): Promise<void> {
    if (this.appSettings.mainPageTypeCatalog) {
      await this.nav.navigateRoot('/shop/category-list', { animated: false });
    } else {
      await this.cart.setBrandId(null);
    }
  }

  async ionViewWillEnter(): Promise<void> {
    this.reloadWatch ??= this.mainPageUpdate.isChangeFlagUpdateNow.subscribe(() => void this.loader.follow());
    this.loadingState.setSplashScreenState(false);
    this.loadingState.setMainPageLoadedState();
    if (this.mainPageUpdate.getIsNeedUpdateLater() && (await this.reload())) {
      this.mainPageUpdate.setIsNeedUpdateLater(false);
    }
  }

  ionViewDidLeave(): void {
    this.reloadWatch?.unsubscribe();
    this.reloadWatch = undefined;
  }

  protected async doRefresh(event?: { target: RefresherComponent }): Promise<void> {
    await this.reload();
    await event?.target.hideRefresher();
  }

  protected async chooseCity(): Promise<void> {
    await this.nav.openModal('CitiesListPage');
    await this.reload();
  }

  protected async chooseCountry(): Promise<void> {
    await this.nav.openModal('SetCountryModalComponent');
  }

  /** Whether fresh data came; else the page keeps what it has. */
  private reload(): Promise<boolean> {
    return this.data()
      .reload()
      .then(
        () => true,
        () => false,
      );
  }
}
