/*
 * Runs the code service against a fake backend, storage and alerts, with the settings fixed at
 * form 2. The tests script an answer or an error, and sometimes codes already kept, then look at
 * the markup, the storage and the alerts. A lost connection leaves the kept codes alone, while a
 * refused common code deletes them.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { GeneratedOrderCode, OrderCode } from '../../backend/types/loyalty';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { StorageService } from '../../core/storage/storage.service';
import { type DrawnCode, OrderCodeService } from './order-code.service';

/**
 * `remove` empties `stored`, so a later `get` reads an empty list; `set` only records its calls
 * and never changes what `get` returns.
 */
function start(answer: Partial<GeneratedOrderCode> | Error, stored: OrderCode[] = []) {
  const generateCode = vi.fn(async () => {
    if (answer instanceof Error) {
      throw answer;
    }
    return answer;
  });
  const storage = {
    set: vi.fn(),
    get: async () => ({ value: JSON.stringify(stored) }),
    remove: vi.fn(async () => void (stored = [])),
  };
  const alerts = { error: vi.fn(async () => true) };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { generateCode } },
      { provide: StorageService, useValue: storage },
      { provide: AlertService, useValue: alerts },
      { provide: AppSettingsStateService, useValue: { common_code_type: 2 } },
    ],
  });
  return { codes: TestBed.inject(OrderCodeService), generateCode, storage, alerts };
}

const markup = (drawn?: DrawnCode[]) => drawn?.map(({ html }) => html);

/** The drawing inside an image's markup. */
function drawing(markup: string): Element {
  const source = /src="data:image\/svg\+xml,([^"]+)"/.exec(markup)?.[1] ?? '';
  return new DOMParser().parseFromString(decodeURIComponent(source), 'image/svg+xml').documentElement;
}

it('draws each code of a list in its own form and keeps the common ones', async () => {
  const list = [
    { type: 3, order_code: 'QR-1', expired_at: '' },
    { type: 1, order_code: '123', expired_at: '' },
  ];
  const { codes, storage, generateCode } = start({ list });
  // A code's own type beats the argument 2: type 3 becomes an image, type 1 stays text.
  expect(markup(await codes.getCodeHtml(2))).toEqual([expect.stringContaining('<img'), '123']);
  expect(storage.set).toHaveBeenCalledExactlyOnceWith('codeTemplateHtml', list);

  await codes.getCodeHtml(2, 'card');
  expect(storage.set).toHaveBeenCalledTimes(1);
  expect(generateCode).toHaveBeenLastCalledWith({ card_payment: true, card_id: 'card' }, true);
});

it('draws a code that names no form the way the settings say, also without a connection', async () => {
  const code = { order_code: '4006381333931', expired_at: '' };
  const { codes, storage } = start({ list: [code] });
  // Drawn as plain text by the argument 1, yet stored with type 2 from the settings:
  // getStoredCodeHtml passes no type, so without a stored one the form would fall back to 0 and
  // the markup would be empty.
  expect(markup(await codes.getCodeHtml(1))).toEqual([code.order_code]);
  expect(storage.set).toHaveBeenCalledExactlyOnceWith('codeTemplateHtml', [{ ...code, type: 2 }]);
});

it('draws nothing for an unknown form, nor without a code', async () => {
  // A lone order_code becomes a list of one, so form 0 gives one empty drawing; an answer with
  // neither gives an empty list.
  expect(markup(await start({ order_code: '5' }).codes.getCodeHtml(0))).toEqual(['']);
  TestBed.resetTestingModule();
  expect(markup(await start({}).codes.getCodeHtml(3))).toEqual([]);
});

it('lets a stored code stand in for a lost connection, as long as the till takes it', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const lost = Object.assign(new Error('no connection'), { url: 'http://backend/' });
  const code = { type: 1, order_code: '777' };
  const good = start(lost, [{ ...code, expired_at: '2999-01-01 00:00:00' }]);
  expect(markup(await good.codes.getStoredCodeHtml())).toEqual(['777']);
  // Undefined, unlike an empty list, stands for the lost connection. No alert follows, because 777
  // can still be shown.
  expect(await good.codes.getCodeHtml(1)).toBeUndefined();
  expect(good.alerts.error).not.toHaveBeenCalled();

  TestBed.resetTestingModule();
  const expired = start(lost, [{ ...code, expired_at: '2020-01-01 00:00:00' }]);
  expect(markup(await expired.codes.getStoredCodeHtml())).toEqual([]);
  // The expired code is filtered out and can't hold back an alert. These three calls stay quiet
  // only because they are silent; the fourth is not and tells the buyer.
  await expired.codes.getNewOfflineOrderCode();
  await expired.codes.getCodeHtml(1, undefined, true);
  await expired.codes.getCodeHtml(1, 'card', true);
  expect(expired.alerts.error).not.toHaveBeenCalled();
  await expired.codes.getCodeHtml(1);
  expect(expired.alerts.error).toHaveBeenCalledTimes(1);
});

it('drops the stored code when the backend refuses a new one', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const refusal = Object.assign(new Error(), { error_description: 'Карта заблокирована' });
  const stored = { type: 1, order_code: '777', expired_at: '2999-01-01 00:00:00' };
  const { codes, alerts } = start(refusal, [stored]);
  // A refused card code is reported but leaves the common ones in storage.
  expect(markup(await codes.getCodeHtml(1, 'card'))).toEqual([]);
  expect(markup(await codes.getStoredCodeHtml())).toEqual(['777']);

  // The stored code is removed before getCode looks for one, so nothing holds back the second
  // alert.
  expect(markup(await codes.getCodeHtml(1))).toEqual([]);
  expect(markup(await codes.getStoredCodeHtml())).toEqual([]);
  expect(alerts.error).toHaveBeenCalledTimes(2);
});

it('passes over a stored code that can’t be drawn', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { codes } = start({}, [{ type: 2, order_code: '12', expired_at: '2999-01-01 00:00:00' }]);
  expect(markup(await codes.getStoredCodeHtml())).toEqual([]);
});

it('draws an EAN-13 barcode that a scanner reads', async () => {
  const { codes } = start({});
  const svg = drawing(await codes.getEan13CodeHtml('4006381333931'));
  // Each dark module starts with its own M at x = 3 * (11 + index): 33 is module 0, 315 is module
  // 94.
  const bars = [...(svg.querySelectorAll('path')[1]?.getAttribute('d') ?? '').matchAll(/M(\d+) /g)];
  const dark = new Set(bars.map(([, left]) => Number(left) / 3 - 11));
  const modules = Array.from({ length: 95 }, (_, index) => (dark.has(index) ? '1' : '0')).join('');
  // Three guard modules, six digits of seven, five in the middle, six more digits and three again
  // make 95. The leading 4 has no bars of its own: it shows in which of the left six digits use
  // the other pattern set, here the second, fifth and sixth.
  expect(modules).toBe(
    '101' +
      '0001101' +
      '0100111' +
      '0101111' +
      '0111101' +
      '0001001' +
      '0110011' +
      '01010' +
      '1000010' +
      '1000010' +
      '1000010' +
      '1110100' +
      '1000010' +
      '1100110' +
      '101',
  );
  expect(svg.textContent).toBe('4006381333931');
  // The weighted sum of the first twelve digits is 89, so the check digit must be 1 to reach 90; 0
  // is rejected.
  await expect(codes.getEan13CodeHtml('4006381333930')).rejects.toThrow('EAN13');
});
