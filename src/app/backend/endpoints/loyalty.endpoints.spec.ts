/*
 * Checks that purchaseInfo trusts a stored receipt only once the purchase is completed, and
 * otherwise falls back to it just when the connection is lost. Each read() starts a call, moves
 * the fake clock and answers whatever request went out.
 */
import { TestBed } from '@angular/core/testing';
import { API, startBackendClient } from '../../../testing/backend-client';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { ApiService } from '../api.service';
import { COMPLETED } from '../types/purchase';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('reads a receipt anew until the purchase is completed, and the stored one without a connection', async () => {
  const { http } = startBackendClient();
  const api = TestBed.inject(ApiService);
  // Outlasts the roughly 170 ms of fake time the test takes, so the purchase's status decides and
  // not the age of the answer.
  TestBed.inject(AppSettingsStateService).setData({ cache_ttl: 3600 });
  void api.ready();
  await vi.advanceTimersByTimeAsync(50);
  const read = async (answer?: { status: number; payment_amount: number }) => {
    // Both handlers are attached before the clock moves, so a failure becomes a value and no
    // unhandled rejection.
    const sum = api.purchaseInfo({ purchase_id: '1' }).then(
      ({ purchase }) => purchase.payment_amount,
      () => 'failed',
    );
    await vi.advanceTimersByTimeAsync(10);
    // match() accepts that no request went out, as happens when the stored receipt serves.
    for (const request of http.match(`${API}purchase-info`)) {
      if (answer) {
        request.flush({ success: true, purchase: { id: '1', items: [], ...answer } });
      } else {
        request.error(new ProgressEvent('error'));
      }
    }
    await vi.advanceTimersByTimeAsync(10);
    return sum;
  };
  expect(await read()).toBe('failed');
  expect(await read({ status: 1, payment_amount: 300 })).toBe(300);
  expect(await read({ status: 1, payment_amount: 500 })).toBe(500);
  expect(await read()).toBe(500);
  expect(await read({ status: COMPLETED, payment_amount: 700 })).toBe(700);
  // The 0 would come back if a request had gone out; 700 proves the stored receipt answered.
  expect(await read({ status: COMPLETED, payment_amount: 0 })).toBe(700);
});
