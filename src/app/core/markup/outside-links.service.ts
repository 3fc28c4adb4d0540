import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformService } from '../../platform/platform.service';
import { NavService } from '../nav/nav.service';

/** Marks the links that this service opens. */
export const OUTSIDE_LINK = 'data-outside-link';

/** Opens the links of backend texts outside the app, which would otherwise leave it. */
@Injectable({ providedIn: 'root' })
export class OutsideLinksService {
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);

  constructor() {
    // While capturing, so that a screen that keeps taps to itself can't let the link lead away.
    inject(DOCUMENT).addEventListener('click', (event) => this.open(event), { capture: true });
  }

  private open(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>(`[${OUTSIDE_LINK}]`);
    // The app's own pages open in it.
    if (!link || link.getAttribute('href')?.startsWith('#/')) {
      return;
    }
    event.preventDefault();
    // Links without an address of their own only carry a class that their screen acts on.
    const leadsOut = !/^(#|$)/.test(link.getAttribute('href') ?? '');
    if (leadsOut && !(this.platform.isIos && isInAppAction(link))) {
      void this.nav.externalUrl(link.href);
    }
  }
}

function isInAppAction({ classList }: Element): boolean {
  return classList.contains('menu') || classList.contains('order-delivery');
}
