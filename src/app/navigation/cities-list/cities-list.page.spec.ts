import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import type { ShopSettings } from '../../backend/types/shop-settings';
import { CartStore } from '../../ordering/cart/cart.store';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { MainMenuService } from '../main-menu.service';
import { CitiesListPage } from './cities-list.page';

it.each([5, '5'])('knows city and pick-up point by the id %j', async (id) => {
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provideIonicAngular(),
      { provide: PreferencesDevice, useValue: new MemoryPreferences() },
      { provide: ApiService, useValue: {} },
      { provide: AuthService, useValue: {} },
      { provide: StatefullService, useValue: {} },
      { provide: MainMenuService, useValue: {} },
    ],
  });
  const settings = { cities: { 4: 'Пермь', 5: 'Казань' }, sale_points: [{ id: '5', name: 'У вокзала' }] };
  TestBed.inject(ShopSettingsStore).setData(settings as unknown as ShopSettings);
  const cart = TestBed.inject(CartStore);
  cart.loadCartParams({}, { city_id: id, takeaway_physical_sale_point_id: id });
  expect([cart.cityName(), cart.orderSalePoint()?.name]).toEqual(['Казань', 'У вокзала']);

  const fixture = TestBed.createComponent(CitiesListPage);
  await fixture.whenStable();
  const marked = (fixture.nativeElement as HTMLElement).querySelectorAll('[aria-checked=true]');
  expect([...marked].map(({ textContent }) => textContent?.trim())).toEqual(['Казань']);
});
