/*
 * Shows the buyer's orders and purchases with a bar to switch between them. The first pages arrive
 * ready in the data input and are handed to a history service that belongs to this page alone; the
 * nested history component injects the same instance, so the bar and the roll share one state.
 * From there the service loads the later pages, and the page itself only switches, scrolls and
 * opens the details of a purchase.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { receiptOutline } from 'ionicons/icons';
import { type Choice, ChoiceBarComponent } from '../../core/controls/choice-bar.component';
import { NavService } from '../../core/nav/nav.service';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PurchaseHistoryComponent } from './purchase-history.component';
import { type HistoryDisplayType, PurchaseHistoryService } from './purchase-history.service';
import type { PurchaseListData } from './purchase-list.loader';
import type { Id } from '../../backend/types/id';

/** What the buyer has ordered in the app, and everything he has bought. */
@Component({
  selector: 'app-purchase-list',
  imports: [
    BottomMenuComponent,
    ChoiceBarComponent,
    EmptyStateComponent,
    IonContent,
    PageHeaderComponent,
    PurchaseHistoryComponent,
    VarTextPipe,
  ],
  providers: [PurchaseHistoryService],
  templateUrl: './purchase-list.page.html',
  styleUrl: './purchase-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseListPage implements OnInit {
  private readonly nav = inject(NavService);
  private readonly variables = inject(VariablesStateService);
  protected readonly history = inject(PurchaseHistoryService);

  readonly data = input.required<PurchaseListData>();

  private readonly content = viewChild.required(IonContent);

  protected readonly emptyIcon = receiptOutline;
  /**
   * Reads the labels while the instance is being built, so the variables field has to stay
   * declared above this one.
   */
  protected readonly filters: Choice<HistoryDisplayType>[] = [
    { value: 'all', name: this.variables.getVariable('profile.order-history.all-orders') },
    { value: 'mobile', name: this.variables.getVariable('profile.order-history.mobile-app') },
  ];

  /**
   * A required input cannot be read in the constructor, so the histories are filled here.
   * Appending also moves each offset past the first page, which makes the next load continue after
   * it.
   */
  ngOnInit(): void {
    const { orders, purchases, hasOrders } = this.history;
    orders.append(this.data().orderData());
    purchases.append(this.data().purchaseData());
    // Must follow the append of the orders, since hasOrders looks at their list. A buyer who has
    // only bought at the till starts on all purchases instead of an empty list.
    this.history.changeDisplayType(hasOrders() ? 'mobile' : 'all');
  }

  /** The other history is read from its newest entry. */
  protected async changeDisplayType(displayType: HistoryDisplayType): Promise<void> {
    this.history.changeDisplayType(displayType);
    // The scroll position belongs to the page and not to a history, so it would otherwise carry
    // over to the other list.
    await this.content().scrollToTop();
  }

  protected async goToPurchase(purchaseId: Id): Promise<void> {
    await this.nav.openModal('PurchaseShowModal', { purchaseId });
  }
}
