import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { chevronForward } from 'ionicons/icons';
import { AlertService } from '../../core/alert/alert.service';
import { ChangeFieldComponent } from '../../core/controls/change-field.component';
import { ChoiceBarComponent } from '../../core/controls/choice-bar.component';
import { OrgService } from '../../core/org/org.service';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { OrderParamsAndPageService } from '../../ordering/order-params/order-params-and-page.service';
import type { OrderType } from '../../ordering/shop-settings/order-type';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

const ACTIONS: Partial<Record<number, string>> = { 10: 'delivery', 20: 'pickup', 30: 'pre-order' };

/** The sheet with everything the shop wants to know about an order. Each change counts at once. */
@Component({
  selector: 'order-params-modal',
  imports: [
    ChangeFieldComponent,
    ChoiceBarComponent,
    FooterButtonComponent,
    IonIcon,
    IonTextarea,
    LinkyHtmlExtPipe,
    ScrollModalDirective,
    VarTextPipe,
  ],
  templateUrl: './order-params.modal.html',
  styleUrl: './order-params.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsModal extends SheetBase<true> implements OnInit {
  private readonly shopCart = inject(ShopCartService);
  private readonly alerts = inject(AlertService);
  private readonly shopSettings = inject(ShopSettingsStore);
  protected readonly cart = inject(CartStore);
  protected readonly params = inject(OrderParamsAndPageService);
  protected readonly contact = inject(OrderParamsUserInfoStateService);
  protected readonly acquiringCards = inject(AcquiringCardsStore);

  /** Asks only for what has to be known before the first product: how, where and when. */
  readonly isSmall = input(false);
  /** The type to order with, where the showcase decides it. */
  readonly orderType = input<OrderType>();

  protected readonly arrow = chevronForward;
  protected readonly isTypeGiven = !!inject(OrgService).edition.hasTypeByShowcase;

  protected readonly types = computed(() => {
    const type = this.cart.orderType();
    const types = this.isTypeGiven ? (type ? [type] : []) : this.cart.correctOrderTypes();
    return types.map((offered) => ({
      value: offered.code,
      name: offered.name,
      action: ACTIONS[offered.code],
    }));
  });

  protected readonly hasAddress = computed(
    () => !this.shopSettings.hide_mobile_app_shippinng_address() && !!this.cart.orderType()?.needAddress,
  );
  protected readonly hasTime = computed(() => {
    const isInterval = this.shopSettings.delivery_type() === 'interval';
    const isKnown =
      !this.shopSettings.hide_mobile_app_delivery_time() &&
      this.shopSettings.hasDeliveryTime() &&
      !!this.cart.date();
    const isWaiting = this.cart.isDelivery() && !this.cart.deliveryAddressId();
    return !isWaiting && (isKnown || (isInterval && !this.isSmall())) && (!this.isTypeGiven || isInterval);
  });
  protected readonly pickUpHint = computed(() => {
    if (!this.isTypeGiven) {
      return '';
    }
    return this.shopSettings.delivery_type() === 'interval'
      ? 'Заказ можно будет забрать во время работы кафе'
      : 'Заказ будет готов через 10 минут';
  });
  protected readonly hasPayment = computed(
    () =>
      this.cart.correctPaymentTypesCount() > 0 &&
      (!this.cart.isAddressEmpty() || this.cart.isInInstitution()),
  );

  private readonly commentWasChecked = signal(false);
  private readonly isCommentMissing = computed(
    () => !this.isSmall() && this.cart.requiredComment() && !this.cart.comment().trim(),
  );
  protected readonly errorComment = computed(() => this.isCommentMissing() && this.commentWasChecked());

  constructor() {
    super();
    // Other order types and cafés take other payments.
    effect(() => {
      this.cart.correctPaymentTypes();
      untracked(() => this.params.autoSetPaymentType());
    });
  }

  async ngOnInit(): Promise<void> {
    const given = this.orderType();
    if (this.isTypeGiven && given) {
      void this.params.changeOrderType(given);
    }
    await this.params.prepare();
  }

  protected async changeOrderType(code: number): Promise<void> {
    const type = this.cart.correctOrderTypes().find((offered) => offered.code === code);
    if (type && !this.isTypeGiven) {
      await this.params.changeOrderType(type);
    }
  }

  protected async onNextClick(): Promise<void> {
    this.commentWasChecked.set(true);
    if (this.isCommentMissing()) {
      await this.alerts.alert('', 'Укажите номер стола');
      return;
    }
    await this.dismiss(true);
    this.cart.setChangedFlag(!this.cart.changedFlag());
    this.shopCart.remoteCalcCart();
  }
}
