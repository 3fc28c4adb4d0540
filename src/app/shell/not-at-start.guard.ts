import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';

/**
 * For pages that the app opens in an emergency: a start at their address, as after a reload, begins
 * on the main page and learns anew whether there is one.
 */
export const notAtStart: CanActivateFn = () => {
  const router = inject(Router);
  return router.currentNavigation()?.id !== 1 || router.createUrlTree(['/main']);
};
