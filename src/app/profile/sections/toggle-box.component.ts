/*
 * Draws a row of tab buttons and reports the id of the one that was clicked. It keeps no selection
 * of its own: the parent passes the open tab in and has to change it after a click, or the
 * highlight stays where it was.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import type { ProfileTab } from '../../core/nav/nav.service';
import type { ProfileLayout } from '../body/profile-layout';

interface Tab {
  id: ProfileTab;
  title: string;
  icon: string;
  /** Names the button for tools that watch the screen from outside. */
  action: string;
}

/**
 * The filter below keeps this order, so it is also the order on screen.
 */
const TABS: readonly Tab[] = [
  { id: 'info', title: 'Мои данные', icon: 'app-icon-profile_settings', action: 'my-data' },
  { id: 'addresses', title: 'Мои адреса', icon: 'app-icon-addresses', action: 'addresses' },
  { id: 'cards', title: 'Мои карты', icon: 'app-icon-credit-card', action: 'cards' },
  { id: 'history', title: 'История заказов', icon: 'app-icon-history', action: 'order-history' },
];

/** The tabs of the profile. */
@Component({
  selector: 'app-toggle-box',
  template: `
    @for (item of tabs(); track item.id) {
      <button
        type="button"
        role="tab"
        class="tab"
        data-location="profile"
        [attr.data-action]="item.action"
        [attr.aria-selected]="item.id === tab()"
        [class.chosenCategory]="item.id === tab()"
        (click)="opened.emit(item.id)"
      >
        @if (hasIcons()) {
          <i aria-hidden="true" [class]="item.icon"></i>
        }
        <span>{{ item.title }}</span>
      </button>
    }
  `,
  styleUrl: './toggle-box.component.scss',
  hostDirectives: [ArrowKeysDirective],
  host: { role: 'tablist', '[class]': 'look()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ToggleBoxComponent {
  /**
   * While this is undefined, no button is marked as selected.
   */
  readonly tab = input<ProfileTab>();
  readonly canShowAddresses = input(false);
  readonly canShowCards = input(false);
  readonly hasIcons = input(true);
  /**
   * Becomes a class on the host element, next to its tablist role.
   */
  readonly look = input.required<ProfileLayout['look']>();
  readonly opened = output<ProfileTab>();

  /**
   * 'info' and 'history' pass whatever the flags say, so with both flags at their default of false
   * two tabs are left. The flags are signals read inside computed, so the row follows when one of
   * them changes later.
   */
  protected readonly tabs = computed(() =>
    TABS.filter(
      ({ id }) => (id !== 'addresses' || this.canShowAddresses()) && (id !== 'cards' || this.canShowCards()),
    ),
  );
}
