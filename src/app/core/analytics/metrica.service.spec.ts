/*
 * Runs the analytics service against a fake module on three phones and checks which calls reach
 * it. Platform, start and variables are replaced by stubs that are ready at once, so each case
 * differs only in the Android version and the key. A named event needs activated analytics, while
 * a cart call reaches the module in all three cases.
 */
import { TestBed } from '@angular/core/testing';
import { MetricaDevice } from '../../platform/metrica-device';
import { PlatformService } from '../../platform/platform.service';
import { BootstrapService } from '../start/bootstrap.service';
import { VariablesStateService } from '../variables/variables-state.service';
import { MetricaService } from './metrica.service';

it.each([
  { phone: 'Android 14 with a key', version: '14', key: ' key ', reports: ['Неизвестное событие'] },
  { phone: 'Android 9', version: '9', key: 'key', reports: [] },
  { phone: 'a blank key', version: '14', key: ' ', reports: [] },
])('$phone: reports $reports', async ({ version, key, reports }) => {
  const module = { activate: vi.fn(), reportEvent: vi.fn(), addCartItem: vi.fn() };
  const ready = async () => undefined;
  TestBed.configureTestingModule({
    providers: [
      { provide: MetricaDevice, useValue: { module } },
      { provide: PlatformService, useValue: { ready, isAndroid: true, version } },
      { provide: BootstrapService, useValue: { ready } },
      { provide: VariablesStateService, useValue: { getVariable: () => key } },
    ],
  });
  const metrica = TestBed.inject(MetricaService);
  // An empty name makes the service send its fallback name, the one listed in the first case.
  await metrica.event('');
  await metrica.addCartItem('1', 'Чай');
  expect(module.reportEvent.mock.calls.map(([event]) => event.name)).toEqual(reports);
  expect(module.addCartItem).toHaveBeenCalledTimes(1);
});
