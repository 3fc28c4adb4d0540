/*
 * Runs the app's start repeatedly against one in-memory device to see what survives from one start
 * to the next. `start` sets the address, builds fresh services and waits for `doInit`, so state
 * passes between starts only through the device, the address and the page globals. The web build
 * is switched on by `WEB_MO` and follows stricter rules for the token and the tracker.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PreferencesDevice } from '../../platform/preferences-device';
import { pageGlobals } from '../../platform/page-globals';
import { StorageService } from '../storage/storage.service';
import { PreviewContextService } from './preview-context.service';

/** One start of the app at the given query, on a device that keeps what earlier starts have stored. */
async function start(query: string, device: MemoryPreferences): Promise<PreviewContextService> {
  history.replaceState(null, '', `/${query}`);
  // Without the reset the root services would be kept, and a second start would find the first
  // one's values in memory instead of reading the device.
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [{ provide: PreferencesDevice, useValue: device }] });
  const preview = TestBed.inject(PreviewContextService);
  await preview.doInit();
  return preview;
}

// The globals outlive a test, and a leftover organization would make the next start ignore the one
// in its address.
beforeEach(() => {
  for (const name of ['ORGANIZATION_ID', 'ORGANIZATIONS', 'ZENTOR_API_URL', 'WEB_MO'] as const) {
    delete pageGlobals[name];
  }
});
afterEach(() => history.replaceState(null, '', '/'));

it('remembers a preview until another start address or its sign-out', async () => {
  const device = new MemoryPreferences();
  const first = await start('?o=org%201&t=secret', device);
  expect(first.envParams.t).toBe('secret');
  expect(pageGlobals.ORGANIZATION_ID).toBe('org%201');
  expect(JSON.parse(pageGlobals.ORGANIZATIONS!)).toEqual([
    { id: 'org%201', name: 'Россия', countryCode: 'RU' },
  ]);

  const second = await start('', device);
  expect(second.envParams.t).toBe('secret');
  await second.removeToken();
  // An empty address falls back to the device, where a missing token reads as an empty string, not
  // undefined.
  expect((await start('', device)).envParams.t).toBe('');

  await (await start('?o=org%201&t=secret', device)).removeToken();
  // The token must leave the address too, or a reload would store it again; the other parameter
  // stays as written.
  expect(location.search).toBe('?o=org%201');
});

it('leaves the organization of the start page alone, unless its list is empty', async () => {
  const device = new MemoryPreferences();
  pageGlobals.ORGANIZATION_ID = 'built';
  pageGlobals.ORGANIZATIONS = '[{"id":"built"}]';
  await start('?o=other', device);
  expect(pageGlobals.ORGANIZATION_ID).toBe('built');
  // An id alone is not enough: the list must be longer than the two characters of `[]` for the
  // page's organization to stand.
  pageGlobals.ORGANIZATIONS = '[]';
  await start('?o=other', device);
  expect(pageGlobals.ORGANIZATION_ID).toBe('other');
});

it("leaves nobody in a stranger's session of the public web build", async () => {
  pageGlobals.WEB_MO = true;
  pageGlobals.ORGANIZATION_ID = 'org';
  pageGlobals.ORGANIZATIONS = '[{"id":"org"}]';
  const device = new MemoryPreferences({ mobile_norr_t: 'earlier', org_cart: 'own' });
  const cart = async (query: string) => {
    const { envParams } = await start(query, device);
    // Must come from the same injector as the service just started, since that start chose the
    // drawer this read goes to.
    const storage = TestBed.inject(StorageService);
    return [envParams.t, (await storage.get('org_cart')).value];
  };
  expect(await cart('')).toEqual([undefined, 'own']);
  expect(await cart('?t=shown')).toEqual(['shown', undefined]);
  await TestBed.inject(StorageService).set('org_cart', 'shown');
  // Storage keys carry a fingerprint instead of the token, and the start has removed the token
  // remembered earlier.
  expect(JSON.stringify(Object.keys(device.stored))).not.toMatch(/shown|earlier|mobile_norr/);

  // Another tab starts; the first is reloaded then.
  expect(await cart('?source=poster')).toEqual([undefined, 'own']);
  // The start without a token spared this drawer, because in the web build other drawers are kept
  // for seven days.
  expect(await cart('?t=shown')).toEqual(['shown', 'shown']);
  expect(await cart('')).toEqual([undefined, 'own']);

  // Sessions that nobody shows any more would fill the device.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 24 * 60 * 60 * 1000);
  // Eight days on, past the seven-day limit, a start with another token clears the drawer of the
  // old one.
  expect(await cart('?t=next')).toEqual(['next', undefined]);
  // The start doesn't wait for the clearing, so the device is inspected only after pending writes
  // are done.
  await TestBed.inject(StorageService).whenWritten();
  clock.mockRestore();
  expect(Object.values(device.stored)).not.toContain('shown');
  expect(device.stored).toMatchObject({ org_cart: 'own' });
});

it("does not let a link choose the public web build's tracker", async () => {
  const device = new MemoryPreferences({ mobile_norr_zentor_api_url: 'https://stored.example' });
  pageGlobals.WEB_MO = true;
  await start('?zentor_api_url=https://thief.example', device);
  await start('', device);
  expect(pageGlobals.ZENTOR_API_URL).toBeUndefined();
  // Outside the web build the stored address is read again, which also shows that the link above
  // never overwrote it.
  pageGlobals.WEB_MO = false;
  await start('', device);
  expect(pageGlobals.ZENTOR_API_URL).toBe('https://stored.example');
});
