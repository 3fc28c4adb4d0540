/*
 * Passes its block on to the brand-dependent stamp block and attaches the analytics id to it. It
 * keeps no state, so a new `block` changes the cards and the id together.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { StampsBlock } from '../../backend/types/main-page';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { RedesignedBlockShtampsComponent } from './redesigned-block-shtamps.component';

/** The buyer's stamp cards on the main page and in the profile. */
@Component({
  selector: 'main-page-block-shtamps',
  imports: [AppMetricaIdDirective, RedesignedBlockShtampsComponent],
  template: `
    <redesigned-block-shtamps
      [appMetricaId]="block().element_code"
      [block]="block()"
      [isFromMain]="isFromMain()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockShtampsComponent {
  /**
   * Its `element_code` is the analytics id.
   */
  readonly block = input.required<StampsBlock>();
  /**
   * Stays false unless the page that places the block sets it.
   */
  readonly isFromMain = input(false);
}
