import { Directive, ElementRef, inject } from '@angular/core';

const DOUBLE_TAP_MS = 400;

/** Around buttons that others take the place of: the second tap of a double tap would press those. */
@Directive({ selector: '[oneTap]' })
export class OneTapDirective {
  private lastTap = -DOUBLE_TAP_MS;

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    nativeElement.addEventListener('click', (event) => this.check(event), { capture: true });
  }

  private check(tap: Event): void {
    if (tap.timeStamp - this.lastTap < DOUBLE_TAP_MS) {
      tap.stopPropagation();
    }
    this.lastTap = tap.timeStamp;
  }
}
