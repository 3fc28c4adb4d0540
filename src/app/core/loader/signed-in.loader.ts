import { inject } from '@angular/core';
import { AuthService } from '../../backend/auth.service';
import { NavService } from '../nav/nav.service';
import { ModalCtrlService } from '../sheets/modal-ctrl.service';
import { FetchLoader } from './data-loader';
import type { LoadableModel } from './loadable-model';
import type { LoaderRequest } from './loader-request';

/** Loads a page that only signed-in buyers may see; the others are asked to sign in first. */
export abstract class SignedInLoader<M extends LoadableModel, A> extends FetchLoader<M, void, A> {
  protected readonly nav = inject(NavService);
  private readonly auth = inject(AuthService);
  private readonly modals = inject(ModalCtrlService);

  /** Opens the page again: the offer to sign in has led the buyer to the main page. */
  protected abstract reopen(): Promise<unknown>;

  override async onLoad(request: LoaderRequest<M, void, A>): Promise<void> {
    await this.modals.removeAllModals();
    if (!this.auth.isLogged()) {
      if (await this.auth.suggestLoginIfUnlogged(true)) {
        await this.reopen();
      }
      request.reject(new Error('The page was left for the sign-in'));
      return;
    }
    await super.onLoad(request);
  }
}
