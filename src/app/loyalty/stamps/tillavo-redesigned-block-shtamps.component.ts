/*
 * Gives one brand's stamp block its medal icon and the space above its stamps. The base class
 * supplies the rest of the logic, and the template file lays the cards out, with the stamp places
 * drawn by their own component.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { medalOutline } from 'ionicons/icons';
import { ShtampsBlockBase } from './shtamps-block-base';
import type { ShtampBlockItem } from './stamps';
import { TillavoStampPlacesComponent } from './tillavo-stamp-places.component';

/**
 * The smaller the stamp, the more room above it. As a Record over the size type, the table stops
 * compiling when a size has no entry.
 */
const OFFSETS: Record<ShtampBlockItem['iconSize'], string> = { small: '36px', medium: '28px', large: '20px' };

@Component({
  selector: 'kvr-tillavo-redesigned-block-shtamps',
  imports: [IonIcon, NgTemplateOutlet, TillavoStampPlacesComponent],
  templateUrl: './tillavo-shtamps-block.html',
  styleUrls: ['./stamps-parts.scss', './tillavo-shtamps-block.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoRedesignedBlockShtampsComponent extends ShtampsBlockBase {
  protected readonly medalIcon = medalOutline;

  /** Room above a stamp; the two together are as high for every size. */
  protected getPaddingTop(iconSize: ShtampBlockItem['iconSize']): string {
    return OFFSETS[iconSize];
  }
}
