/*
 * Checks how the backend's address is settled from start parameters, stored values and the kind of
 * build. Each row runs `prepareApiSettings` twice on one service over an in-memory device: first
 * with the row's query, then with an empty one, so the second address shows what the first run
 * stored.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../testing/memory-preferences';
import { pageGlobals } from '../platform/page-globals';
import { PreviewContextService } from '../core/start/preview-context.service';
import { PlatformService } from '../platform/platform.service';
import { PreferencesDevice } from '../platform/preferences-device';
import { ApiSettingsService } from './api-settings.service';

afterEach(() => delete pageGlobals.WEB_MO);

/**
 * Their prefix is the one that `settle` puts before a key, so "h" is looked up as "mobile_norr_h".
 */
const EARLIER = { mobile_norr_p: 'https', mobile_norr_h: 'earlier', mobile_norr_port: '81' };

it.each([
  { query: { p: 'http', h: 'cafe', port: '8080' }, url: 'http://cafe:8080/' },
  { query: { p: 'http', h: 'cafe' }, url: 'http://cafe/' },
  { query: { p: 'ftp', h: 'cafe' }, stored: EARLIER, url: 'https://cafe:81/' },
  { query: {}, stored: EARLIER, url: 'https://earlier:81/' },
  {
    query: { p: 'http', h: 'x', port: '82' },
    stored: EARLIER,
    isPublic: true,
    url: 'https://earlier:82/',
    next: 'https://earlier/',
  },
  { query: {}, stored: EARLIER, isPublic: true, url: 'https://earlier/' },
  { query: { port: '1@thief.example' }, stored: EARLIER, isPublic: true, url: 'https://earlier/' },
])('$query over $stored gives $url', async ({ query, stored = {}, isPublic, url, next = url }) => {
  // With both page flags off, `getUrl` prints the settled address instead of taking the page's
  // own.
  Object.assign(pageGlobals, { LIVERELOAD: false, WEB_MO: isPublic });
  const device = new MemoryPreferences({ ...stored });
  const preview = {
    ready: async () => undefined,
    queryParams: new Map<string, string>(Object.entries(query)),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PreferencesDevice, useValue: device },
      { provide: PreviewContextService, useValue: preview },
      { provide: PlatformService, useValue: { isFromLocalWeb: false } },
    ],
  });
  const settings = TestBed.inject(ApiSettingsService);
  await settings.prepareApiSettings();
  expect(settings.getUrl()).toBe(url);

  preview.queryParams.clear();
  await settings.prepareApiSettings();
  expect(settings.getUrl()).toBe(next);
});
