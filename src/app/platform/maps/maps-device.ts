import { Injectable } from '@angular/core';
import { MAPS } from '../../../editions/hosts';
import type { YMaps } from './ymaps';

/** The maps library, loaded when the first map is wanted. */
@Injectable({ providedIn: 'root' })
export class MapsDevice {
  private library?: Promise<YMaps>;

  /** Fails without a connection; the next call tries again. */
  async load(): Promise<YMaps> {
    // Keeping the promise, not its result, lets calls that overlap share one load.
    this.library ??= MAPS.apikey ? loadLibrary() : loadStandIn();
    try {
      return await this.library;
    } catch (error) {
      this.library = undefined;
      throw error;
    }
  }
}

async function loadLibrary(): Promise<YMaps> {
  const { script, apikey, suggest_apikey } = MAPS;
  const element = document.createElement('script');
  element.src = `${script}?${new URLSearchParams({ lang: 'ru_RU', apikey, suggest_apikey })}`;
  await new Promise((resolve, reject) => {
    element.onload = resolve;
    element.onerror = () => reject(new Error('The maps library is out of reach'));
    // Attaching the element starts the download, so both handlers are set before it.
    document.head.append(element);
  }).finally(() => element.remove());
  return whenReady();
}

async function loadStandIn(): Promise<YMaps> {
  const { installMaps } = await import('./stand-in/install-maps');
  installMaps();
  return whenReady();
}

async function whenReady(): Promise<YMaps> {
  const { ymaps } = window as unknown as { ymaps: YMaps };
  await new Promise<void>((resolve) => void ymaps.ready(resolve));
  return ymaps;
}
