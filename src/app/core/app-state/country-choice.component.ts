/*
 * Lists the organizations from the app state as radio buttons and keeps the picked id in a local
 * signal. A tap changes only that signal; the app state learns of the choice when setCountry runs,
 * which then navigates to the root with a reload. The arrow-key directive clicks the button it
 * moves to, so the keyboard goes through toggle as well.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ArrowKeysDirective } from '../controls/arrow-keys.directive';
import { NavService } from '../nav/nav.service';
import { oneRun } from '../one-run';
import { AppStateService } from './app-state.service';

/** The countries that the build serves, each by its organization; a second tap takes the choice back. */
@Component({
  selector: 'app-country-choice',
  template: `
    @for (organization of organizations(); track organization.id) {
      <button
        type="button"
        role="radio"
        class="app-set-country-modal__country-item"
        [class.app-set-country-modal__country-item_selected]="organization.id === organizationId()"
        [attr.aria-checked]="organization.id === organizationId()"
        (click)="toggle(organization.id)"
      >
        {{ organization.name }}
      </button>
    }
  `,
  styleUrl: './country-choice.component.scss',
  hostDirectives: [ArrowKeysDirective],
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryChoiceComponent {
  private readonly appState = inject(AppStateService);
  private readonly nav = inject(NavService);

  protected readonly organizations = toSignal(this.appState.organizations, { initialValue: [] });
  /**
   * An empty string means that nothing is chosen; isEmpty and the template's comparisons both rely
   * on it.
   */
  protected readonly organizationId = signal('');

  readonly isEmpty = computed(() => !this.organizationId());

  /** Starts the app anew for the chosen country. */
  readonly setCountry = oneRun(async () => {
    // Awaited first, so the navigation starts only after the organization has been set; if this
    // rejects, there is no reload. An empty choice isn't checked here, so callers look at isEmpty
    // beforehand.
    await this.appState.setOrganizationId(this.organizationId());
    await this.nav.urlWithReload('/');
  });

  protected toggle(id: string): void {
    this.organizationId.update((chosen) => (chosen === id ? '' : id));
  }
}
