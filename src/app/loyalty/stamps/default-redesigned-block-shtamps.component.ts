/*
 * Binds the shared stamp block template to the default brand's styles and stamp places; the
 * inputs, the card data and the tap handling are all inherited from `ShtampsBlockBase`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ShtampsBlockBase } from './shtamps-block-base';
import { StampPlacesComponent } from './stamp-places.component';

@Component({
  selector: 'kvr-default-redesigned-block-shtamps',
  imports: [IonIcon, StampPlacesComponent],
  templateUrl: './shtamps-block.html',
  styleUrls: ['./stamps-parts.scss', './shtamps-block.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRedesignedBlockShtampsComponent extends ShtampsBlockBase {}
