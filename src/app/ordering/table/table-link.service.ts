import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { dropFromAddress } from '../../core/start/start-address';

/** Names the table in links made from a table's code. */
export const DESK_PARAMETER = 'qr-url-desk';

/** The link that the web build was opened with seats its guest once: a reload must not seat him again. */
@Injectable({ providedIn: 'root' })
export class TableLink {
  private readonly spent = new Set<string>();

  constructor() {
    // Pages from before that lie behind the back button still have it in their addresses.
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationEnd || event instanceof NavigationSkipped) {
        dropFromAddress((piece) => this.spent.has(piece));
      }
    });
  }

  /** To be called once the guest sits at a table. */
  spend(): void {
    dropFromAddress((piece) => piece.includes(`${DESK_PARAMETER}=`) && !!this.spent.add(piece));
  }
}
