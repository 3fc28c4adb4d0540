import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { StampsBlock } from '../../backend/types/main-page';
import { OrgService } from '../../core/org/org.service';
import { DefaultRedesignedBlockShtampsComponent } from './default-redesigned-block-shtamps.component';
import { TillavoRedesignedBlockShtampsComponent } from './tillavo-redesigned-block-shtamps.component';

/** Draws the stamp cards as the build's brand does. */
@Component({
  selector: 'redesigned-block-shtamps',
  imports: [DefaultRedesignedBlockShtampsComponent, TillavoRedesignedBlockShtampsComponent],
  template: `
    @if (org.isTillavo) {
      <kvr-tillavo-redesigned-block-shtamps [block]="block()" [isFromMain]="isFromMain()" />
    } @else {
      <kvr-default-redesigned-block-shtamps [block]="block()" [isFromMain]="isFromMain()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RedesignedBlockShtampsComponent {
  protected readonly org = inject(OrgService);

  readonly block = input.required<StampsBlock>();
  readonly isFromMain = input(false);
}
