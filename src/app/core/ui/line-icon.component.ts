/*
 * Draws one of a few built-in icons as inline SVG, with no request for a picture. The name picks a
 * path from the table, and the styles stroke it in the colour of the surrounding text.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/**
 * Outlines on a grid of 24 by 24, matching the `viewBox`. They are stroked and never filled, so a
 * shape drawn as a filled area would show only its edge.
 */
const PATHS = {
  menu: 'M4 6h16M4 12h16M4 18h16',
  'chevron-down': 'M6 9l6 6l6 -6',
  'chevron-right': 'M9 6l6 6l-6 6',
  mail: 'M3 7a2 2 0 0 1 2 -2h14a2 2 0 0 1 2 2v10a2 2 0 0 1 -2 2h-14a2 2 0 0 1 -2 -2v-10M3 7l9 6l9 -6',
  'cloud-off':
    'M9.58 5.548c.24 -.11 .492 -.207 .752 -.286c1.88 -.572 3.956 -.193 5.444 1c1.488 1.19 2.162 3.007 1.77 4.769h.99c1.913 0 3.464 1.56 3.464 3.486c0 .957 -.383 1.824 -1.003 2.454m-2.997 1.033h-11.343c-2.572 -.004 -4.657 -2.011 -4.657 -4.487c0 -2.475 2.085 -4.482 4.657 -4.482c.13 -.582 .37 -1.128 .7 -1.62M3 3l18 18',
  user: 'M8 7a4 4 0 1 0 8 0a4 4 0 0 0 -8 0M6 21v-2a4 4 0 0 1 4 -4h4a4 4 0 0 1 4 4v2',
};

/**
 * An icon as large as the text around it. For the first page and those that must come without a
 * connection: the toolkit's icons take longer.
 */
@Component({
  selector: 'app-line-icon',
  template: '<svg viewBox="0 0 24 24" aria-hidden="true"><path [attr.d]="path()" /></svg>',
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }

    svg {
      width: 1em;
      height: 1em;
      fill: none;
      stroke: currentcolor;
      stroke-width: 1.75;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineIconComponent {
  readonly name = input.required<keyof typeof PATHS>();

  /**
   * The input's type admits only the table's keys, so the lookup finds a path for every name that
   * compiles.
   */
  protected readonly path = computed(() => PATHS[this.name()]);
}
