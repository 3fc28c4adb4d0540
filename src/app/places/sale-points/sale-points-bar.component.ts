/*
 * Draws a search field and a switch, and keeps no state of its own: both read and write the
 * signals of SalePointsView. What is typed goes to view.search with no delay, and the switch sets
 * view.showMap. That same signal puts the bar over the map, where the bar itself lets touches
 * through and only its controls take them.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { listOutline, locationOutline } from 'ionicons/icons';
import { ButtonsToggleComponent } from '../../core/controls/buttons-toggle.component';
import { SpokenLabelsDirective } from '../../core/ui/spoken-labels.directive';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { SalePointsView } from './sale-points-view';

/** Searches the cafés, and changes between their list and their map. */
@Component({
  selector: 'app-sale-points-bar',
  imports: [ButtonsToggleComponent, IonSearchbar, SpokenLabelsDirective],
  template: `
    <ion-searchbar
      id="addreses-page-list-search-bar"
      placeholder="улица, название"
      enterkeyhint="search"
      [class.hidden]="isSearchHidden()"
      [debounce]="0"
      [value]="view.search()"
      (ionInput)="view.search.set($event.detail.value ?? '')"
      (keyup.enter)="keyboard.hide()"
    />
    <app-buttons-toggle
      id="addreses-page-change"
      [options]="options"
      [value]="view.showMap() ? 'map' : 'info'"
      (change)="view.showMap.set($event === 'map')"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s-2);
      padding: var(--s-2) var(--s-4);
    }

    ion-searchbar {
      flex: 1;
      min-width: 0;
    }

    .hidden {
      visibility: hidden;
    }

    app-buttons-toggle {
      flex: none;
    }

    @media (width < 360px) {
      ion-searchbar {
        font-size: 14px;
      }
    }

    /* Over a map there is nothing behind the controls to set them off. */
    :host(.over-map) {
      position: absolute;
      inset: 0 0 auto;
      z-index: 1;
      pointer-events: none;

      > * {
        border-radius: var(--r-m);
        background: var(--c-surface);
        box-shadow: 0 2px 12px rgb(40 25 15 / 18%);
        pointer-events: auto;
      }
    }
  `,
  host: { '[class.over-map]': 'view.showMap()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointsBarComponent {
  /**
   * SalePointsView has no providedIn, so a component above must provide it; the bar and the screen
   * then share one search and one choice of view.
   */
  protected readonly view = inject(SalePointsView);
  /**
   * Enter only puts the keyboard away, because the search has already followed every input.
   */
  protected readonly keyboard = inject(KeyboardDevice);

  /**
   * Hides by visibility, so the field keeps its room and the switch stays in place. The transform
   * lets the bare attribute count as true.
   */
  readonly isSearchHidden = input(false, { transform: booleanAttribute });

  /**
   * The values must match the template, which selects "map" or "info" and takes anything but "map"
   * as the list.
   */
  protected readonly options = [
    { value: 'map', icon: locationOutline, name: 'На карте' },
    { value: 'info', icon: listOutline, name: 'Списком' },
  ];
}
