import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { AlertService } from '../alert/alert.service';
import { BootstrapService } from '../start/bootstrap.service';
import { InitializableService } from '../../platform/initializable.service';
import type { LoadableModel } from './loadable-model';
import { LoaderRequest } from './loader-request';

/** Fills a page's model before the router opens the page. `M` model, `P` parameters, `A` answer. */
export abstract class DataLoader<
  M extends LoadableModel,
  P = void,
  A = unknown,
> extends InitializableService {
  constructor() {
    super([inject(BootstrapService)]);
  }

  /** Called by the router; loads with the parameters found in the route. */
  abstract resolve(route: ActivatedRouteSnapshot): Promise<M>;

  abstract createTarget(): M;

  /** Fetches, and ends with `resolve` or `reject` of the request. */
  abstract onLoad(request: LoaderRequest<M, P, A>): unknown;

  /** Copies the answer into the model. */
  abstract onFill(model: M, answer: A): void;

  async load(params: P): Promise<M> {
    await this.ready();
    return new LoaderRequest<M, P, A>(
      this.createTarget(),
      params,
      false,
      (request) => this.onLoad(request),
      (model, answer) => this.onFill(model, answer),
    ).promise;
  }
}

/**
 * The usual loader: one request; a failure is shown, and the page stays closed. A guest who has gone
 * elsewhere meanwhile isn't told.
 */
export abstract class FetchLoader<M extends LoadableModel, P = void, A = unknown> extends DataLoader<
  M,
  P,
  A
> {
  protected readonly alerts = inject(AlertService);
  private readonly router = inject(Router);

  protected abstract fetch(request: LoaderRequest<M, P, A>): Promise<A>;

  async onLoad(request: LoaderRequest<M, P, A>): Promise<void> {
    const navigation = this.router.currentNavigation()?.id;
    try {
      request.resolve(await this.fetch(request));
    } catch (error) {
      const isWaitedFor = request.isReloading || navigation === this.router.currentNavigation()?.id;
      if (isWaitedFor && !request.isQuiet) {
        void this.alerts.error(error);
      }
      request.reject(error);
    }
  }
}
