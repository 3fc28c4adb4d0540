import { Directive, output } from '@angular/core';

/** Makes a part of a card a button: `(cardTap)="profile()"`. The parts around it don't hear of the tap. */
@Directive({
  selector: '[cardTap]',
  host: {
    class: 'card-tap',
    role: 'button',
    tabindex: '0',
    '(click)': 'tap($event)',
    '(keydown.enter)': 'tap($event)',
  },
})
export class CardTapDirective {
  readonly cardTap = output();

  protected tap(event: Event): void {
    event.stopPropagation();
    this.cardTap.emit();
  }
}
