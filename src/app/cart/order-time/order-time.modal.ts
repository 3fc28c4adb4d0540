/*
 * Connects the time picker to the cart: the template passes the cart's date, limits and periods
 * down, and each choice comes back through changeOrderTime, which lets the cart check it before it
 * counts. Opening the sheet makes the cart look at its order time again, so the picker starts from
 * what is possible now. The button only closes the sheet and has the order calculated anew, since
 * the choice is already in the cart by then. Without a date there is no picker, only a hint to
 * choose the address first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';
import { OrgService } from '../../core/org/org.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { OrderTimeChoice } from '../../ordering/order-time/order-time';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderTimeComponent } from './order-time.component';

/** The sheet where the buyer says when he wants his order. Each choice counts at once. */
@Component({
  selector: 'app-order-time-modal',
  imports: [FooterButtonComponent, OrderTimeComponent, ScrollModalDirective],
  template: `
    <header class="sheet-title">
      <span class="sign"><i class="app-icon-time2" aria-hidden="true"></i></span>
      <h2>{{ title() }}</h2>
    </header>
    <div class="sheet-body" scrollModal>
      @if (cart.date(); as date) {
        <app-order-time
          [date]="date"
          [minDate]="cart.minDate()"
          [maxDate]="cart.maxDate()"
          [isNearestTime]="cart.isNearestTime()"
          [hours]="cart.hoursOptions()"
          [minutes]="cart.minutesOptions()"
          [deliveryType]="shopSettings.delivery_type()"
          [intervalPeriods]="cart.correctIntervalPeriods()"
          [intervalPeriod]="cart.intervalPeriod()"
          (change)="changeOrderTime($event)"
        />
      } @else {
        <p>Сначала выберите адрес: от него зависит время.</p>
      }
    </div>
    <app-footer-button [disabled]="isDisabled()" (action)="onNextClick()">Продолжить</app-footer-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimeModal extends SheetBase {
  private readonly org = inject(OrgService);
  private readonly shopCart = inject(ShopCartService);
  private readonly variables = inject(VariablesStateService);
  private readonly alerts = inject(AlertService);
  protected readonly cart = inject(CartStore);
  protected readonly shopSettings = inject(ShopSettingsStore);

  /** Whether the order can't go on without its time. */
  readonly isSmall = input(false);

  /**
   * The edition that settles the type by showcase has one fixed title. Elsewhere the title follows
   * the cart, and stays empty while no order type is chosen.
   */
  protected readonly title = computed(() => {
    if (this.org.edition.hasTypeByShowcase) {
      return 'Дата самовывоза';
    }
    return this.cart.orderType() && (this.cart.isDelivery() ? 'Время доставки' : 'Время самовывоза');
  });
  /**
   * Only the small form holds the buyer back until the important parameters are filled; otherwise
   * he may go on without them.
   */
  protected readonly isDisabled = computed(() => this.isSmall() && this.cart.isImportantParamsEmpty());

  constructor() {
    super();
    void this.cart.lookAtOrderTime();
  }

  protected async changeOrderTime(choice: OrderTimeChoice & { date: Date }): Promise<void> {
    // A false result means that the cart has turned the choice down. The buyer is then told why,
    // in the shop's own text for delivery or for pickup, and the sheet stays open for another try.
    if (!(await this.cart.checkAndChangeOrderTime(choice))) {
      const key = this.cart.isDelivery() ? 'order.delivery-not-work.text' : 'order.take-away-not-work.text';
      await this.alerts.alert('', this.variables.getVariable(key));
    }
  }

  protected async onNextClick(): Promise<void> {
    await this.dismiss();
    // The flag is flipped so that its value differs each time, even when the sheet is used twice
    // in a row.
    this.cart.setChangedFlag(!this.cart.changedFlag());
    this.shopCart.remoteCalcCart();
  }
}
