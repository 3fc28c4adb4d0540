import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { AuthService } from '../backend/auth.service';
import { BootstrapService } from '../core/start/bootstrap.service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl.service';

/** Takes signed-out buyers to the main page and offers them to sign in; the page opens once they have. */
export const signedIn: CanActivateFn = async (_, { url }) => {
  const [bootstrap, modals, auth] = [inject(BootstrapService), inject(ModalCtrlService), inject(AuthService)];
  const router = inject(Router);
  await bootstrap.ready();
  await modals.removeAllModals();
  if (auth.isLogged()) {
    return true;
  }
  // Going to the main page has called this navigation off, so a new one leads back here.
  if (await auth.suggestLoginIfUnlogged(true)) {
    await router.navigateByUrl(url);
  }
  return false;
};
