/*
 * Opens the city list with the real cart and shop settings stores, while the backend, navigation
 * and dialogs are stubs. One test checks that ids match whether they come as numbers or as
 * strings. The other follows a buyer with a full cart through choosing a city and compares the
 * cart's city and count at the end.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import type { Id } from '../../backend/types/id';
import type { ShopSettings } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { MainMenuService } from '../main-menu.service';
import { CitiesListPage } from './cities-list.page';

/** Opens the list for a buyer in the city of that id. */
async function open(id: Id, answer?: string) {
  // `askUser` resolves at once to the given answer, as if the buyer had pressed that button.
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provideIonicAngular(),
      { provide: PreferencesDevice, useValue: new MemoryPreferences() },
      { provide: ApiService, useValue: {} },
      { provide: AuthService, useValue: {} },
      { provide: NavService, useValue: {} },
      { provide: AlertService, useValue: { askUser: async () => answer } },
      { provide: StatefullService, useValue: { set: async () => ({}) } },
      { provide: MainMenuService, useValue: { callApiMainMenu: async () => undefined } },
    ],
  });
  // The ids differ in type on purpose of the comparison: object keys such as 5 become strings, the
  // sale point has '5', and the cart's parameters below carry the number 5. The cast is needed
  // because only the fields used here are filled in.
  const settings = { cities: { 4: 'Пермь', 5: 'Казань' }, sale_points: [{ id: '5', name: 'У вокзала' }] };
  TestBed.inject(ShopSettingsStore).setData(settings as unknown as ShopSettings);
  const cart = TestBed.inject(CartStore);
  const params = { orderSalePoint: { id: 5 } };
  cart.loadCartParams(params, { city_id: id, takeaway_physical_sale_point_id: id });

  const fixture = TestBed.createComponent(CitiesListPage);
  const dismiss = vi.fn();
  // The page is created without a real modal around it, so a spy takes its place and shows when
  // the page closes itself.
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  await fixture.whenStable();
  return { cart, dismiss, page: fixture.nativeElement as HTMLElement };
}

// `%j` prints the quotes of the string, which keeps the two test names apart.
it.each([5, '5'])('knows city and pick-up point by the id %j', async (id) => {
  const { cart, page } = await open(id);
  expect([cart.cityName(), cart.orderSalePoint()?.name]).toEqual(['Казань', 'У вокзала']);
  const marked = page.querySelectorAll('[aria-checked=true]');
  // Comparing the whole list also proves that no second city is marked.
  expect([...marked].map(({ textContent }) => textContent?.trim())).toEqual(['Казань']);
});

// The outcome is the cart's city id and its item count. A new order moves to city 4 and empties
// the cart; going on with the order keeps city 5 and both items, although another row was clicked.
it.each<[string, string, string | undefined, [string, number]]>([
  ['his own city again', 'Казань', undefined, ['5', 2]],
  ['another city and a new order', 'Пермь', 'new', ['4', 0]],
  ['another city, but goes on with his order', 'Пермь', 'continue', ['5', 2]],
])('a buyer with a full cart chooses %s', async (_, name, answer, outcome) => {
  const { cart, page, dismiss } = await open('5', answer);
  // Filled only after opening, so each case starts from two items in the cart.
  cart.setCartData({ products: {}, count: 2, sum: 300 });
  const rows = [...page.querySelectorAll<HTMLElement>('[aria-checked]')];
  rows.find(({ textContent }) => textContent?.trim() === name)!.click();
  page.querySelector<HTMLElement>('#cities-choose-city ion-button')!.click();
  // The answer and the changes to the cart arrive asynchronously, so the cart is read only after
  // the page has asked to be closed, which happens in all three cases.
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalled());
  expect([cart.cityId(), cart.count()]).toEqual(outcome);
});
