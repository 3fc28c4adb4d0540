/*
 * Plays two tabs of one browser: the injected services are this tab, and assignments to
 * `device.stored` are the other. `start` reads the settings once, which fixes the texts that this
 * tab goes by; whatever differs on the device later is weighed by `guestChanges`. The tests then
 * write from this tab and check both `isOvertaken` and what is left on the device, including
 * devices that are full, refuse everything or lose what they held.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { guestChanges } from '../../ordering/guest-changes';
import { pageGlobals } from '../../platform/page-globals';
import { PreferencesDevice } from '../../platform/preferences-device';
import { GUEST_CHANGES } from './other-tabs';
import { SettingsService } from './settings.service';
import { StorageService } from './storage.service';

/**
 * `guestChanges` compares the texts of carts, so they need the app's nesting: `cart({ tea: 2 })`
 * puts the count 2 under the product `tea` and its features.
 */
const cart = (dishes: Record<string, number>): string => {
  const line = (id: string, count: number) => [id, { product: { id }, features: { '': { count } } }] as const;
  const products = Object.entries(dishes).map(([id, count]) => line(id, count));
  return JSON.stringify({ products: Object.fromEntries(products) });
};
const order = (since: number, is = 'sent'): string => JSON.stringify({ since, step: { is } });

/** This tab is the app; the other one writes into `device.stored`. */
async function start(stored: Record<string, string>, refusals?: Partial<MemoryPreferences>) {
  // The rules must be provided, as `GUEST_CHANGES` is an empty record by default: no key would be
  // shared, and no tab ever overtaken.
  pageGlobals.ORGANIZATION_ID = 'org';
  const device = Object.assign(new MemoryPreferences(stored), refusals);
  TestBed.configureTestingModule({
    providers: [
      { provide: PreferencesDevice, useValue: device },
      { provide: GUEST_CHANGES, useValue: guestChanges },
    ],
  });
  const [storage, settings] = [TestBed.inject(StorageService), TestBed.inject(SettingsService)];
  await settings.ready();
  return { device, storage, settings };
}

it('leaves everything of the guest to the tab in which he has gone on', async () => {
  const { device, storage, settings } = await start({ org_cart: cart({ tea: 1 }), org_token: 'a' });
  settings.set('cart', cart({ tea: 2 }));
  expect(await storage.isOvertaken()).toBe(false);

  const theirs = { org_cart: cart({}), org_token: 'a', 'org_buyer-info': 'Пётр', codeTemplateHtml: 'his' };
  device.stored = { ...theirs };
  // This is the very cart that the tab wrote last, but the device now holds one without dishes, so
  // the write is held back. The writes after it, and even `clear`, must leave the other tab's
  // texts alone too.
  settings.set('cart', cart({ tea: 2 }));
  settings.set('lastDeliveryAddresses', 'hers');
  settings.set('isFirstEnter', 'two');
  await storage.set('codeTemplateHtml', 'hers');
  await storage.clear();
  expect(device.stored).toEqual(theirs);
  expect(await storage.isOvertaken()).toBe(true);
});

it('is not overtaken by a tab that comes to the same, whichever is first', async () => {
  const { device, storage, settings } = await start({ org_cart: cart({ tea: 1 }) });
  device.stored['org_cart'] = cart({});
  // The device has gone from one tea to none, which would overtake this tab, but the text about to
  // be written says the same. `haveGoneOn` therefore takes the stored text as known, and the cake
  // can follow.
  settings.set('cart', cart({}));
  expect(await storage.isOvertaken()).toBe(false);
  settings.set('cart', cart({ cake: 1 }));
  await storage.whenWritten();
  expect(device.stored['org_cart']).toBe(cart({ cake: 1 }));
});

it.each([
  { case: 'its own order', theirs: order(1), expected: order(1, 'accepted') },
  { case: 'not the order of another one', theirs: order(2), expected: order(2) },
  { case: 'no order that is settled', theirs: undefined, expected: undefined },
])('sees through, though overtaken: $case', async ({ theirs, expected }) => {
  const { device, storage, settings } = await start({ org_cart: cart({ tea: 1 }) });
  settings.set('unfinishedOrder', order(1));
  await storage.whenWritten();
  // The second tea overtakes this tab, so from here on only a further step of its own order may
  // pass.
  device.stored = { org_cart: cart({ tea: 2 }), ...(theirs && { org_unfinishedOrder: theirs }) };
  // `isNextStep` wants the same `since` three times: in this text, in the order that the tab sent,
  // and on the device. With 1 stored it passes; with 2, or with nothing, the device stays as it
  // is.
  settings.set('unfinishedOrder', order(1, 'accepted'));
  await storage.whenWritten();
  expect(device.stored['org_unfinishedOrder']).toBe(expected);

  // What is still in the other tab's cart needs it.
  settings.remove('unfinishedOrder');
  await storage.whenWritten();
  expect(device.stored['org_unfinishedOrder']).toBe(expected);
});

it.each([
  ['refuses everything', () => Promise.reject(new Error('denied'))],
  ['is full', undefined],
])('is never overtaken where the device %s', async (_case, refuse) => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // In both cases the texts stay in `DeviceStore.held`, which is read before the device, so the
  // tab meets its own words again.
  const { storage, settings } = await start(
    {},
    refuse ? { get: refuse, set: refuse, remove: refuse, keys: refuse } : { room: 0 },
  );
  settings.set('cart', cart({ tea: 1 }));
  settings.set('token', 'a');
  expect(await storage.isOvertaken()).toBe(false);
});

it('is not overtaken by a browser that drops everything, but by whoever signs out in another tab', async () => {
  const his = { org_cart: cart({ tea: 1 }), org_token: 'a', org_isClientBuyerLogin: 'true' };
  const { device, storage, settings } = await start({ ...his, org_unfinishedOrder: order(1) });
  // With no key ending in `isClientBuyerLogin` left, the missing texts count as dropped by the
  // browser, not as the guest's doing.
  device.stored = {};
  expect(await storage.isOvertaken()).toBe(false);
  settings.set('cart', cart({ tea: 2 }));
  settings.set('unfinishedOrder', order(2));
  expect(await storage.isOvertaken()).toBe(false);
  expect(device.stored).toEqual({ org_cart: cart({ tea: 2 }), org_unfinishedOrder: order(2) });

  // Cart and order are missing once more, but now the trace key is there, so another tab must have
  // removed them.
  device.stored = { org_isClientBuyerLogin: 'false' };
  expect(await storage.isOvertaken()).toBe(true);
});

it('is not overtaken by its own cart, which a full device takes later', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { device, storage, settings } = await start({ org_cart: cart({ tea: 1 }) }, { room: 0 });
  settings.set('cart', cart({ tea: 2 }));
  await storage.whenWritten();
  // The next write of whatever key hands over all that is held, so the cart arrives along with
  // `isFirstEnter`.
  device.room = Infinity;
  settings.set('isFirstEnter', 'two');
  await storage.whenWritten();
  expect(device.stored['org_cart']).toBe(cart({ tea: 2 }));
  expect(await storage.isOvertaken()).toBe(false);
});
