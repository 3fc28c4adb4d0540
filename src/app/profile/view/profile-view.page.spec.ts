/*
 * Runs the page's sign-out against fakes that write their names into one shared log, then compares
 * that log with the expected order of steps. The signOut helper builds the situation, starts the
 * exit, lets the fake clock run and returns the log. The table at the end covers the ways in which
 * leaving is stopped, refused, completed or slowed down.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { AlertService } from '../../core/alert/alert.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../../ordering/table/table-dialogs';
import { recorder } from '../../../testing/recorder';
import { ProfileViewPage } from './profile-view.page';

const REFUSED = { success: false, error_description: 'Попробуйте позже' };

// Without this, later tests would go on with the fake clock.
afterEach(() => vi.useRealTimers());

async function signOut({
  deskNumber = '',
  orderId = '',
  isSure = true,
  isRefused = false,
  isUnanswered = false,
}) {
  // Has to come before the exit starts, so that the page's own timeout lands on the fake clock.
  vi.useFakeTimers();
  const log: string[] = [];
  // push returns the new length, at least 1 here, so the expression always goes on to isSure.
  const confirm = async () => log.push('asked') && isSure;
  // The name is logged before the failure, so the log shows what was tried, not what succeeded.
  const step = (name: string, isRefused: boolean) => async () => {
    log.push(name);
    if (isRefused) {
      throw REFUSED;
    }
  };
  // What the backend keeps of the cart may fail to be cleared: the buyer leaves all the same.
  const cart = {
    cityId: () => null,
    clear: step('cart emptied', true),
    clearCityId: isUnanswered ? () => new Promise(() => undefined) : step('city forgotten', true),
  };
  // With the template emptied, neither the brand forms nor the Ionic parts are needed, and the
  // required data input can stay unset because the exit doesn't read it.
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { logout: step('logout', isRefused) } },
      { provide: AuthService, useValue: recorder<AuthService>('auth', log) },
      { provide: AlertService, useValue: { confirm, error: async () => log.push('complained') } },
      { provide: CartStore, useValue: cart },
      { provide: MainMenuService, useValue: { callApiMainMenu: async () => undefined } },
      {
        provide: OrderStateService,
        useValue: {
          getOrderState: () => ({ deskNumber, orderId }),
          getIsMobileOrderActive: () => !!deskNumber,
          clearRegisteredDesk: () => log.push('left the table'),
        },
      },
      { provide: ShopSettingsStore, useValue: { updateOrderTypes: () => undefined } },
      { provide: RegisteredDeskLogoutService, useValue: { stopWatchAndUnsubscribe: () => undefined } },
      { provide: TABLE_DIALOGS, useValue: { payFirst: async () => log.push('has to pay') } },
    ],
  }).overrideComponent(ProfileViewPage, { set: { imports: [], template: '' } });
  const page = TestBed.createComponent(ProfileViewPage).componentInstance;
  // The brackets reach a protected method. It isn't awaited, because a wait on the fake clock ends
  // only once the next line moves the time on.
  void page['exitFromApp']();
  // Well over the 2000 ms that the page gives the backend to forget the order.
  await vi.advanceTimersByTimeAsync(5000);
  return log;
}

// In the last row clearCityId never settles and logs nothing, yet the sign-out still follows.
// 'left the table' also shows up there without a desk, as that step doesn't depend on one.
it.each<[what: string, situation: Parameters<typeof signOut>[0], steps: string[]]>([
  ['at a table with an order', { deskNumber: '5', orderId: 'o1' }, ['has to pay']],
  ['after second thoughts', { isSure: false }, ['asked']],
  ['when the backend refuses', { deskNumber: '5', isRefused: true }, ['asked', 'logout', 'complained']],
  [
    'at a table without an order',
    { deskNumber: '5' },
    ['asked', 'logout', 'left the table', 'cart emptied', 'city forgotten', 'auth.logoutWithReload()'],
  ],
  [
    'on a network that falls silent',
    { isUnanswered: true },
    ['asked', 'logout', 'left the table', 'cart emptied', 'auth.logoutWithReload()'],
  ],
])('signing out %s', async (_, situation, steps) => {
  expect(await signOut(situation)).toEqual(steps);
});
