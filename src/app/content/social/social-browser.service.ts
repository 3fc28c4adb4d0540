import { inject, Injectable, type OnDestroy } from '@angular/core';
import { filter, firstValueFrom, tap } from 'rxjs';
import type { ApiFailure } from '../../backend/types/api-response';
import { injectLater } from '../../core/inject-later';
import { newestOnly } from '../../core/newest-only';
import { InAppBrowser, type WatchedPage } from '../../platform/in-app-browser';
import { PlatformService } from '../../platform/platform.service';

const PAUSE_MS = 500;

/** Opens pages of social networks over the app, one at a time. */
@Injectable()
export class SocialBrowserService implements OnDestroy {
  private readonly browser = inject(InAppBrowser);
  private readonly platform = inject(PlatformService);
  private readonly overlays = injectLater(() =>
    import('@ionic/angular/loading-controller').then((m) => m.LoadingController),
  );

  private page: WatchedPage | undefined;
  private readonly begin = newestOnly();

  /**
   * Opens a page and follows it to the first address that ends the step, where it closes; resolves with that
   * address, or with nothing when the buyer has closed the page before. `script` runs in every page that loads.
   */
  async follow(url: string, isEnd: (address: string) => boolean, script = ''): Promise<string | undefined> {
    const page = await this.open(url);
    if (!page) {
      return undefined;
    }
    const end = page.events.pipe(
      tap(({ type }) => type === 'loadStop' && void this.showLoaded(page, script)),
      filter(({ type, url: address }) => type === 'loadStart' && isEnd(address)),
    );
    const last = await firstValueFrom(end, { defaultValue: undefined });
    if (last) {
      await page.close();
    }
    return last?.url;
  }

  /** Opens nothing when the buyer goes elsewhere before the page is there. */
  async open(url: string): Promise<WatchedPage | undefined> {
    const isWanted = this.begin();
    const overlay = await (await this.overlays()).create({ message: 'Подождите...' });
    await overlay.present();
    try {
      await this.closePage();
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (!isWanted()) {
        void overlay.dismiss();
        return undefined;
      }
      // Addresses come from the backend; a script's would run inside the app.
      if (!/^https?:/i.test(url)) {
        throw new Error('Not a web page');
      }
      const page = await this.browser.open(url);
      this.page = page;
      if (this.platform.isNativePlatform()) {
        page.events.subscribe({ complete: () => void overlay.dismiss() });
      } else {
        void overlay.dismiss();
      }
      return page;
    } catch (error) {
      void overlay.dismiss();
      console.error('[SocialBrowserService]', error);
      throw { error_description: 'Не получилось открыть страницу' } satisfies ApiFailure;
    }
  }

  async close(): Promise<void> {
    this.begin();
    await this.closePage();
  }

  ngOnDestroy(): void {
    void this.close();
  }

  private async closePage(): Promise<void> {
    const { page } = this;
    this.page = undefined;
    await page?.close();
  }

  private async showLoaded(page: WatchedPage, script: string): Promise<void> {
    await page.show();
    if (script) {
      await page.run(script);
      await page.show();
    }
  }
}
