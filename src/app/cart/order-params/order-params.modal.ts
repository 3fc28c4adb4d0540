/*
 * Wraps the order parameter rows in a sheet and decides when the buyer may leave it by the button.
 * The rows write straight into the shared CartStore, so this class holds no copy of the choices
 * and has nothing to undo. On opening it may switch the cart to the type it was given. The button
 * closes the sheet with true, then marks the cart as changed and asks for a new calculation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';
import { OrgService } from '../../core/org/org.service';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { OrderParamsAndPageService } from '../../ordering/order-params/order-params-and-page.service';
import type { OrderType } from '../../ordering/shop-settings/order-type';
import { OrderParamsRowsComponent } from './order-params-rows.component';

/** The sheet with everything the shop wants to know about an order. Each change counts at once. */
@Component({
  selector: 'order-params-modal',
  imports: [
    FooterButtonComponent,
    LinkyHtmlExtPipe,
    OrderParamsRowsComponent,
    ScrollModalDirective,
    VarTextPipe,
  ],
  templateUrl: './order-params.modal.html',
  styleUrl: './order-params.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsModal extends SheetBase<true> implements OnInit {
  private readonly org = inject(OrgService);
  private readonly params = inject(OrderParamsAndPageService);
  private readonly shopCart = inject(ShopCartService);
  private readonly alerts = inject(AlertService);
  protected readonly cart = inject(CartStore);

  /** Asks only for what has to be known before the first product: how, where and when. */
  readonly isSmall = input(false);
  /** The type to order with, where the showcase decides it. */
  readonly orderType = input<OrderType>();

  /**
   * The cart's comment carries the table number here, so spaces alone count as missing: "  " trims
   * to nothing and stops the buyer, "7" lets him through. The small form doesn't ask for it.
   */
  private readonly isTableMissing = computed(
    () => !this.isSmall() && this.cart.requiredComment() && !this.cart.comment().trim(),
  );

  /**
   * The change isn't awaited, so the sheet opens at once and the rows follow the cart when the new
   * type arrives. Without a given type the cart keeps its own.
   */
  ngOnInit(): void {
    const given = this.orderType();
    if (given && this.org.edition.hasTypeByShowcase) {
      void this.params.changeOrderType(given);
    }
  }

  protected async onNextClick(): Promise<void> {
    if (this.isTableMissing()) {
      await this.alerts.alert('', 'Укажите номер стола');
      return;
    }
    await this.dismiss(true);
    // Flipped, not set to true, so that going through the sheet a second time is a change as well.
    this.cart.setChangedFlag(!this.cart.changedFlag());
    this.shopCart.remoteCalcCart();
  }
}
