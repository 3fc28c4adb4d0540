import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationSkipped, type Params, Router } from '@angular/router';

/** Marks the ways that the app itself takes; going back to a page repeats its query without this. */
export const LED_HERE = 'led here';

/**
 * For pages that open in more than one way: hands them the query parameters of whoever leads to them, also when
 * they are open already. Coming back to a page asks for nothing.
 */
export function onLedHere(react: (query: Params) => void): void {
  const router = inject(Router);
  const path = () => router.url.split(/[?#]/)[0];
  const opening = router.currentNavigation();
  const own = path();
  react(opening?.extras.queryParams ?? {});
  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    const isThere = event instanceof NavigationEnd || event instanceof NavigationSkipped;
    const navigation = router.currentNavigation();
    if (isThere && navigation?.extras.info === LED_HERE && navigation.id !== opening?.id && path() === own) {
      react(navigation.extras.queryParams ?? {});
    }
  });
}
