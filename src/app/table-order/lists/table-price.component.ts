/*
 * Shows a price in roubles at the right edge of a row, with a caption and a picture when a minimum
 * quantity is given.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A price on the lists at a table; portions for several have a mark of their own. */
@Component({
  selector: 'app-table-price',
  template: `
    @if (quantityMin()) {
      <span class="t-caption muted">Для друзей</span>
    }
    <span class="price">
      @if (quantityMin()) {
        <img alt="" src="img/cat-parnix.svg" width="20" height="20" />
      }
      @if (price()) {
        {{ price() }} ₽
      }
    </span>
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      justify-items: end;
    }

    .price {
      display: flex;
      gap: var(--s-1);
      align-items: center;
      font-weight: 600;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePriceComponent {
  /**
   * Tested for truth, so 0 is left blank just like a missing price.
   */
  readonly price = input<number>();
  /**
   * Switches the mark on and isn't printed itself; 0 or undefined means no mark.
   */
  readonly quantityMin = input<number>();
}
