import { inject } from '@angular/core';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';

/** How products are laid out: two cards to a row, or one that takes the whole row. */
export type ViewType = 'column' | 'row' | undefined;

/** The layout that the organization has chosen. */
export function injectViewType(): ViewType {
  return inject(AppSettingsStateService).menuViewRow ? 'row' : 'column';
}
