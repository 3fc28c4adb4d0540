import { DOCUMENT, Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { AlertService } from '../core/alert/alert.service';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { NavService } from '../core/nav/nav.service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl.service';
import { PlatformService } from '../platform/platform.service';

/** Screens with nothing behind them: back leaves the app. */
const ROOT_SCREENS = ['/main', '/offline', '/redirect_update_page', '/set_country_page'];
/** The first page of some apps; in the others a link may lead here. */
const CATALOG = '/shop/category-list';

/** Where the router stands before the first screen has opened. */
const START_ADDRESSES = ['/', '/stub'];

/** What the toolkit shows above a page without our sheets knowing of it. */
const TOOLKIT_OVERLAYS =
  'ion-menu.show-menu, ion-popover:not(.overlay-hidden), ion-action-sheet:not(.overlay-hidden)';

/** Before the toolkit's own handlers. */
const PRIORITY = 1000;

/** What the device's back button does: dialogs go first, then the top sheet, a page on its way, the page, the app itself. */
@Injectable({ providedIn: 'root' })
export class HardWareBackService {
  private readonly toolkit = inject(Platform);
  private readonly platform = inject(PlatformService);
  private readonly alerts = inject(AlertService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly modals = inject(ModalCtrlService);
  private readonly pages = inject(NavController);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly document = inject(DOCUMENT);

  enable(): void {
    this.toolkit.backButton.subscribeWithPriority(PRIORITY, (next) => this.goBack(next));
  }

  /** `next` hands the press to the toolkit, which closes its own overlays. */
  private async goBack(next: () => void): Promise<void> {
    const opening = this.router.currentNavigation();
    if (this.document.querySelector('ion-alert')) {
      await this.alerts.removeAllAlerts();
      // The brand choice stands on its dialog, so it starts over.
      if (this.location.path() === '/brands/list') {
        await this.router.navigateByUrl('/brands/list');
      }
    } else if (this.hasToolkitOverlay()) {
      next();
    } else if (this.modals.getIsOpenStatus()) {
      await this.modals.closeModal();
    } else if (START_ADDRESSES.includes(this.router.url)) {
      // The first screen is on its way, and without it there would be none.
    } else if (opening) {
      opening.abort();
    } else if (this.isRootScreen(this.router.url)) {
      await this.platform.exitApp();
    } else if (!(await this.pages.pop())) {
      // A link from outside has opened this page: there is none before it.
      await this.nav.main();
    }
  }

  private isRootScreen(url: string): boolean {
    return ROOT_SCREENS.includes(url) || (url === CATALOG && this.appSettings.mainPageTypeCatalog);
  }

  private hasToolkitOverlay(): boolean {
    const shownSheets = this.document.querySelectorAll('ion-modal:not(.overlay-hidden)').length;
    return (
      shownSheets > this.modals.getOpenModals().length || !!this.document.querySelector(TOOLKIT_OVERLAYS)
    );
  }
}
