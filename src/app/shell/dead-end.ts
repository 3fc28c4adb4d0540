import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { WidgetService } from '../backend/widget.service';
import { AlertService } from '../core/alert/alert.service';
import { DEAD_END } from '../core/nav/nav.service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl.service';
import { SideMenuService } from '../navigation/menu-button/side-menu.service';

const isOpenedByApp = () => inject(Router).currentNavigation()?.extras.info === DEAD_END;

/** A start at their address, as after a reload, begins on the main page and learns anew whether there is one. */
const openedByApp: CanActivateFn = () => isOpenedByApp() || inject(Router).createUrlTree(['/main']);

/**
 * Pages that take the app's place, because it can't go on: only a new start leads out of them,
 * neither a link nor the way back.
 */
export function deadEnds(pages: Routes): Routes {
  return pages.map((page) => ({ ...page, canActivate: [openedByApp], canDeactivate: [isOpenedByApp] }));
}

/** Takes away for good whatever stands above such a page: menu, sheets, dialogs, pop-ups. */
export async function clearScreen(): Promise<void> {
  const [modals, alerts] = [inject(ModalCtrlService), inject(AlertService)];
  inject(WidgetService).closeForGood();
  inject(SideMenuService).removeForGood();
  await modals.closeForGood();
  await alerts.removeAllAlerts();
}
