import { Directive, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, fromEvent, merge, race, startWith, switchMap, take, tap, timer } from 'rxjs';

/** Within this time of a change, a tap may still mean what lay there before. */
export const SECOND_TAP_MS = 1000;

/** What uncovers a button or puts it under a finger; the toolkit's sheets and dialogs tell the last four. */
const CHANGES = [
  'ionViewDidEnter',
  'visibilitychange',
  'willPresent',
  'didPresent',
  'willDismiss',
  'didDismiss',
];

/**
 * On a button whose tap can't be taken back: whoever taps twice, because nothing seemed to happen, would press it
 * unread. Taps pass it by until it has been in sight for a second without one, but for two at most. Keys work at once.
 */
@Directive({
  selector: '[onceSeen]',
  host: { '[style.pointer-events]': "isNew() ? 'none' : null" },
})
export class OnceSeenDirective {
  protected readonly isNew = signal(true);

  constructor() {
    const on = (name: string) => fromEvent(document, name, { capture: true });
    const changes = merge(...CHANGES.map(on)).pipe(filter(({ target }) => !isNotice(target)));
    const calm = on('pointerup').pipe(startWith(undefined), debounceTime(SECOND_TAP_MS));
    changes
      .pipe(
        startWith(undefined),
        tap(() => this.isNew.set(true)),
        switchMap(() => race(calm, timer(2 * SECOND_TAP_MS)).pipe(take(1))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isNew.set(false));
  }
}

/** Notices come and go beside what the guest does. */
function isNotice(target: EventTarget | null): boolean {
  return target instanceof Element && target.matches('ion-toast');
}
