/*
 * Shows one present and lets the buyer get it through the cart or at a sale point. The sheet opens
 * on 'details'; adding to the cart leads to 'cart', the information on taking it leads to 'take',
 * and removal from the cart leads back to 'details'. `addToCart` remembers the product that it put
 * in, and `removeFromCart` takes out that same one. Both ways onward close the sheet with true
 * before they navigate, which tells the opener that the buyer has moved on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { giftOutline } from 'ionicons/icons';
import { AlertService } from '../../core/alert/alert.service';
import { OneTapDirective } from '../../core/controls/one-tap.directive';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { Product } from '../../ordering/catalog/product';
import { LibraryFunctionService } from '../../ordering/library-function.service';
import type { Present } from '../../ordering/presents/present';
import { PresentService } from '../../ordering/presents/present.service';

/** One present and the ways to get it; closes with true when the buyer goes on from here. */
@Component({
  selector: 'app-profile-present-item-modal',
  imports: [DatexPipe, EmptyStateComponent, IonButton, OneTapDirective, ScrollModalDirective],
  templateUrl: './present-item.modal.html',
  styleUrl: './present-item.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePresentItemModal extends SheetBase<boolean> {
  private readonly alerts = inject(AlertService);
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionService);
  private readonly nav = inject(NavService);
  private readonly actions = inject(NavigationActionService);
  private readonly order = inject(OrderService);
  private readonly presents = inject(PresentService);
  private readonly shopCart = inject(ShopCartService);

  readonly present = input.required<Present>();

  protected readonly giftIcon = giftOutline;
  protected readonly pane = signal<'details' | 'take' | 'cart'>('details');
  /** What lies in the cart for the present. */
  private readonly comparedProduct = signal<Product | undefined>(undefined);

  /**
   * Channel 0 stands in both lists: 0 makes this and `isOfflineRealization` true, 1 only this one,
   * 2 only the other, and a different number neither.
   */
  protected readonly isOnlineRealization = computed(() =>
    [0, 1].includes(this.present().realization_channel),
  );
  protected readonly isOfflineRealization = computed(() =>
    [0, 2].includes(this.present().realization_channel),
  );
  /**
   * The first id is enough to tell: an empty list yields undefined and so false.
   */
  protected readonly isAddress = computed(() => !!this.present().physical_sale_point_ids[0]);
  protected readonly picture = computed(() =>
    this.images.resizeCover({ url: this.present().images_url[0], height: 128, coefficient: 2 }),
  );

  protected readonly addToCart = oneRun(async (): Promise<void> => {
    // The order type has to be settled before the product is looked up. On a falsy answer nothing
    // is added and the pane stays as it is.
    if (!(await this.order.setupOrderType(false))) {
      return;
    }
    const product = await this.library.getProductFromProductId(this.present().id);
    // Without a product the cart and the pane stay untouched. The alert isn't awaited, so this run
    // ends without waiting for it.
    if (!product) {
      void this.alerts.error('Позиций нет в наличии');
      return;
    }
    // Kept so that `removeFromCart` can later hand the cart this very object. The pane changes
    // last, once the item has been passed to the cart.
    this.comparedProduct.set(product);
    this.shopCart.handleAddItem({ product });
    this.pane.set('cart');
  });

  protected removeFromCart(): void {
    const product = this.comparedProduct();
    // Undefined until something has been added; the pane returns to 'details' either way.
    if (product) {
      this.shopCart.remove({ product });
    }
    this.pane.set('details');
  }

  protected async goToCart(): Promise<void> {
    // Called before the sheet closes, and its result isn't awaited here. The navigation below does
    // wait until the sheet has been dismissed.
    this.shopCart.remoteCalcCart();
    await this.dismiss(true);
    this.actions.doAction({ action: 'cart', action_param: '' });
  }

  protected openTakeInfo(): void {
    this.pane.set('take');
  }

  protected async goToAddresses(): Promise<void> {
    const { id, external_id, physical_sale_point_ids } = this.present();
    // Has to come before the navigation: `salePointList` takes no arguments here, so the present's
    // sale points are handed over through the service.
    this.presents.setSalePointsForPresent({ id, external_id, physical_sale_point_ids });
    await this.dismiss(true);
    await this.nav.salePointList();
  }
}
