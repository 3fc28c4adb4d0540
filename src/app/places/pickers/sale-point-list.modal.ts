import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import type { SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { LoadingComponent } from '../../core/ui/loading.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { CartStore } from '../../ordering/cart/cart.store';
import { salePointFilter } from '../../ordering/sale-points/sale-points';

/** The sheet in which a form asks for a café. */
@Component({
  selector: 'sale-point-list-modal',
  imports: [LoadingComponent, ScrollModalDirective, VarTextPipe],
  template: `
    <header class="sheet-title" data-location="sale-point-modal" data-text="title-modal">
      <span class="sign"><i class="app-icon-comment" aria-hidden="true"></i></span>
      <h2>{{ 'sale-point-list.header.title' | var_text }}</h2>
    </header>
    <div
      id="sale-point-modal"
      class="sheet-body"
      scrollModal
      data-location="sale-point-modal"
      data-action="list-sale-point"
    >
      @for (point of salePointList(); track point.id) {
        <button
          type="button"
          id="sale-point-modal-item"
          class="row"
          data-location="sale-point-modal"
          data-action="sale-point"
          [class.activated]="isCurrent(point)"
          [attr.aria-current]="isCurrent(point) || null"
          (click)="dismiss(point)"
        >
          <span>{{ point.name }}</span>
        </button>
      }
      @if (isLoading()) {
        <app-loading />
      }
    </div>
  `,
  styles: `
    .activated {
      color: var(--c-brand-text);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointListModal extends SheetBase<SalePoint> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);

  /** The point that the form has now. */
  readonly currentSalePointId = input<Id | null>();

  protected readonly salePointList = signal<readonly SalePoint[]>([]);
  protected readonly isLoading = signal(true);

  async ngOnInit(): Promise<void> {
    try {
      const { sale_point_list } = await this.api.salePointList(
        salePointFilter(this.cart.cityId(), this.cart.brandId()),
      );
      // Some answers name a point once for each of its brands.
      this.salePointList.set(
        (sale_point_list ?? []).filter(
          ({ id }, index, all) => all.findIndex((other) => sameId(other.id, id)) === index,
        ),
      );
    } catch (error) {
      void this.alerts.error(error);
    }
    this.isLoading.set(false);
  }

  protected isCurrent({ id }: SalePoint): boolean {
    return sameId(id, this.currentSalePointId());
  }
}
