/*
 * Checks the promo code page as a bare class, built in an injection context without rendering its
 * template. One part pins the text getPromocode produces; the other drives applyPromocode through
 * a refusal and then an acceptance. The mocks live at file level and are cleared on every open(),
 * so call counts start at zero for each page.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { PromocodePage } from './promocode.page';

const activatePromocode = vi.fn();
const main = vi.fn(async () => true);

function open(): PromocodePage {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { activatePromocode } },
      { provide: AlertService, useValue: { alert: async () => true, error: async () => true } },
      { provide: NavService, useValue: { main } },
    ],
  });
  return TestBed.runInInjectionContext(() => new PromocodePage());
}

it.each([
  ['123456789', '123-456-789'],
  ['1234567890', '123-456-7890'],
  ['123-456-789', '123-456-789'],
  ['123 456 789', '123 456 789'],
  ['COFFEE', 'COFFEE'],
  ['', ''],
])('"%s" goes out as "%s"', (typed, sent) => {
  const page = open();
  page.promocode.set(typed);
  expect(page.getPromocode()).toBe(sent);
});

it('sends a code once, and again only after a refusal', async () => {
  const page = open();
  // Rejects the first request only; later ones resolve with undefined, which the page takes as
  // accepted.
  activatePromocode.mockRejectedValueOnce({ error_description: 'Такого промокода нет' });
  // The second call finds the page already locked and returns without a request.
  await Promise.all([page.applyPromocode(), page.applyPromocode()]);
  expect(activatePromocode).toHaveBeenCalledTimes(1);
  expect(page.errorDescription()).toBe('Такого промокода нет');
  expect(main).not.toHaveBeenCalled();

  await page.applyPromocode();
  // Does nothing, since the lock stays after a success: the total is two requests, one refused and
  // one accepted.
  await page.applyPromocode();
  expect(activatePromocode).toHaveBeenCalledTimes(2);
  expect(main).toHaveBeenCalledTimes(1);
});
