import { afterNextRender, ElementRef, inject } from '@angular/core';

/** Lifts a page marked as a `popover` over the whole window, marketing pop-ups included. */
export function showOnTop(): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterNextRender(() => page.showPopover?.());
}
