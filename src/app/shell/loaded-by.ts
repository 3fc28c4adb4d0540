import { inject, Injector, type Type } from '@angular/core';
import type { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';

interface RouteLoader {
  resolve(route: ActivatedRouteSnapshot): Promise<unknown>;
}

/**
 * Fills a page's model before the page opens; the page reads it from the route data under "data".
 * The loader's code comes with its page.
 */
export function loadedBy<T extends RouteLoader>(loader: () => Promise<Type<T>>): ResolveFn<unknown> {
  return async (route) => {
    const injector = inject(Injector);
    return injector.get(await loader()).resolve(route);
  };
}
