import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformService } from '../../platform/platform.service';
import { NavService } from '../nav/nav.service';
import { ModalCtrlService } from '../sheets/modal-ctrl.service';

/** Marks the links that this service opens. */
export const OUTSIDE_LINK = 'data-outside-link';

/** Opens the links of backend texts outside the app, which would otherwise leave it. */
@Injectable({ providedIn: 'root' })
export class OutsideLinksService {
  private readonly nav = inject(NavService);
  private readonly modals = inject(ModalCtrlService);
  private readonly platform = inject(PlatformService);

  constructor() {
    // While capturing, so that a screen that keeps taps to itself can't let the link lead away.
    inject(DOCUMENT).addEventListener('click', (event) => this.open(event), { capture: true });
  }

  private open(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>(`[${OUTSIDE_LINK}]`);
    const place = link && placeOf(link);
    if (!place) {
      return;
    }
    if (place === 'app') {
      void this.uncoverPage();
      return;
    }
    event.preventDefault();
    if (place === 'outside' && !(this.platform.isIos && isInAppAction(link))) {
      void this.nav.externalUrl(link.href);
    }
  }

  /** A page opens beneath the sheet in which the link stands. */
  private async uncoverPage(): Promise<void> {
    for (const sheet of this.modals.getOpenModals().reverse()) {
      await this.modals.closeModal(undefined, sheet);
    }
  }
}

/**
 * Where a link of a backend text leads. The browser opens the app's own pages; links to nowhere only look like
 * one, and what they do is up to their screen.
 */
export function placeOf(link: Element): 'app' | 'outside' | 'nowhere' {
  const address = link.getAttribute('href') ?? '';
  return address.startsWith('#/') ? 'app' : /^(#|$)/.test(address) ? 'nowhere' : 'outside';
}

function isInAppAction({ classList }: Element): boolean {
  return classList.contains('menu') || classList.contains('order-delivery');
}
