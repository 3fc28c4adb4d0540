/*
 * Checks how backend orders and purchases become receipts. Each case overrides a few fields of one
 * completed base entry and names just the receipt fields it cares about, so a failing row points
 * at one rule.
 */
import type { AppOrder, Purchase } from '../../backend/types/purchase';
import { receiptOfOrder, receiptOfPurchase, type Receipt } from './receipt';

/**
 * Its status counts as completed: the cases that leave it alone expect an order that can be
 * repeated.
 */
const PURCHASE: Purchase = {
  id: 'p1',
  status: 2,
  status_name: 'Выполнен',
  date: '2026-03-05 14:30:00',
  order_code: '17',
  write_on_bonus: 12,
  payment_amount: 350,
  items_as_objects: [],
};
/**
 * The two ids differ on purpose: expecting `o1` proves that the order's own id is repeated, not
 * `purchase_id`.
 */
const ORDER: AppOrder = { ...PURCHASE, id: 'o1', purchase_id: 'p1' };

const INTERVAL = JSON.stringify({
  start_period: '2026-03-05 12:00:00',
  end_period: '2026-03-05 13:05:00',
});
/**
 * The same interval in epoch milliseconds. `new Date(2026, 2, 5, 9, 30)` is 5 March in local time,
 * as months count from 0, so 09:30 is expected in whatever time zone the test runs.
 */
const SENT_INTERVAL = JSON.stringify({
  id: 2,
  start_period: new Date(2026, 2, 5, 9, 30).getTime(),
  end_period: new Date(2026, 2, 5, 11).getTime(),
});

it.each<[what: string, order: Partial<AppOrder>, receipt: Partial<Receipt>]>([
  [
    'an open order',
    { status: 1, delivery_date: '2026-03-05 16:00' },
    { date: '05.03.2026 14:30', bonuses: 0, delivery: '05.03.2026 16:00', repeatedOrderId: undefined },
  ],
  [
    'an open order for an interval',
    { status: 1, delivery_date: '2026-03-05 16:00', interval_period: INTERVAL },
    { delivery: '05.03.2026 12:00 - 13:05' },
  ],
  [
    'an open order for an interval as the app has sent it',
    { status: 1, delivery_date: '2026-03-05 16:00', interval_period: SENT_INTERVAL },
    { delivery: '05.03.2026 09:30 - 11:00' },
  ],
  [
    'an interval that can’t be read',
    { status: 1, delivery_date: '2026-03-05 16:00', interval_period: 'soon' },
    { delivery: '05.03.2026 ' },
  ],
  [
    'a completed order',
    { delivery_date: '2026-03-05 16:00' },
    { date: '05.03.2026', bonuses: 12, number: '17', delivery: '', repeatedOrderId: 'o1' },
  ],
  ['an order with a number of the venue', { external_order_code: 'A-3' }, { number: 'A-3' }],
])('%s', (_, order, receipt) => {
  // `toMatchObject` wants an expected key to exist even when its value is `undefined`. An open
  // order's receipt lacks `repeatedOrderId`, so the default is spread in first and a real id
  // overrides it.
  expect({ repeatedOrderId: undefined, ...receiptOfOrder({ ...ORDER, ...order }) }).toMatchObject(receipt);
});

it('shows nothing of an order that is neither open nor completed', () => {
  expect(receiptOfOrder({ ...ORDER, status: 3 })).toBeUndefined();
});

it.each<[what: string, purchase: Partial<Purchase>, receipt: Partial<Receipt>]>([
  ['made at the till', {}, { hasNumber: false, repeatedOrderId: undefined }],
  ['that came from an order', { order_id: 'o1' }, { hasNumber: true, repeatedOrderId: 'o1' }],
  ['not completed yet', { order_id: 'o1', status: 1 }, { hasNumber: true, repeatedOrderId: undefined }],
])('a purchase %s', (_, purchase, receipt) => {
  // No default is needed here, since `receiptOfPurchase` sets `repeatedOrderId` in every case.
  expect(receiptOfPurchase({ ...PURCHASE, ...purchase })).toMatchObject(receipt);
});
