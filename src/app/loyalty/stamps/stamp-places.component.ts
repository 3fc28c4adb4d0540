import { ChangeDetectionStrategy, Component, input } from '@angular/core';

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
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StampPlacesComponent {
  /** Glyph name of a stamp. */
  readonly logo = input.required<string>();
  readonly value = input.required<number>();
  /** Indexes of the places. */
  readonly places = input.required<readonly number[]>();
}
