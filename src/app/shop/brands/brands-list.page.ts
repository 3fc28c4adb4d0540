/*
 * Lists the cart's brands with their pictures and takes the one the buyer taps. `OrderService`
 * decides whether the brand may be taken, and only its consent opens the categories. A lone brand
 * goes the same way without a tap as soon as the page is entered.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ViewWillEnter } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBack } from 'ionicons/icons';
import type { Brand } from '../../backend/types/shop-settings';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { MessagesButtonComponent } from '../../navigation/messages-button/messages-button.component';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';

/** Whose food it will be: the choice of a brand comes before its menu. */
@Component({
  selector: 'app-brands-list',
  imports: [
    BottomMenuComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    MessagesButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './brands-list.page.html',
  styleUrl: './brands-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandsListPage implements ViewWillEnter {
  private readonly nav = inject(NavService);
  private readonly cart = inject(CartStore);
  private readonly images = inject(ImageService);
  private readonly order = inject(OrderService);

  /**
   * Follows the cart's brands: pictures are worked out again only when those change, not whenever
   * the template is checked.
   */
  protected readonly list = computed(() =>
    this.cart.brands().map((brand) => ({ brand, picture: this.getResizedImage(brand.img) })),
  );
  /**
   * Undefined until the stream has given a value, so the template has to take that like false.
   * `toSignal` needs the injection context that a field initializer has, and ends the subscription
   * with the page.
   */
  protected readonly hasBottomMenu = toSignal(inject(NavigationStateService).showBottomMenu$);
  protected readonly backIcon = chevronBack;

  constructor() {
    // Whatever sheet led here has done its work.
    void inject(ModalCtrlService).closeModal('isActionAndCloseModals');
  }

  /**
   * Ionic calls this on every entry, not just the first, so coming back with a lone brand leads on
   * again. With no brands `only` is undefined, with two `another` is set, and in both cases the
   * page stays.
   */
  async ionViewWillEnter(): Promise<void> {
    const [only, another] = this.cart.brands();
    if (only && !another) {
      await this.onBrandClick(only);
    }
  }

  /**
   * Taps and `ionViewWillEnter` share this one wrapped function. When `takeBrand` refuses or
   * throws, there is no navigation and the buyer stays on the list.
   */
  protected readonly onBrandClick = oneRun(async (brand: Brand): Promise<void> => {
    if (await this.order.takeBrand([brand.id])) {
      await this.nav.shopCategoryList();
    }
  });

  protected async goBack(): Promise<void> {
    await this.nav.main();
  }

  /**
   * A brand may have no picture address, and the result may be null, so the template must be ready
   * for a brand without a picture.
   */
  private getResizedImage(url: string | undefined): string | null {
    return this.images.resizeCover({ url, width: 100, height: 100, coefficient: 2 });
  }
}
