import { inject, Injector, type Type } from '@angular/core';
import type { ActivatedRouteSnapshot, Route } from '@angular/router';

interface RouteLoader {
  resolve(route: ActivatedRouteSnapshot): Promise<unknown>;
}

/**
 * A page whose loader fills its model before it opens; the page reads the model from the route data
 * under "data".
 */
export function withLoader<T extends RouteLoader>(
  page: () => Promise<Type<unknown>>,
  loader: () => Promise<Type<T>>,
): Partial<Route> {
  return {
    loadComponent: page,
    resolve: {
      data: async (route: ActivatedRouteSnapshot) => {
        const injector = inject(Injector);
        // The router asks for the page only after its data, and reports it when that fails.
        page().catch(() => undefined);
        return injector.get(await loader()).resolve(route);
      },
    },
  };
}
