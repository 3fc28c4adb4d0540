/*
 * Exercises the paging of PurchaseHistoryService through its purchases history, with a fake
 * backend and a fake alert. Each test puts in a first page with append, as a screen does, then
 * asks for more and looks at the ids, at hasMore or at the offsets requested. Pages hold two
 * entries, so a full one is easy to build.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { PageQuery, Purchase } from '../../backend/types/purchase';
import { AlertService } from '../../core/alert/alert.service';
import { PurchaseHistoryService } from './purchase-history.service';

const LIMIT = 2;
/**
 * The size equals the number of ids; a test that needs them to differ overrides it.
 */
const page = (...ids: number[]) => ({
  list: ids.map((id) => ({ id, items_as_objects: [] }) as unknown as Purchase),
  limit: LIMIT,
  size: ids.length,
});

function start() {
  // Answers with an empty page unless a test queues another, which is how a history comes to its
  // end.
  const api = { purchaseList: vi.fn(async (_: PageQuery) => page()) };
  const alert = { error: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      PurchaseHistoryService,
      { provide: ApiService, useValue: api },
      { provide: AlertService, useValue: alert },
    ],
  });
  const { purchases } = TestBed.inject(PurchaseHistoryService);
  return { api, alert, purchases, ids: () => purchases.list().map(({ id }) => id) };
}

it('grows page by page as long as pages come full', async () => {
  const { api, purchases, ids } = start();
  purchases.append(page(6, 5));
  api.purchaseList.mockResolvedValueOnce(page(4, 3));
  // Both calls share one run, so only one request with offset 2 goes out.
  await Promise.all([purchases.loadMore(), purchases.loadMore()]);
  expect(ids()).toEqual([6, 5, 4, 3]);
  expect(purchases.hasMore()).toBe(true);
  // The empty default page has size 0, which ends the history.
  await purchases.loadMore();
  expect(api.purchaseList.mock.calls).toEqual([[{ offset: 2 }], [{ offset: 4 }]]);
  expect(purchases.hasMore()).toBe(false);
});

it('goes on after a full page of which an entry could not be used', async () => {
  const { api, purchases } = start();
  // One entry but size 2: the next offset counts what the server sent, not what is listed, so it
  // is 2 and not 1.
  purchases.append({ ...page(6), size: LIMIT });
  expect(purchases.hasMore()).toBe(true);
  await purchases.loadMore();
  expect(api.purchaseList).toHaveBeenCalledWith({ offset: LIMIT });
});

it('shows an entry once when a new purchase has moved the pages', async () => {
  const { api, purchases, ids } = start();
  purchases.append(page(6, 5));
  // Entry 5 comes a second time, pushed down by a newer purchase, and is dropped.
  api.purchaseList.mockResolvedValueOnce(page(5, 4));
  await purchases.loadMore();
  expect(ids()).toEqual([6, 5, 4]);
});

it('keeps what it has when a page fails, and can be asked again', async () => {
  const { api, alert, purchases, ids } = start();
  purchases.append(page(6, 5));
  const failure = { success: false, error_description: 'Нет связи' };
  api.purchaseList.mockRejectedValueOnce(failure);
  await purchases.loadMore();
  expect(alert.error).toHaveBeenCalledWith(failure);
  // hasMore stays true, so the button remains for another try.
  expect([ids(), purchases.hasMore()]).toEqual([[6, 5], true]);
});
