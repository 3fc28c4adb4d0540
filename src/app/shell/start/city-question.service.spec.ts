/*
 * Checks that a city question that fails to open is put again by itself. The clock is faked, the
 * first opening is rejected and the second chooses a city, so the result shows whether a retry
 * took place.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '../../core/nav/nav.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { CityQuestionService } from './city-question.service';

it('asks again when the question could not be loaded', async () => {
  vi.useFakeTimers();
  // Registered at once, so the real clock returns even if an expectation below fails.
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'warn').mockReturnValue();
  const cityId = signal('');
  // The rejection is used up by the first call; each later one falls back to the function that
  // sets '5'.
  const openModal = vi.fn(async () => cityId.set('5')).mockRejectedValueOnce(new Error('offline'));
  // The id doubles as the name, so choosing '5' also makes the city count as named. The backend
  // gives no city, which leaves the question as the only source.
  TestBed.configureTestingModule({
    providers: [
      { provide: CartStore, useValue: { cityId, cityName: cityId } },
      { provide: MainMenuService, useValue: {} },
      { provide: NavService, useValue: { openModal } },
      { provide: ShopSettingsStore, useValue: { is_multi_cities_enabled: () => true, cities: () => [{}] } },
      { provide: StatefullService, useValue: { get: async () => ({}) } },
    ],
  });
  // Resolves despite the failed opening, so the caller isn't stopped by it.
  await TestBed.inject(CityQuestionService).updateCityId();
  // Moves no time but lets pending promises finish, so the next check shows the state after the
  // failure and before the retry.
  await vi.advanceTimersByTimeAsync(0);
  expect(cityId()).toBe('');
  // The second attempt falls within these five seconds and needs no further call from outside.
  await vi.advanceTimersByTimeAsync(5000);
  expect(cityId()).toBe('5');
});
