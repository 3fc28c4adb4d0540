/*
 * Shows a button while the cart counts anything and opens the cart on a tap.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavService } from '../../core/nav/nav.service';
import { CartStore } from '../../ordering/cart/cart.store';

/** The way to the cart for guests whose dishes go to the order of their table. */
@Component({
  selector: 'app-table-cart-button',
  imports: [IonButton],
  template: `
    @if (cart.count()) {
      <ion-button (click)="goToCart()">
        <i class="app-icon-cocktail" aria-hidden="true"></i>&nbsp;Заказать
      </ion-button>
    }
  `,
  styles: `
    :host {
      bottom: 50px;
      left: 50%;
      transform: translateX(-50%);
    }

    ion-button {
      --box-shadow: 0 8px 24px rgb(40 25 15 / 24%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableCartButtonComponent {
  private readonly nav = inject(NavService);
  protected readonly cart = inject(CartStore);

  /**
   * Goes straight to the cart. The steps that ShopCartButtonComponent takes first (permission to
   * pay, login, order type, address) are not taken here.
   */
  protected async goToCart(): Promise<void> {
    await this.nav.shopCart();
  }
}
