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
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { MenuButtonComponent } from '../../navigation/menu-button/menu-button.component';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBack } from 'ionicons/icons';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { PieceDirective } from '../../core/pieces/pieces';
import { MessagesButtonComponent } from '../../navigation/messages-button/messages-button.component';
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
    IonButtons,
    IonHeader,
    MenuButtonComponent,
    IonSearchbar,
    IonTitle,
    IonToolbar,
    MessagesButtonComponent,
    PieceDirective,
  ],
  templateUrl: './shop-header.component.html',
  styleUrl: './shop-header.component.scss',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopHeaderComponent {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly orderState = inject(OrderStateService);
  private readonly allowsSearch = inject(ShopSettingsStore).allow_search_in_product_list;

  readonly title = input('');
  /** Whether the page is the app's first one, with the side menu in place of the way back. */
  readonly isHome = input(false);
  readonly search = model('');

  protected readonly isCatalogHome = this.appSettings.mainPageTypeCatalog;
  protected readonly allowSearch = computed(
    () =>
      this.allowsSearch() && (this.appSettings.categoriesTypeRetail || this.appSettings.categoriesTypeList),
  );
  protected readonly desk = computed(() => this.orderState.getOrderState());
  protected readonly isRegisteredDesk = computed(() => !!this.desk().deskNumber);

  protected readonly deskBindings: Binding[] = [
    inputBinding('qrUrlDesk', () => this.desk().deskQrUrl),
    inputBinding('orderId', () => this.desk().orderId),
    inputBinding('isAddOrderAllow', () => this.desk().isAddOrderAllow),
  ];
  protected readonly backIcon = chevronBack;
}
