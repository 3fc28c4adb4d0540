import { booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** Lets arrow keys walk through a group of which one is chosen, round and round. */
@Directive({
  selector: '[role=radiogroup], [role=tablist]',
  host: { '(keydown)': 'walk($event)' },
})
export class ArrowKeysDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Whether the keys leave the choice to a tap, as one closes the list. */
  readonly moveOnly = input(false, { transform: booleanAttribute });

  protected walk(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    const options = [
      ...this.host.querySelectorAll<HTMLElement>('[role=radio]:not(:disabled), [role=tab]:not(:disabled)'),
    ];
    const index = options.indexOf(event.target as HTMLElement);
    if (!step || index < 0) {
      return;
    }
    event.preventDefault();
    const next = options.at((index + step) % options.length)!;
    next.focus();
    if (!this.moveOnly()) {
      next.click();
    }
  }
}
