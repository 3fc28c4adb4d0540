/*
 * Loads one purchase by its id and shows its lines, totals, address and order number in a sheet.
 * Everything displayed is computed from a single signal, which stays undefined until the answer
 * arrives, so each computed value has to cope with missing data. If the load fails, the buyer gets
 * an alert and the sheet closes. From the sheet he can repeat a completed order or open the
 * feedback form.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ApiService } from '../../backend/api.service';
import { COMPLETED, type PurchaseInfo } from '../../backend/types/purchase';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { detectDelivery, getFullAddress } from './purchase-details';
import { PurchaseLinesComponent } from './purchase-lines.component';
import { orderNumber } from './receipt';
import { RepeatOrderButtonComponent } from './repeat-order-button.component';
import { SheetBase } from '../../core/sheets/sheet-base';
import type { Id } from '../../backend/types/id';

/** The sheet with the whole receipt of one purchase. */
@Component({
  selector: 'app-purchase-show-modal',
  imports: [
    DatexPipe,
    FooterButtonComponent,
    IonButton,
    LoadingComponent,
    PurchaseLinesComponent,
    RepeatOrderButtonComponent,
    ScrollModalDirective,
  ],
  templateUrl: './purchase-show.modal.html',
  styleUrl: './purchase-show.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseShowModal extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);

  readonly purchaseId = input.required<Id>();

  protected readonly data = signal<PurchaseInfo | undefined>(undefined);
  /**
   * The empty object stands in while loading and for a purchase that has no order.
   */
  protected readonly number = computed(() => orderNumber(this.data()?.order ?? {}));
  protected readonly fullAddress = computed(() =>
    getFullAddress(this.data()?.order?.delivery_address, this.org.isIvenra),
  );
  /** The order to be repeated: only a completed one can be. */
  protected readonly repeatedOrderId = computed(() => {
    // A completed purchase without an order also gives undefined, so there is nothing to repeat.
    const { order, purchase } = this.data() ?? {};
    return purchase?.status === COMPLETED ? order?.id : undefined;
  });
  /**
   * Undefined until the purchase is there. Only a missing delivery cost is replaced by 0; a
   * delivery line with the amount "150" has become a number by now and reads "150 ₽".
   */
  protected readonly totals = computed(() => {
    const purchase = this.data()?.purchase;
    return (
      purchase && [
        { title: 'Доставка', value: `${purchase.delivery_cost ?? 0} ₽` },
        { title: 'Скидка', value: `${purchase.discount} ₽` },
        { title: 'Списано бонусов', value: `${purchase.write_off_bonus} Б` },
        { title: 'Начислено бонусов', value: `${purchase.write_on_bonus} Б` },
      ]
    );
  });

  async ngOnInit(): Promise<void> {
    try {
      // The delivery is taken out of the lines before the signal is set, so it appears among the
      // totals and not a second time as an item.
      this.data.set(detectDelivery(await this.api.purchaseInfo({ purchase_id: this.purchaseId() })));
    } catch (error) {
      // Not awaited, so the sheet closes without waiting for the buyer to answer the alert.
      void this.alerts.error(error);
      await this.dismiss();
    }
  }

  protected async leaveFeedback(): Promise<void> {
    const purchase = this.data()?.purchase;
    // Before the purchase has loaded there is no id to hand over, and the call does nothing.
    if (purchase) {
      await this.nav.openModal('FeedbackAddModal', { orderFromPurchase: purchase.id });
    }
  }
}
