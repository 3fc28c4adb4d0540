/*
 * Checks how the stored bottom menu follows the buyer's table, using a real NGXS store with stubs
 * for the order state, the organisation and the menu load. `desk$` drives it: a desk number means
 * a table, an empty string means none. Changing it doesn't touch the stored menu by itself; the
 * list has to be stored again, by the test or by `WaiterBottomMenuService`.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngxs/store';
import { BehaviorSubject, map } from 'rxjs';
import type { Edition } from '../../editions/editions';
import type { MenuItem } from '../backend/types/menu';
import { OrderStateService } from '../ordering/table/order-state.service';
import { OrgService } from '../core/org/org.service';
import { MainMenuService } from './main-menu.service';
import { NavigationStateService } from './navigation-state.service';
import { NavigationState } from './navigation.state';
import { WaiterBottomMenuService } from './waiter-bottom-menu.service';

const HOME: MenuItem = { title: 'Главная', icon: 'home', action: 'home' };
const PROFILE: MenuItem = {
  title: 'Я',
  icon: 'user',
  action: 'profile',
  element_code: 'me',
};

function setUp(edition: Partial<Edition> = {}) {
  // Feeds both the stream and the synchronous check below, so the two can't disagree.
  const desk$ = new BehaviorSubject('');
  // Stores no menu, so a successful load leaves the buttons as they were.
  const callApiMainMenu = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      // The app's own store freezes its lists in development, too.
      provideStore([NavigationState], { developmentMode: true }),
      {
        provide: OrderStateService,
        useValue: {
          getOrderState$: () => desk$.pipe(map((deskNumber) => ({ deskNumber }))),
          getIsMobileOrderActive: () => !!desk$.value,
        },
      },
      { provide: OrgService, useValue: { edition } },
      { provide: MainMenuService, useValue: { callApiMainMenu } },
    ],
  });
  const menus = TestBed.inject(NavigationStateService);
  return {
    desk$,
    menus,
    callApiMainMenu,
    buttons: () => menus.bottomMenuItems.map(({ title }) => title),
  };
}

it('offers the waiter at a table and the profile elsewhere, each time the menu is stored', () => {
  const { desk$, menus, buttons } = setUp();
  menus.setBottomMenuItems([HOME, PROFILE]);
  expect(buttons()).toEqual(['Главная', 'Я']);

  desk$.next('5');
  menus.setBottomMenuItems(menus.bottomMenuItems);
  expect(menus.bottomMenuItems[1]).toEqual({
    ...PROFILE,
    action: 'call_waiter',
    class: 'app-icon-dinner',
    title: 'Официант',
  });

  desk$.next('');
  menus.setBottomMenuItems(menus.bottomMenuItems);
  // The swap to the waiter overwrote the title, so the way back gives «Профиль», not the «Я» it
  // began with.
  expect(menus.bottomMenuItems[1]).toMatchObject({
    action: 'profile',
    title: 'Профиль',
  });
});

// At once: '5' swaps the button without a load. Otherwise '5' starts the first load, '6' is still
// a table and starts none, and '' starts the second; the stub stores nothing, so «Я» stays.
it.each([
  [true, ['Официант'], 0],
  [false, ['Я'], 2],
])(
  'follows the table at once in some editions (%s), with a menu load in others',
  (hasWaiterAtOnce, atTable, loads) => {
    const { desk$, menus, buttons, callApiMainMenu } = setUp({ hasWaiterAtOnce });
    menus.setBottomMenuItems([PROFILE]);
    TestBed.inject(WaiterBottomMenuService).startWatching();
    desk$.next('5');
    expect(buttons()).toEqual(atTable);
    desk$.next('6');
    desk$.next('');
    expect(callApiMainMenu).toHaveBeenCalledTimes(loads);
  },
);

it('offers no waiter away from the table, also when the menus can’t be loaded', async () => {
  const { desk$, menus, buttons, callApiMainMenu } = setUp();
  vi.spyOn(console, 'error').mockReturnValue();
  callApiMainMenu.mockRejectedValue(new Error('offline'));
  desk$.next('5');
  // Stored while at table 5, so the list still holds the waiter when the buyer leaves before the
  // watch starts.
  menus.setBottomMenuItems([PROFILE]);
  desk$.next('');
  TestBed.inject(WaiterBottomMenuService).startWatching();
  expect(buttons()).toEqual(['Профиль']);

  desk$.next('5');
  // The rejected load is caught asynchronously, and the button is swapped only then.
  await vi.waitFor(() => expect(buttons()).toEqual(['Официант']));
  desk$.next('');
  await vi.waitFor(() => expect(buttons()).toEqual(['Профиль']));
});

it('remembers that there was a bottom menu', () => {
  const { menus } = setUp();
  menus.setBottomMenuItems([]);
  expect(menus.shouldShowBottomMenu$.value).toBe(false);
  menus.setBottomMenuItems([HOME]);
  // Emptying the menu hides it but doesn't take back the flag.
  menus.setBottomMenuItems([]);
  expect(menus.showBottomMenu).toBe(false);
  expect(menus.shouldShowBottomMenu$.value).toBe(true);
});
