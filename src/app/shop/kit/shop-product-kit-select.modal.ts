/*
 * Lets the buyer pick one product of a kit's group and closes at once with the answer. The tile of
 * `selectedProduct` is marked and labelled differently, and a tap on it may mean giving it up. The
 * sheet stores nothing: whoever opened it applies the answer, in which a null product empties the
 * group.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import type { Product } from '../../ordering/catalog/product';
import { ShopProductKitItemComponent } from './shop-product-kit-item.component';

/** The products of one group of a kit, to choose one from. */
@Component({
  selector: 'app-shop-product-kit-select-modal',
  imports: [ScrollModalDirective, ShopProductKitItemComponent],
  template: `
    <div class="sheet-body" scrollModal>
      <div class="grid">
        @for (product of products(); track product.id) {
          <app-shop-product-kit-item
            view="vertical"
            [product]="product"
            [selected]="isSelected(product)"
            [buttonLabel]="getButtonLabel(product)"
            (buttonClick)="onSelect(product)"
          />
        }
      </div>
    </div>
  `,
  styles: `
    .sheet-body {
      padding-top: var(--s-5);
    }

    .grid {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--s-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitSelectModalComponent extends SheetBase<{ product: Product | null }> {
  readonly products = input<readonly Product[]>([]);
  readonly selectedProduct = input<Product>();
  /** Whether one has to be chosen; else the chosen one can be given up. */
  readonly required = input(false);

  /**
   * Compares ids rather than objects, so a reloaded copy of the product still matches. Without a
   * selected product no tile is marked.
   */
  protected isSelected({ id }: Product): boolean {
    return this.selectedProduct()?.id === id;
  }

  protected getButtonLabel(product: Product): string {
    if (!this.isSelected(product)) {
      return 'Выбрать';
    }
    return this.required() ? 'Выбрано' : 'Отменить';
  }

  /**
   * In a required group a tap on the chosen product answers with that same product; in an optional
   * one it answers `{ product: null }`, which differs from closing without an answer.
   */
  protected onSelect(product: Product): Promise<void> {
    const isGivenUp = this.isSelected(product) && !this.required();
    return this.dismiss({ product: isGivenUp ? null : product });
  }
}
