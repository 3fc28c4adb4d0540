/*
 * Chooses between two components that extend `ShtampsBlockBase` and feeds the chosen one the same
 * two inputs. Callers thus needn't know the brand, and a change of `block` or `isFromMain` reaches
 * the form through the `inputs` object.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { StampsBlock } from '../../backend/types/main-page';
import { BrandVariantDirective } from '../../core/org/brand-variant.directive';
import { DefaultRedesignedBlockShtampsComponent } from './default-redesigned-block-shtamps.component';
import { TillavoRedesignedBlockShtampsComponent } from './tillavo-redesigned-block-shtamps.component';

/** Draws the stamp cards as the build's brand does. */
@Component({
  selector: 'redesigned-block-shtamps',
  imports: [BrandVariantDirective],
  template: `
    <ng-container [brandVariant]="forms" [inputs]="{ block: block(), isFromMain: isFromMain() }" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RedesignedBlockShtampsComponent {
  readonly block = input.required<StampsBlock>();
  readonly isFromMain = input(false);

  /**
   * A form added here needs inputs named `block` and `isFromMain`, as they are passed by name.
   */
  protected readonly forms = {
    default: DefaultRedesignedBlockShtampsComponent,
    tillavo: TillavoRedesignedBlockShtampsComponent,
  };
}
