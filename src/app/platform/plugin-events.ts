import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

/** Turns a plugin's event into a stream; the plugin is listened to while somebody subscribes. */
export function pluginEvents<T>(
  listen: (next: (event: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  return new Observable((subscriber) => {
    const handle = listen((event) => subscriber.next(event));
    handle.catch((error: unknown) => subscriber.error(error));
    return () =>
      void handle.then(
        (listener) => listener.remove(),
        () => undefined,
      );
  });
}
