import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** What the toolkit calls its own parts, and offers no way to change. */
const LABELS: Readonly<Record<string, string>> = {
  'search text': 'Поиск',
  reset: 'Очистить',
  'Select a date': 'Дата',
  'Select a day': 'День',
  'Select a month': 'Месяц',
  'Select a year': 'Год',
  'Select an hour': 'Часы',
  'Select a minute': 'Минуты',
};

/** Lets screen readers speak Russian within the toolkit's search fields and wheels. */
@Directive({ selector: 'ion-searchbar, ion-datetime' })
export class SpokenLabelsDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // It draws its parts when it likes.
      const root = host.shadowRoot ?? host;
      const observer = new MutationObserver(() => translate(root));
      observer.observe(root, { childList: true, subtree: true });
      destroyRef.onDestroy(() => observer.disconnect());
      translate(root);
    });
  }
}

function translate(root: ParentNode): void {
  for (const part of root.querySelectorAll('[aria-label]')) {
    const label = LABELS[part.getAttribute('aria-label') ?? ''];
    if (label) {
      part.setAttribute('aria-label', label);
    }
  }
}
