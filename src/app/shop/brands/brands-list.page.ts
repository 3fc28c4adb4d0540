import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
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
import { sameId } from '../../backend/types/id';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { MessagesButtonComponent } from '../../navigation/messages-button/messages-button.component';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartKeeperService } from '../../ordering/cart/cart-keeper.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';

/** Whose food it will be: the choice of a brand comes before its menu. */
@Component({
  selector: 'app-brands-list',
  imports: [
    AppMetricaIdDirective,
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
  private readonly keeper = inject(CartKeeperService);
  private readonly images = inject(ImageService);
  private readonly shopCart = inject(ShopCartService);
  private readonly order = inject(OrderService);

  protected readonly list = computed(() =>
    this.cart.brands().map((brand) => ({ brand, picture: this.getResizedImage(brand.img) })),
  );
  protected readonly hasBottomMenu = toSignal(inject(NavigationStateService).showBottomMenu$);
  protected readonly backIcon = chevronBack;

  constructor() {
    // Whatever sheet led here has done its work.
    void inject(ModalCtrlService).closeModal('isActionAndCloseModals');
    inject(DestroyRef).onDestroy(() => {
      if (this.order.isCartEmpty()) {
        this.cart.setBrandId(null).catch(() => undefined);
      }
    });
  }

  async ionViewWillEnter(): Promise<void> {
    const [only, another] = this.cart.brands();
    if (only && !another) {
      await this.onBrandClick(only);
    }
  }

  protected readonly onBrandClick = oneRun(async (brand: Brand): Promise<void> => {
    await this.keeper.restored();
    const isSame = sameId(this.cart.brandId(), brand.id);
    if (this.order.checkEmptyCart()) {
      const lacksPoint = !!this.cart.orderType() && !this.cart.deliverySalePointId();
      if (!isSame || lacksPoint) {
        await this.startWith(brand);
      }
    } else if (!isSame) {
      const answer = await this.order.suggestNewOrder();
      if (!answer) {
        return;
      }
      if (answer === 'new') {
        await this.startWith(brand);
      } else if (!this.cart.brandId()) {
        await this.cart.setBrandId(brand.id);
      }
    }
    await this.nav.shopCategoryList();
  });

  protected async goBack(): Promise<void> {
    await this.nav.main();
  }

  private async startWith({ id }: Brand): Promise<void> {
    await this.shopCart.clear(false);
    // The banner that he once came by has no say any more.
    this.cart.showCaseIdFromBtn = '';
    await this.cart.setBrandId(id);
  }

  private getResizedImage(url: string | undefined): string | null {
    return this.images.resizeCover({ url, width: 100, height: 100, coefficient: 2 });
  }
}
