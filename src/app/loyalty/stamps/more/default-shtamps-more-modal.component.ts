/*
 * Gives the default brand's sheet its template, made of stamp rows; the data, its limit and the
 * navigation come from `ShtampsMoreBase`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ShtampsMoreBase } from './shtamps-more-base';
import { ShtampRowComponent } from './shtamp-row.component';

@Component({
  selector: 'kvr-default-shtamps-more-modal',
  imports: [ShtampRowComponent],
  templateUrl: './shtamps-more.html',
  styleUrl: './shtamps-more.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultShtampsMoreModalComponent extends ShtampsMoreBase {}
