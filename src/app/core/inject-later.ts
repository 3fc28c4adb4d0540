import { inject, Injector, type Type } from '@angular/core';
import { SplashScreenDevice } from '../platform/splash-screen-device';

/**
 * A service whose code comes when it is first asked for, and at the latest once the first screen
 * is in sight: a connection lost later must not cost the buyer his dialogs.
 */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  let service: Promise<T> | undefined;

  async function get(): Promise<T> {
    service ??= load().then(
      (type) =>
        injector.get(type, null) ?? Injector.create({ providers: [type], parent: injector }).get(type),
    );
    try {
      return await service;
    } catch (error) {
      service = undefined;
      throw error;
    }
  }

  void inject(SplashScreenDevice)
    .uncovered.then(get)
    .catch(() => undefined);
  return get;
}
