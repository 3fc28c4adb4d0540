import { inject } from '@angular/core';
import { SplashScreenDevice } from '../platform/splash-screen-device';

/** Loads the pop-ups of a table, at the latest once the first screen is in sight: they also tell of a lost connection. */
export function tablePopovers() {
  const load = () => import('../table-order/popovers/table-popovers');
  void inject(SplashScreenDevice)
    .uncovered.then(load)
    .catch(() => undefined);
  return load;
}
