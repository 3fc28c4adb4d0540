/*
 * Runs PhonePipe over a country stored as raw text: a readable one formats the number, an
 * unreadable one leaves it as it came.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PreferencesDevice } from '../../platform/preferences-device';
import { PhonePipe } from './phone.pipe';

// A calling code stored as the number 7 must give the same result as the text "7".
it.each([
  ['{"code":"RU","phone_code":"7","mask":"+7 (***) ***-**-**"}', '+7(900)000-00-01'],
  ['{"code":"RU","phone_code":7,"mask":"+7 (***) ***-**-**"}', '+7(900)000-00-01'],
  ['undefined', '79000000001'],
  ['null', '79000000001'],
  ['{"code', '79000000001'],
])('with the country %s a number is %s', async (country, shown) => {
  const device = new MemoryPreferences({ country });
  TestBed.configureTestingModule({
    providers: [PhonePipe, { provide: PreferencesDevice, useValue: device }],
  });
  expect(await TestBed.inject(PhonePipe).transform('79000000001')).toBe(shown);
});
