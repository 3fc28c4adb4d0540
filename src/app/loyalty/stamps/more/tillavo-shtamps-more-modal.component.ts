import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TILLAVO_STAMPS } from '../stamps-edition';
import { ShtampsMoreBase } from './shtamps-more-base';
import { ShtampRowComponent } from './shtamp-row.component';

@Component({
  selector: 'kvr-tillavo-shtamps-more-modal',
  imports: [ShtampRowComponent],
  templateUrl: './shtamps-more.html',
  styleUrl: './shtamps-more.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoShtampsMoreModalComponent extends ShtampsMoreBase {
  protected readonly edition = TILLAVO_STAMPS;
}
