/*
 * Loads orders and purchases together, appends them to a `PurchaseHistoryService` of its own and
 * lets the template pick one of four views: empty, history, failure or loading. The choice bar
 * writes the display type into that service, and `isEmpty` reads it back, so switching the filter
 * can turn the list into the empty state without a new request. `<app-purchase-history>` gets no
 * inputs, so what it shows has to reach it through injection.
 */
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit, signal } from '@angular/core';
import { receiptOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { ChoiceBarComponent } from '../../core/controls/choice-bar.component';
import { OrgService } from '../../core/org/org.service';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { HISTORY_LOOK, TERSE_LOOK, USUAL_LOOK } from './history-look';
import { PurchaseHistoryComponent } from './purchase-history.component';
import { PurchaseHistoryService } from './purchase-history.service';

/** The buyer's orders and purchases as a part of another page. */
@Component({
  selector: 'app-purchases',
  imports: [
    ChoiceBarComponent,
    EmptyStateComponent,
    LoadFailedComponent,
    LoadingComponent,
    PurchaseHistoryComponent,
  ],
  providers: [
    PurchaseHistoryService,
    {
      provide: HISTORY_LOOK,
      // `inject` works here because Angular runs a provider factory in an injection context. The
      // look is fixed when the component is created.
      useFactory: () => inject(OrgService).variant({ default: USUAL_LOOK, tillavo: TERSE_LOOK }),
    },
  ],
  template: `
    <app-choice-bar
      aria-label="Какие покупки показать"
      [choices]="filters"
      [value]="history.displayType()"
      (chosen)="history.changeDisplayType($event)"
    />
    @if (isEmpty()) {
      <app-empty-state [icon]="emptyIcon" [title]="look.emptyText" />
    } @else if (isLoaded()) {
      <app-purchase-history />
    } @else if (isFailed()) {
      <app-load-failed (again)="load()" />
    } @else {
      <app-loading />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchasesComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly variables = inject(VariablesStateService);
  protected readonly history = inject(PurchaseHistoryService);
  protected readonly look = inject(HISTORY_LOOK);

  protected readonly isLoaded = signal(false);
  protected readonly isFailed = signal(false);
  /**
   * False until loading has succeeded, so the empty text can't flash up early. The template has to
   * ask this before `isLoaded`, which is true for an empty list as well.
   */
  protected readonly isEmpty = computed(() => {
    const { displayType, hasOrders, hasPurchases } = this.history;
    return this.isLoaded() && !(displayType() === 'mobile' ? hasOrders() : hasPurchases());
  });
  /**
   * Built once from `look`, which must therefore be declared above it. A text variable that
   * changes later doesn't reach these names.
   */
  protected readonly filters = this.look.filters.map(({ type, label }) => ({
    value: type,
    name: this.variables.getVariable(label),
  }));
  protected readonly emptyIcon = receiptOutline;

  async ngOnInit(): Promise<void> {
    await this.load();
  }

  protected async load(): Promise<void> {
    // Clearing the failure brings the loading view back while `again` retries.
    this.isFailed.set(false);
    try {
      // Both lists are awaited before either is appended: if one request fails, nothing has been
      // added, and a retry can't double the other list.
      const [orders, purchases] = await Promise.all([this.api.orderList({}), this.api.purchaseList({})]);
      this.history.orders.append(orders);
      this.history.purchases.append(purchases);
      this.isLoaded.set(true);
    } catch (error) {
      this.isFailed.set(true);
      void this.alerts.error(error);
    }
  }
}
