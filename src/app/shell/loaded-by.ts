import { inject, Injector, type Type } from '@angular/core';
import type { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';

interface RouteLoader {
  resolve(route: ActivatedRouteSnapshot): Promise<unknown>;
}

/**
 * Fills a page's model before the page opens; the page reads it from the route data under "data".
 * The loader's code comes with its page, and the page's code (`page`) while the data is on its way.
 */
export function loadedBy<T extends RouteLoader>(
  loader: () => Promise<Type<T>>,
  page?: () => Promise<unknown>,
): ResolveFn<unknown> {
  return async (route) => {
    const injector = inject(Injector);
    // The router itself asks for the page only after the data, and reports it when that fails.
    void page?.().catch(() => undefined);
    return injector.get(await loader()).resolve(route);
  };
}
