/*
 * Runs the reminder component against an in-memory store that stands in for the device's storage.
 * Each row gives the stored values and the buyer's consent beforehand, then whether the picture
 * shows and what the store holds afterwards. A spy on the reads also checks that one visit leads
 * to one check.
 */
import { TestBed } from '@angular/core/testing';
import { AuthService } from '../../backend/auth.service';
import { NavService } from '../../core/nav/nav.service';
import { StorageService } from '../../core/storage/storage.service';
import { EMPTY_PAGE, MainPageModel } from '../../core/main-page/main-page.model';
import { ReceiptReminderComponent } from './receipt-reminder.component';

const TODAY = String(new Date().getDate());

// The third row stores day '0', which no calendar day equals, so the day counts as new and is
// written. The count of 3 is already at the limit, so it stays and no picture comes.
it.each([
  ['comes on a new day', {}, false, true, { dayOfMonth: TODAY, countingDaysReceipt: '1' }],
  ['comes once a day', { dayOfMonth: TODAY }, false, false, { dayOfMonth: TODAY }],
  [
    'comes on three days in all',
    { dayOfMonth: '0', countingDaysReceipt: '3' },
    false,
    false,
    { dayOfMonth: TODAY, countingDaysReceipt: '3' },
  ],
  ['is not for buyers of whom nothing is known', {}, undefined, false, {}],
])('the reminder %s', async (_, stored: Record<string, string>, isAgreed, isShown, kept) => {
  // A copy, because the component writes into it and the table's row should stay as given.
  const storage = { ...stored };
  const get = vi.fn(async (key: string) => ({ value: storage[key] }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: NavService, useValue: {} },
      {
        provide: StorageService,
        useValue: {
          get,
          set: (key: string, value: string) => Promise.resolve(void (storage[key] = value)),
        },
      },
    ],
  });
  const data = new MainPageModel();
  data.fill({ ...EMPTY_PAGE, is_agreed_receive_electronic_receipt: isAgreed });
  const fixture = TestBed.createComponent(ReceiptReminderComponent);
  fixture.componentRef.setInput('data', data);
  await fixture.whenStable();
  await vi.waitFor(() => expect(storage).toEqual(kept));
  await fixture.whenStable();
  expect(!!(fixture.nativeElement as HTMLElement).querySelector('img')).toBe(isShown);
  // One look at the calendar, not one after another.
  await new Promise((resolve) => setTimeout(resolve, 20));
  // One check reads the day and then, on a new day, the count: two reads at most. More would mean
  // that the effect had started the check again.
  expect(get.mock.calls.length).toBeLessThanOrEqual(2);
});
