/*
 * Draws the rows its parent passes in and reports taps on plus and minus back through
 * `calculateItem`. The parent is expected to answer with new `items`; no count is altered here.
 * Whether ordering is offered depends on CartStore rather than on those rows, and the two buttons
 * below the list go through NavService.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addOutline, removeOutline } from 'ionicons/icons';
import { NavService } from '../../core/nav/nav.service';
import { rowOf, type CartDisplayItem } from '../../ordering/cart/cart';
import { CartStore } from '../../ordering/cart/cart.store';
import { TablePriceComponent } from './table-price.component';

/** The cart of a guest at a table. It only tells what he taps; its page changes the cart. */
@Component({
  selector: 'app-registered-desk-cart',
  imports: [IonButton, IonIcon, TablePriceComponent],
  template: `
    <div>
      @for (item of items(); track rowOf(item)) {
        <div class="row">
          <span>{{ item.product.name }}</span>
          @if (item.amount) {
            <app-table-price [price]="item.amount" [quantityMin]="item.product.quantity_min" />
          }
          <div class="counter" role="group" [attr.aria-label]="item.product.name">
            <button
              type="button"
              class="less"
              aria-label="Меньше"
              (click)="emitCalculate({ product: item, action: 'remove' })"
            >
              <ion-icon aria-hidden="true" [icon]="icons.remove" />
            </button>
            <span aria-live="polite">{{ item.count }}</span>
            <button
              type="button"
              class="add"
              aria-label="Больше"
              (click)="emitCalculate({ product: item, action: 'add' })"
            >
              <ion-icon aria-hidden="true" [icon]="icons.add" />
            </button>
          </div>
        </div>
      }
    </div>
    <div class="actions">
      @if (!isCartEmpty()) {
        <ion-button expand="block" (click)="goToShopOrder()">
          <i class="app-icon-cocktail" aria-hidden="true"></i>&nbsp;Заказать
        </ion-button>
      }
      <ion-button expand="block" color="light" (click)="goToShop()">
        <i class="app-icon-dinner" aria-hidden="true"></i>&nbsp;Добавить к заказу
      </ion-button>
    </div>
  `,
  styleUrls: ['./table-list.scss', './registered-desk-cart.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskCartComponent {
  private readonly nav = inject(NavService);
  private readonly cart = inject(CartStore);

  /**
   * Rows with an `amount` of 0 or undefined are drawn without a price.
   */
  readonly items = input<readonly CartDisplayItem[]>([]);
  /**
   * Carries the row as it was drawn, so its `count` is the one before the change: minus on a row
   * of 1 sends that row with count 1 and 'remove'. What happens at zero is up to the listener.
   */
  readonly calculateItem = output<{ product: CartDisplayItem; action: 'add' | 'remove' }>();

  /**
   * Read from the store, so the order button follows the shared cart even when `items` hasn't
   * caught up with it.
   */
  protected readonly isCartEmpty = computed(() => this.cart.count() === 0);
  /**
   * A template sees members of its class, not imports. The row's key comes from this function, so
   * a row keeps its DOM while its key stays the same, even if the item object is replaced.
   */
  protected readonly rowOf = rowOf;
  protected readonly icons = { add: addOutline, remove: removeOutline };

  protected emitCalculate(event: { product: CartDisplayItem; action: 'add' | 'remove' }): void {
    this.calculateItem.emit(event);
  }

  protected async goToShop(): Promise<void> {
    await this.nav.shop();
  }

  protected async goToShopOrder(): Promise<void> {
    await this.nav.shopOrder();
  }
}
