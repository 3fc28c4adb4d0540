/*
 * Lets the buyer pick among the payment types the cart store offers and writes the pick straight
 * back to that store, so the marked row follows the store and not a state of the sheet. The pick
 * is also remembered together with the current order type. Paying online by card takes a detour
 * through the card list first, and a pick confirmed there closes the sheet.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { PaymentTypeKey } from '../../backend/types/shop-settings';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { ChangeFieldComponent } from '../../core/controls/change-field.component';
import { NavService } from '../../core/nav/nav.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { CARD_ONLINE } from '../../ordering/cart/offered-types';
import { OrderParamsPaymentsStateService } from '../../ordering/payment-memory/order-params-payments-state.service';

/** The sheet where the buyer says how he pays. Each choice counts at once. */
@Component({
  selector: 'app-payment-type',
  imports: [ArrowKeysDirective, ChangeFieldComponent, FooterButtonComponent, ScrollModalDirective],
  template: `
    <header class="sheet-title">
      <span class="sign"><i class="app-icon-bag-3" aria-hidden="true"></i></span>
      <h2>Способ оплаты</h2>
    </header>
    <div class="sheet-body" scrollModal>
      <div role="radiogroup" moveOnly aria-label="Способ оплаты">
        @for (type of types(); track type.key) {
          <button
            type="button"
            role="radio"
            class="row"
            [attr.aria-checked]="type.key === cart.paymentType()"
            (click)="changePaymentType(type.key)"
          >
            <span>{{ type.name }}</span>
            <i class="mark" aria-hidden="true"></i>
          </button>
        }
      </div>
      @if (cart.showChange()) {
        <app-change-field [(value)]="cart.changeFrom" />
      }
    </div>
    <app-footer-button (action)="dismiss()">Продолжить</app-footer-button>
  `,
  styles: `
    .mark {
      box-sizing: border-box;
      width: 24px;
      height: 24px;
      border: 1.5px solid var(--c-muted);
      border-radius: 50%;
      transition: border-width 0.15s ease;
    }

    [aria-checked='true'] {
      font-weight: 600;

      .mark {
        border: 7px solid var(--c-brand);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopPaymentTypeModal extends SheetBase<true> {
  private readonly nav = inject(NavService);
  private readonly memory = inject(OrderParamsPaymentsStateService);
  protected readonly cart = inject(CartStore);

  /**
   * Turns the store's map of key to name into rows; `Object.entries` widens keys to plain strings,
   * hence the cast.
   */
  protected readonly types = computed(() =>
    Object.entries(this.cart.correctPaymentTypes()).map(([key, name]) => ({
      key: key as PaymentTypeKey,
      name,
    })),
  );

  protected async changePaymentType(key: PaymentTypeKey): Promise<void> {
    const needsCard = key === CARD_ONLINE;
    // The card list must answer exactly true. Any other answer, such as closing it without a
    // choice, returns before anything is written, so the earlier payment type stays marked.
    if (needsCard && (await this.nav.openModal('AcquiringCardListModal', { selectMode: true })) !== true) {
      return;
    }
    // Relies on an order type being chosen by now: the assertion only quiets the type checker and
    // checks nothing at run time.
    this.memory.setNewPaymentType(this.cart.orderType()!, key);
    this.cart.setPaymentType(key, true);
    // Other types leave the sheet open, as the buyer may still have to fill in the change field,
    // which the template shows when the store asks for it.
    if (needsCard) {
      await this.dismiss(true);
    }
  }
}
