/*
 * Gives this brand's sheet its own template, with a medal icon and its own stamp places besides
 * the shared rows. It shares the stylesheet with the default form and inherits the data and the
 * navigation from `ShtampsMoreBase`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { medalOutline } from 'ionicons/icons';
import { TillavoStampPlacesComponent } from '../tillavo-stamp-places.component';
import { ShtampsMoreBase } from './shtamps-more-base';
import { ShtampRowComponent } from './shtamp-row.component';

@Component({
  selector: 'kvr-tillavo-shtamps-more-modal',
  imports: [IonIcon, ShtampRowComponent, TillavoStampPlacesComponent],
  templateUrl: './tillavo-shtamps-more.html',
  styleUrl: './shtamps-more.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoShtampsMoreModalComponent extends ShtampsMoreBase {
  protected readonly medalIcon = medalOutline;
}
