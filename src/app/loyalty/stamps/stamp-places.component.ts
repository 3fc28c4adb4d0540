import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** More stamps side by side would be too small to enjoy. */
const LONGEST_LINE = 6;

/** The places of one stamp card; the first `value` of them are stamped. */
@Component({
  selector: 'app-stamp-places',
  template: `
    @for (place of places(); track place) {
      <span class="shtamp-icon" [class.shtamp-icon-buyed]="place < value()">
        <i [class]="'shtamps-icon-' + logo()"></i>
      </span>
    }
  `,
  styleUrl: './stamp-places.component.scss',
  host: { 'aria-hidden': 'true', '[style.--columns]': 'columns()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StampPlacesComponent {
  /** Glyph name of a stamp. */
  readonly logo = input.required<string>();
  readonly value = input.required<number>();
  /** Indexes of the places. */
  readonly places = input.required<readonly number[]>();

  /** As many lines as it takes, all of one length. */
  protected readonly columns = computed(() => {
    const { length } = this.places();
    return Math.ceil(length / Math.ceil(length / LONGEST_LINE)) || 1;
  });
}
