import { Injectable, signal } from '@angular/core';

/** Until the next look for the menu. */
const PAUSE_MS = 50;

/** The side menu. Its code comes behind the first page, so a quick tap has to wait for it. */
@Injectable({ providedIn: 'root' })
export class SideMenuService {
  private readonly offered = signal(true);
  /** False once the app can't go on. */
  readonly isOffered = this.offered.asReadonly();

  async open(): Promise<void> {
    const page = location.href;
    let menu: HTMLIonMenuElement | null;
    while (!(menu = document.querySelector('ion-menu.hydrated')) && this.isOffered()) {
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (location.href !== page) {
        return;
      }
    }
    await menu?.open();
  }

  removeForGood(): void {
    this.offered.set(false);
  }
}
