/*
 * Shows one card's row, working out from the row itself whether the card is full and keeping for
 * itself whether the rules are unfolded. Rows therefore open and close independently.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from 'ionicons/icons';
import { StampPlacesComponent } from '../stamp-places.component';
import { isFull, type ShtampRow } from '../stamps';

/** One stamp card at one sale point; its rules unfold. */
@Component({
  selector: 'app-shtamp-row',
  imports: [IonIcon, StampPlacesComponent],
  templateUrl: './shtamp-row.component.html',
  styleUrl: './shtamp-row.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShtampRowComponent {
  readonly row = input.required<ShtampRow>();

  protected readonly showFullInfo = signal(false);
  /**
   * The number of places is the length of `openedShtamps`, stamped or not: 6 stamps of 6 places
   * are full.
   */
  protected readonly isSurprise = computed(() => isFull(this.row().value, this.row().openedShtamps.length));

  protected readonly unfoldIcon = chevronDown;

  protected openMoreInfo(): void {
    this.showFullInfo.update((isShown) => !isShown);
  }
}
