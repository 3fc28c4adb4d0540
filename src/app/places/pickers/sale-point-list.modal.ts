/*
 * Lists the cafés of the cart's city and brand as buttons and closes with the one that was tapped.
 * The rows come from a `LoadedList`, whose state adds a spinner while it loads, or a notice that
 * can start the load again. A point without an id keeps its row, but the button is disabled, so
 * the form gets no café that it couldn't refer to later.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import type { SalePoint } from '../../backend/types/place';
import { LoadedList } from '../../core/loaded-list';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { CartStore } from '../../ordering/cart/cart.store';
import { salePointFilter } from '../../ordering/sale-points/sale-points';

/** The sheet in which a form asks for a café. */
@Component({
  selector: 'sale-point-list-modal',
  imports: [LoadFailedComponent, LoadingComponent, ScrollModalDirective, VarTextPipe],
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
      @for (point of points.list(); track point.id ?? $index) {
        <button
          type="button"
          id="sale-point-modal-item"
          class="row"
          data-location="sale-point-modal"
          data-action="sale-point"
          [disabled]="point.id === undefined"
          [class.activated]="isCurrent(point)"
          [attr.aria-current]="isCurrent(point) || null"
          (click)="dismiss(point)"
        >
          <span>{{ point.name }}</span>
        </button>
      }
      @if (points.state() === 'loading') {
        <app-loading />
      } @else if (points.state() === 'failed') {
        <app-load-failed (again)="points.load()" />
      }
    </div>
  `,
  styles: `
    .row:disabled {
      opacity: 0.5;
    }

    .activated {
      color: var(--c-brand-text);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointListModal extends SheetBase<SalePoint> {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);

  /** The point that the form has now. */
  readonly currentSalePointId = input<Id | null>();

  /**
   * City and brand are read when the load runs, so a retry uses what the cart holds by then. A
   * point is dropped if an earlier one has the same id: ids 1, 2, 1 become 1, 2, with the first of
   * the twins kept and the order unchanged. The rows are tracked by id, which is one more reason
   * for ids not to repeat.
   */
  protected readonly points = new LoadedList(async () => {
    const { sale_point_list } = await this.api.salePointList(
      salePointFilter(this.cart.cityId(), this.cart.brandId()),
    );
    // Some answers name a point once for each of its brands.
    return sale_point_list.filter(
      ({ id }, index, all) => !all.slice(0, index).some((other) => sameId(other.id, id)),
    );
  });

  /**
   * Compares by id and not by object, because the form hands over just the id while the rows are
   * freshly fetched. The template asks twice for each row, for the look and for `aria-current`.
   */
  protected isCurrent({ id }: SalePoint): boolean {
    return sameId(id, this.currentSalePointId());
  }
}
