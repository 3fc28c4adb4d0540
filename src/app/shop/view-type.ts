import { inject } from '@angular/core';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';

/** How products are laid out: two cards to a row, or one that takes the whole row. */
export type ViewType = 'column' | 'row' | undefined;

/** The layout that the organization has chosen; nothing is drawn without one. */
export function injectViewType(): ViewType {
  const settings = inject(AppSettingsStateService);
  return settings.menuViewColumn ? 'column' : settings.menuViewRow ? 'row' : undefined;
}
