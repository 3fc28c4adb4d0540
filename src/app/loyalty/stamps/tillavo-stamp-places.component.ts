import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The stamps of one card in a single line, the smaller the more there are. What is put inside ends the line. */
@Component({
  selector: 'app-tillavo-stamp-places',
  template: `
    @for (place of places(); track place) {
      <i
        [class]="'shtamp-icon shtamps-icon-' + logo()"
        [class.shtamp-icon-buyed]="place < value()"
        aria-hidden="true"
      ></i>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s-2) calc(2 * var(--margin));
      align-items: center;
      color: #c4c4c4;
      font-size: var(--size);
    }

    :host(.large-icons) {
      --size: 25px;
      --margin: 12px;
    }

    :host(.medium-icons) {
      --size: 20px;
      --margin: 8px;
    }

    :host(.small-icons) {
      --size: 18px;
      --margin: 4px;
    }

    :host(.smallest-icons) {
      --size: 14px;
      --margin: 2px;
    }

    .shtamp-icon-buyed {
      color: var(--c-brand-text);
    }
  `,
  host: { '[class]': 'size()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoStampPlacesComponent {
  /** Glyph name of a stamp. */
  readonly logo = input.required<string>();
  readonly value = input.required<number>();
  /** Indexes of the places. */
  readonly places = input.required<readonly number[]>();

  protected readonly size = computed(() => {
    const { length } = this.places();
    return length > 7
      ? 'smallest-icons'
      : length > 5
        ? 'small-icons'
        : length > 3
          ? 'medium-icons'
          : 'large-icons';
  });
}
