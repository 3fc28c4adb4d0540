/*
 * Turns a placed order into the texts of the result sheet and moves the buyer on when the sheet
 * goes away. Most values hang on the order number: an error or a missing number empties it, which
 * empties the type, and with it the desk title, the text and the date label. The table's state is
 * captured when the sheet is created and is used both for the desk title and for choosing the next
 * page in ngOnDestroy.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnDestroy } from '@angular/core';
import { toDate } from '../../core/dates';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { clockTime } from '../../core/dates';
import { OnceSeenDirective } from '../../core/controls/once-seen.directive';
import { NavService } from '../../core/nav/nav.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import type { PlacedOrder } from '../../ordering/placement/placed-order';
import type { OrderType } from '../../ordering/shop-settings/order-type';
import { OrderStateService } from '../../ordering/table/order-state.service';

/**
 * A type listed here has both a date label and a text of its own; for a type that is not listed
 * both stay empty.
 */
const DATE_LABELS: Partial<Record<string, string>> = {
  delivery: 'Дата доставки:',
  takeaway: 'Дата самовывоза:',
  preorder: 'Дата предзаказа:',
  booking: 'Дата бронирования:',
};

/** What has become of an order; leads on to the main page, or back to the menu at a table. */
@Component({
  selector: 'app-shop-order-result-modal',
  imports: [DatexPipe, FooterButtonComponent, OnceSeenDirective, SafeHtmlPipe, ScrollModalDirective],
  templateUrl: './shop-order-result.modal.html',
  styleUrl: './shop-order-result.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopOrderResultModal extends SheetBase implements OnDestroy {
  private readonly variables = inject(VariablesStateService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly nav = inject(NavService);
  /** As it was when the sheet opened: the order may free the table. */
  private readonly table = inject(OrderStateService).getOrderState();
  private readonly isNeedOverride = inject(DeliveryOverrideService).isNeedOverride;

  readonly orderType = input<OrderType | null>(null);
  readonly result = input.required<PlacedOrder>();

  /**
   * The external code wins over the own one, and an empty code counts as missing. With an error
   * the number stays empty even if the result carries a code.
   */
  protected readonly orderId = computed(() => {
    const { error, external_order_code, order_code } = this.result();
    return error ? '' : external_order_code || order_code || '';
  });
  /** Its type and table only matter for an order that has a number. */
  private readonly type = computed(() => (this.orderId() ? (this.orderType()?.value ?? '') : ''));
  protected readonly deskTitle = computed(() =>
    this.orderId() && this.orderType() && this.table.deskNumber ? this.table.deskTitle : undefined,
  );
  /**
   * The variable's name is built from the type, so delivery reads order.result.delivery.text.
   * Unlisted types are not looked up at all.
   */
  protected readonly text = computed(() =>
    DATE_LABELS[this.type()] ? this.variables.getVariable(`order.result.${this.type()}.text`) : '',
  );

  /**
   * Refers to hidesDate, which is declared further down; that works because a computed runs its
   * function on first read, after all fields are set.
   */
  protected readonly dateLabel = computed(() => (this.hidesDate() ? '' : (DATE_LABELS[this.type()] ?? '')));
  /**
   * An exact shipping date comes before the start of the interval; undefined means there is no
   * date to show.
   */
  protected readonly date = computed(() => {
    const { shipping_date, interval_period } = this.result();
    return this.hidesDate()
      ? undefined
      : (shipping_date ?? (interval_period ? toDate(interval_period.start_period) : undefined));
  });
  /**
   * The order of choice is the reverse of that for the date: an interval comes before the shipping
   * date, so an order with both shows the shipping date's day with the interval's start and end
   * times. An override empties the time for every type, whereas the date is hidden for takeaway
   * only.
   */
  protected readonly time = computed(() => {
    const { shipping_date, interval_period: period } = this.result();
    if (this.isNeedOverride) {
      return '';
    }
    if (period) {
      return `${clockTime(toDate(period.start_period))} - ${clockTime(toDate(period.end_period))}`;
    }
    return shipping_date ? clockTime(shipping_date) : '';
  });

  /** Where the showcase settles how an order goes, it is ready at once. */
  private readonly hidesDate = computed(() => this.isNeedOverride && this.type() === 'takeaway');

  /**
   * Tied to the sheet's destruction, so it runs however the sheet was closed. The menu needs leave
   * to add orders plus either a catalogue main page or an order already at the table: with leave,
   * no catalogue page and order 12 it opens the categories, and without that order the main page.
   */
  ngOnDestroy(): void {
    const { isAddOrderAllow, orderId } = this.table;
    const goesOn = isAddOrderAllow && (this.appSettings.mainPageTypeCatalog || !!orderId);
    void (goesOn ? this.nav.shopCategoryList() : this.nav.main());
  }
}
