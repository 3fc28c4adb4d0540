/*
 * Shows a tile with the number of presents and opens their list on a tap. The count is derived
 * from the list in `PresentService`, which this component asks to load when it starts, so the tile
 * appears and vanishes with that list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit } from '@angular/core';
import { NavService } from '../../core/nav/nav.service';
import { PresentService } from '../../ordering/presents/present.service';
import { ProfileCardComponent } from './profile-card.component';

/** Tells how many presents wait for the buyer; nothing while there is none. */
@Component({
  selector: 'app-presents-card',
  imports: [ProfileCardComponent],
  template: `
    @if (presentsAmount(); as amount) {
      <app-profile-card
        icon="app-icon-gift"
        title="Подарки"
        hasArrow
        [value]="amount"
        (opened)="openPresentModal()"
      >
        <span class="hint">Зайдите и заберите свой подарок</span>
      </app-profile-card>
    }
  `,
  styles: `
    .hint {
      color: var(--c-muted);
      font: var(--t-caption);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresentsCardComponent implements OnInit {
  private readonly presents = inject(PresentService);
  private readonly nav = inject(NavService);

  /**
   * A count of 0 is falsy, and that is what keeps the tile out of the template.
   */
  protected readonly presentsAmount = computed(() => this.presents.localPresentList().length);

  async ngOnInit(): Promise<void> {
    await this.preparePresents();
  }

  protected async openPresentModal(): Promise<void> {
    // The presents are loaded again only when `openModal` gives a falsy result.
    if (!(await this.nav.openModal('ProfilePresentModal'))) {
      await this.preparePresents();
    }
  }

  private async preparePresents(): Promise<void> {
    try {
      await this.presents.loadAndPreparePresentList();
    } catch (error) {
      // A failure is only logged: the tile is an extra, and the buyer can use the profile without
      // it.
      console.error('[PresentsCardComponent] presents not available', error);
    }
  }
}
