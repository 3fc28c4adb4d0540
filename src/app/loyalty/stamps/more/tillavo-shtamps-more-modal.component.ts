import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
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
  protected override readonly listOfPlacesButtonText = signal('Ближайшая кофейня');
}
