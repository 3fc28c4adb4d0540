import {
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  inputBinding,
  model,
} from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBack, chevronForward, storefrontOutline } from 'ionicons/icons';
import { sameId } from '../../backend/types/id';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { PieceDirective } from '../../core/pieces/pieces';
import { SpokenLabelsDirective } from '../../core/ui/spoken-labels.directive';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { MenuButtonComponent } from '../../navigation/menu-button/menu-button.component';
import { MessagesButtonComponent } from '../../navigation/messages-button/messages-button.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';

/**
 * The top of the catalog's pages: the way back, how and where the order goes, and the search. At a table
 * it tells which one it is. A page's own buttons go inside.
 */
@Component({
  selector: 'app-shop-header',
  imports: [
    IonBackButton,
    IonButton,
    IonButtons,
    IonHeader,
    IonIcon,
    IonSearchbar,
    IonTitle,
    IonToolbar,
    MenuButtonComponent,
    MessagesButtonComponent,
    PieceDirective,
    SpokenLabelsDirective,
    VarTextPipe,
  ],
  templateUrl: './shop-header.component.html',
  styleUrl: './shop-header.component.scss',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopHeaderComponent {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly cart = inject(CartStore);
  private readonly nav = inject(NavService);

  readonly title = input('');
  /** Whether the page is the app's first one, with the side menu in place of the way back. */
  readonly isHome = input(false);
  /** Whether all of the menu begins here. */
  readonly isRoot = input(false);
  readonly search = model('');

  protected readonly isCatalogHome = this.appSettings.mainPageTypeCatalog;
  protected readonly allowSearch = computed(
    () => this.shopSettings.allow_search_in_product_list() && !this.appSettings.categoriesTypeSlider,
  );
  /** Whose menu it is. With a full cart, or from the app's first page, no other way leads to the other brands. */
  protected readonly brand = computed(() => {
    const brands = this.isRoot() && this.shopSettings.is_brands_enabled() ? this.cart.brands() : [];
    return brands.length > 1 && brands.find(({ id }) => sameId(id, this.cart.brandId()));
  });
  protected readonly desk = computed(() => this.orderState.getOrderState());
  protected readonly isRegisteredDesk = computed(() => !!this.desk().deskNumber);

  protected readonly deskBindings: Binding[] = [
    inputBinding('qrUrlDesk', () => this.desk().deskQrUrl),
    inputBinding('orderId', () => this.desk().orderId),
    inputBinding('isAddOrderAllow', () => this.desk().isAddOrderAllow),
  ];
  protected readonly backIcon = chevronBack;
  protected readonly brandIcon = storefrontOutline;
  protected readonly openIcon = chevronForward;

  protected async chooseBrand(): Promise<void> {
    await this.nav.brandsList();
  }
}
