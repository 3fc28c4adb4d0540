import { WebPlugin } from '@capacitor/core';
import type { InAppBrowserPlugin, PageEvent } from './in-app-browser';

const LOOK_EVERY_MS = 100;

/**
 * In a browser, a window stands in. Only pages of the app's own origin, such as those of the demo backend,
 * let themselves be watched.
 */
class InAppBrowserWeb extends WebPlugin implements InAppBrowserPlugin {
  private readonly pages = new Map<string, Window>();
  private opened = 0;

  async open({ url }: { url: string }): Promise<{ id: string }> {
    const page = window.open(url, '_blank');
    if (!page) {
      throw this.unavailable('The browser has blocked the window');
    }
    const id = String(++this.opened);
    this.pages.set(id, page);
    this.watch(id, page);
    return { id };
  }

  async show({ id }: { id: string }): Promise<void> {
    this.pages.get(id)?.focus();
  }

  async close({ id }: { id: string }): Promise<void> {
    this.pages.get(id)?.close();
  }

  async executeScript({ id, code }: { id: string; code: string }): Promise<void> {
    const document = this.pages.get(id)?.document;
    if (document) {
      const script = document.createElement('script');
      script.textContent = code;
      document.head.append(script);
    }
  }

  private watch(id: string, page: Window): void {
    let url = 'about:blank';
    let isLoaded = true;
    const tell = (type: PageEvent['type']) => this.notifyListeners('page', { id, type, url });
    const timer = setInterval(() => {
      if (page.closed) {
        clearInterval(timer);
        this.pages.delete(id);
        tell('exit');
        return;
      }
      const now = look(page);
      if (now && now.url !== url) {
        url = now.url;
        isLoaded = false;
        tell('loadStart');
      }
      if (now?.isLoaded && !isLoaded) {
        isLoaded = true;
        tell('loadStop');
      }
    }, LOOK_EVERY_MS);
  }
}

function look(page: Window): { url: string; isLoaded: boolean } | undefined {
  try {
    const { location, document } = page;
    return { url: location.href, isLoaded: document.readyState === 'complete' };
  } catch {
    // Somebody else's page
    return undefined;
  }
}

/** Only this one: the first calls come side by side, and each would make its own. */
export const IN_APP_BROWSER_WEB = new InAppBrowserWeb();
