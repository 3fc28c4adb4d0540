import { Directive, signal } from '@angular/core';

/** Lets a picture appear softly once it is there, over the tint that keeps its place. */
@Directive({
  selector: 'img[appFadeIn]',
  host: {
    '[style.opacity]': 'isLoaded() ? 1 : 0',
    '[style.transition]': '"opacity 0.25s"',
    '(load)': 'isLoaded.set(true)',
  },
})
export class FadeInDirective {
  protected readonly isLoaded = signal(false);
}
