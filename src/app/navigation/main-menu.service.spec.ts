/*
 * Checks how the menus are requested for a city and what reaches the navigation state. `setUp`
 * fakes the backend, the device's preferences and the navigation, while storage and icons are the
 * real services. A test can therefore compare both the request that went out and the text that
 * stayed on the device.
 */
import { TestBed } from '@angular/core/testing';
import { ApiHelperService } from '../backend/api-helper.service';
import { ApiService } from '../backend/api.service';
import type { MenuItem } from '../backend/types/menu';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { PreferencesDevice } from '../platform/preferences-device';
import { PlatformService } from '../platform/platform.service';
import { MemoryPreferences } from '../../testing/memory-preferences';
import { MainMenuService } from './main-menu.service';
import { NavigationStateService } from './navigation-state.service';

const item = (action: string, icon: string): MenuItem => ({
  title: action,
  icon,
  action,
});

function setUp(stored: Record<string, string> = {}, isAndroid = false) {
  const device = new MemoryPreferences(stored);
  // The same answer serves all the tests: an invitation, which depends on the platform, and two
  // spellings of one icon key, of which only "gift" is known.
  const mainMenu = vi.fn(async () => ({
    success: true,
    side_menu: [item('invite_friend', 'gift'), item('home', 'Gift')],
    bottom_menu: [item('cart', 'location-1-')],
  }));
  const navigation = { setLeftMenuItems: vi.fn(), setBottomMenuItems: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: PreferencesDevice, useValue: device },
      { provide: PlatformService, useValue: { isAndroid } },
      { provide: ApiService, useValue: { mainMenu } },
      { provide: ApiHelperService, useValue: {} },
      { provide: NavigationStateService, useValue: navigation },
      {
        provide: MainPageUpdateService,
        useValue: { changeFlagToUpdateNow: vi.fn() },
      },
    ],
  });
  return {
    device,
    mainMenu,
    navigation,
    menus: TestBed.inject(MainMenuService),
  };
}

// The columns are what the device holds, the city passed in, the request expected and what is kept
// afterwards. A number 5 is sent and stored as "5". A stored "true" is read back as a flag, so no
// city is sent, yet the stored text is left alone.
it.each([
  ['none anywhere', {}, undefined, {}, undefined],
  ['the city of the last load', { cityId: '3' }, undefined, { city_id: '3' }, '3'],
  ['a flag in its place', { cityId: 'true' }, undefined, {}, 'true'],
  ['a newly chosen one', { cityId: '3' }, 5, { city_id: '5' }, '5'],
])('asks for the menus of the city: %s', async (_, stored, city, request, kept) => {
  const { device, mainMenu, menus } = setUp({ ...stored });
  await menus.callApiMainMenu(city, true);
  expect(mainMenu).toHaveBeenCalledWith(request, true);
  expect(device.stored['cityId']).toBe(kept);
});

it.each([
  [false, ['invite_friend', 'home']],
  [true, ['home']],
])('leaves the invitation out on Android: %s', async (isAndroid, expected) => {
  const { menus, navigation } = setUp({}, isAndroid);
  await menus.callApiMainMenu();
  // `lastCall` is the list of arguments, and the menu is the first of them.
  const [side] = navigation.setLeftMenuItems.mock.lastCall as [MenuItem[]];
  expect(side.map(({ action }) => action)).toEqual(expected);
});

it('gives entries their icons; an unknown key leaves the entry without one', async () => {
  const { menus, navigation } = setUp();
  await menus.callApiMainMenu();
  const classes = (call: unknown) => (call as MenuItem[][])[0]!.map((entry) => entry.class);
  // Keys are case-sensitive: "Gift" finds nothing and its `class` stays undefined. Both entries
  // are there because `setUp` isn't on Android by default.
  expect(classes(navigation.setLeftMenuItems.mock.lastCall)).toEqual(['app-icon-gift', undefined]);
  expect(classes(navigation.setBottomMenuItems.mock.lastCall)).toEqual(['icon-location']);
});
