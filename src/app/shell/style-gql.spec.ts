/*
 * Checks which style `StyleGql` gives, and which it keeps on the device, when it is forced to ask.
 * Each row sets the backend's answer, the copy of the last run and the expected result; fake
 * timers let the 5 seconds of patience pass at once.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { API, startBackendClient } from '../../testing/backend-client';
import { ApiHelperService } from '../backend/api-helper.service';
import { StyleGql } from './style-gql';

const style = (value: string) => ({ data: { style: { value } } });

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it.each([
  ['the new style', style('{"a":2}'), style('{"a":1}'), style('{"a":2}')],
  ["the last run's style after a refusal", { data: null }, style('{"a":1}'), style('{"a":1}')],
  ["the last run's style for want of an answer", undefined, style('{"a":1}'), style('{"a":1}')],
  ['nothing when there is neither', undefined, undefined, 'failed'],
])('gives %s', async (_, answer, kept, expected) => {
  const { http, device } = startBackendClient(kept && { 'org_app-start_style': JSON.stringify(kept) });
  void TestBed.inject(ApiHelperService).ready();
  await vi.advanceTimersByTimeAsync(50);

  const given = firstValueFrom(TestBed.inject(StyleGql).fetch({ organizationId: 'org' }, true));
  const settled = vi.fn();
  // Both outcomes are caught before the clock moves on, so that the failing row causes no
  // unhandled rejection.
  void given.then(settled, () => settled('failed'));
  await vi.advanceTimersByTimeAsync(10);
  const request = http.expectOne(`${API}graphql`);
  // A row without an answer leaves the request open, and the 5000 ms below then run into the
  // timeout.
  if (answer) {
    request.flush(answer);
  }
  await vi.advanceTimersByTimeAsync(5000);

  expect(settled).toHaveBeenCalledExactlyOnceWith(expected);
  expect(device.stored['org_app-start_style']).toBe(
    expected === 'failed' ? undefined : JSON.stringify(expected),
  );
});
