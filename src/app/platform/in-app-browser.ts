import { Injectable } from '@angular/core';
import { registerPlugin, type PluginListenerHandle } from '@capacitor/core';
import { filter, type Observable, ReplaySubject, takeWhile } from 'rxjs';
import { pluginEvents } from './plugin-events';

/** What a page beside the app goes through: an address is about to load, has loaded, or the page was closed. */
export interface PageEvent {
  id: string;
  type: 'loadStart' | 'loadStop' | 'exit';
  url: string;
}

export interface InAppBrowserPlugin {
  open(options: { url: string }): Promise<{ id: string }>;
  show(options: { id: string }): Promise<void>;
  close(options: { id: string }): Promise<void>;
  executeScript(options: { id: string; code: string }): Promise<void>;
  addListener(name: 'page', listener: (event: PageEvent) => void): Promise<PluginListenerHandle>;
}

const Plugin = registerPlugin<InAppBrowserPlugin>('InAppBrowser', {
  web: () => import('./in-app-browser-web').then((m) => m.IN_APP_BROWSER_WEB),
});

/** A page opened by the app, which watches where it leads. */
export interface WatchedPage {
  /** From the first address on; ends when the page is closed. */
  readonly events: Observable<PageEvent>;
  show(): Promise<void>;
  close(): Promise<void>;
  run(code: string): Promise<void>;
}

/** Opens pages over the app, and tells what happens in them. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  async open(url: string): Promise<WatchedPage> {
    // Listening first: a page can lead on before its opening is reported.
    const all = new ReplaySubject<PageEvent>();
    const listening = pluginEvents<PageEvent>((next) => Plugin.addListener('page', next)).subscribe(all);
    try {
      const { id } = await Plugin.open({ url });
      const events = all.pipe(
        filter((event) => event.id === id),
        takeWhile(({ type }) => type !== 'exit', true),
      );
      events.subscribe({ complete: () => listening.unsubscribe() });
      return {
        events,
        show: () => Plugin.show({ id }),
        close: () => Plugin.close({ id }),
        run: (code) => Plugin.executeScript({ id, code }),
      };
    } catch (error) {
      listening.unsubscribe();
      throw error;
    }
  }
}
