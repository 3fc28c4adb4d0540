/*
 * Sums up the order in one line, for example "Доставка, 05.03 в 13:00, " and the address, and
 * opens the sheet where it can be changed. The type, the time and the address are each worked out
 * by a method of their own from the cart, the shop's settings and the stored addresses. As they
 * are read inside a computed, the line follows the signals among them.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { AuthService } from '../../backend/auth.service';
import { clockTime, timeSpan, toIsoDay } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { DeliveryAddressesStore } from '../../ordering/addresses/delivery-addresses.store';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

/** One line that tells how, when and where the buyer orders; a tap lets him change it. */
@Component({
  selector: 'order-params-button',
  imports: [IonIcon],
  template: `
    @if (isButtonShown()) {
      <button type="button" (click)="openParams()">
        <i class="app-icon-orders" aria-hidden="true"></i>
        <span>{{ text() }}</span>
        <ion-icon aria-hidden="true" [icon]="arrow" />
      </button>
    }
  `,
  styleUrl: './order-params-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsButtonComponent {
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly addresses = inject(DeliveryAddressesStore);
  /** One brand names the order type as its showcase does, and no time. */
  private readonly hasTypeByShowcase = !!inject(OrgService).edition.hasTypeByShowcase;

  protected readonly arrow = chevronForward;
  protected readonly isButtonShown = computed(() => this.auth.isLogged() && !this.cart.isAddressEmpty());
  /**
   * A part that has nothing to tell is an empty string and is dropped before joining, so no stray
   * comma is left.
   */
  protected readonly text = computed(() =>
    [this.getOrderTypeTitle(), this.getTime(), this.getAddress()].filter(Boolean).join(', '),
  );

  constructor() {
    // The button is shown to logged-in buyers only, so for a guest there is no address title to
    // load.
    if (this.auth.isLogged()) {
      this.addresses.load();
    }
  }

  protected async openParams(): Promise<void> {
    await this.nav.openModal('OrderParamsModal');
  }

  /**
   * The first match decides, and "Доставка" also stands for an order type that isn't known yet.
   */
  private getOrderTypeTitle(): string {
    const type = this.cart.orderType();
    if (type?.isTakeAway) {
      return this.hasTypeByShowcase ? type.name : 'Самовывоз';
    }
    if (type?.isBooking) {
      return type.name;
    }
    return type?.isOrderInShop ? 'В заведении' : type?.isPreorder ? 'Предзаказ' : 'Доставка';
  }

  private getTime(): string {
    if (this.shopSettings.hide_mobile_app_delivery_time() || this.hasTypeByShowcase) {
      return '';
    }
    const { start_period: start, end_period: end } = this.cart.intervalPeriod();
    // A chosen interval goes before the single time. Both ends have to be there; with one missing,
    // the cart's date is used.
    if (start != null && end != null) {
      return timeSpan(start, end);
    }
    const date = this.cart.date();
    // A date that the cart holds but doesn't report as changed is told as not filled in, like one
    // that can't be kept.
    if (!date || !this.cart.dateHasChanged() || this.cart.isTimeImpossible()) {
      return 'Время не заполнено';
    }
    // An ISO day has the order year, month, day: 2026-03-05 becomes "05.03", without the year.
    const [, month, day] = toIsoDay(date).split('-');
    return this.cart.isNearestTime() ? 'в ближ. время' : `${day}.${month} в ${clockTime(date)}`;
  }

  private getAddress(): string {
    const type = this.cart.orderType();
    if (type?.isDelivery) {
      return this.addresses.getTitle(this.cart.deliveryAddressId());
    }
    // `||` also covers a sale point with an empty name. Types bound to neither a delivery nor a
    // sale point get no address.
    return type?.isAtSalePoint ? this.cart.orderSalePoint()?.name || 'адрес не заполнен' : '';
  }
}
