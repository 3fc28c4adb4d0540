/*
 * Checks what a change of the order type does to the cart, and which way to pay is proposed. The
 * real OrderParamsAndPageService and CartStore work among fakes for the calculation, the addresses
 * and the backend. Tests steer the mock set, which stands for telling the backend, to succeed,
 * fail or wait, and then read the cart's signals. The fake calculation does nothing but end the
 * cart's loading.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { OrgService } from '../../core/org/org.service';
import { provideRootStore } from '../../shell/root-states';
import { CartStore } from '../cart/cart.store';
import { ShopCartService } from '../cart/shop-cart.service';
import { ChooseAddressService } from '../destination/choose-address.service';
import { OrderParamsPaymentsStateService } from '../payment-memory/order-params-payments-state.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { OrderParamsAndPageService } from './order-params-and-page.service';

const DELIVERY = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const TAKE_AWAY = new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз');
const PREORDER = new OrderType(OrderType.TYPE_PREORDER, 'Предзаказ');

function setUp(edition = {}) {
  // Accepts whatever it is told, until a test makes it reject or wait.
  const set = vi.fn(async () => ({}));
  const takeBack = vi.fn();
  const error = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: OrgService, useValue: { edition } },
      { provide: ApiService, useValue: {} },
      { provide: AlertService, useValue: { error } },
      { provide: StatefullService, useValue: { set, takeBack } },
      {
        provide: ShopCartService,
        useValue: { remoteCalcCart: () => TestBed.inject(CartStore).loading.set(false) },
      },
      {
        provide: ChooseAddressService,
        useValue: {
          setDeliveryAddress: async () => undefined,
          setSalePoint: async () => undefined,
          isLastChoice: () => true,
        },
      },
    ],
  });
  return {
    set,
    takeBack,
    error,
    cart: TestBed.inject(CartStore),
    params: TestBed.inject(OrderParamsAndPageService),
  };
}

// The last choice wins if it is still offered. Otherwise the second way offered is expected: '200'
// of three, '300' of '200' and '300'. A single one is taken as it is, and with none the text is
// empty.
it.each([
  [['100', '200', '300'], null, '200'],
  [['200', '300'], null, '300'],
  [['100'], null, '100'],
  [[], null, ''],
  [['100', '200'], '100', '100'],
  [['100', '200'], '300', '200'],
])('of %j, after %s the last time, it proposes "%s"', (offered, last, proposed) => {
  const { cart, params } = setUp();
  // Replaces the computed types of the cart, so the row alone decides what is offered.
  Object.assign(cart, { correctPaymentTypes: signal(Object.fromEntries(offered.map((key) => [key, key]))) });
  cart.setOrderType(DELIVERY);
  if (last) {
    // Remembered for an order type, so it has to be the type that the cart has.
    TestBed.inject(OrderParamsPaymentsStateService).setNewPaymentType(DELIVERY, last);
  }
  params.autoSetPaymentType();
  expect(cart.paymentType()).toBe(proposed);
  // Set with true, the way to pay outlasts the next proposal, even in the rows that don't offer
  // '300'.
  cart.setPaymentType('300', true);
  params.autoSetPaymentType();
  expect(cart.paymentType()).toBe('300');
});

// Where tables are pre-ordered, the comment field asks for the table's number, so an earlier wish
// about onions mustn't stand in it. In other editions the wish stays.
it.each([
  [{ hasTablePreorders: true }, '', 'Укажите номер стола'],
  [{}, 'Без лука', 'Комментарий к заказу'],
])('in the edition %j a pre-order leaves the comment "%s"', async (edition, comment, title) => {
  const { cart, params } = setUp(edition);
  await params.changeOrderType(DELIVERY);
  cart.comment.set('Без лука');
  await params.changeOrderType(PREORDER);
  expect([cart.comment(), params.getCommentAreaName('title')]).toEqual([comment, title]);
});

it('whoever taps the way that he orders in stays with his café, whatever it is said to serve', async () => {
  const { cart, params } = setUp();
  const choices = TestBed.inject(ChooseAddressService);
  const setSalePoint = vi.spyOn(choices, 'setSalePoint');
  // Nothing here says which order types the café serves, and still it has to be kept.
  cart.orderSalePoint.set({ id: 'nevsky' });
  await params.changeOrderType(PREORDER);
  expect(setSalePoint).toHaveBeenCalledOnce();

  // Also when he has only looked at another way, whose address is still being looked up.
  vi.spyOn(choices, 'setDeliveryAddress').mockReturnValue(new Promise(() => undefined));
  // Not awaited, since the address lookup never ends and neither would this change.
  void params.changeOrderType(DELIVERY);
  // Only once the lookup has begun is the guest really in the middle of the other way.
  await vi.waitFor(() => expect(choices.setDeliveryAddress).toHaveBeenCalled());
  await params.changeOrderType(PREORDER);
  // The café is passed on by name, not left to be found again, which could give another one.
  expect(setSalePoint).toHaveBeenLastCalledWith({ id: 'nevsky' });
});

// The address is brought back when the guest comes to delivery from another type, even if the cart
// has one, unless he has chosen something meanwhile. A tap on delivery while already there changes
// nothing.
it.each([
  ['nothing is known of where', null, TAKE_AWAY, true, true],
  ['he has begun to choose where since', null, TAKE_AWAY, false, false],
  ['he only goes on as before', 'home', DELIVERY, true, false],
  ['he comes back to it', 'home', TAKE_AWAY, true, true],
])(
  'a tap on delivery brings the last address back unless the guest has one: when %s',
  async (_, address, before, isLastChoice, isBroughtBack) => {
    const { set, cart, params } = setUp();
    const choices = TestBed.inject(ChooseAddressService);
    const bringBack = vi.spyOn(choices, 'setDeliveryAddress');
    cart.setOrderType(before);
    cart.deliveryAddressId.set(address);
    let isOpen = true;
    choices.isLastChoice = () => isOpen;
    // The choice falls in the time while the backend is being told: isLastChoice holds until set
    // is called, and gives the row's value from then on.
    set.mockImplementation(async () => ((isOpen = isLastChoice), {}));
    await params.changeOrderType(DELIVERY);
    expect(bringBack).toHaveBeenCalledTimes(Number(isBroughtBack));
  },
);

it('goes back to the old order type when the backend doesn’t know of the new one', async () => {
  const { set, takeBack, cart, params } = setUp();
  // This change succeeds, so delivery is the type to go back to when the next one fails.
  await params.changeOrderType(DELIVERY);
  set.mockRejectedValue(new Error('offline'));
  await params.changeOrderType(PREORDER);
  expect(cart.orderType()).toBe(DELIVERY);
  expect(takeBack).toHaveBeenCalledWith({ type: 'delivery' });
});

it('after quick taps that all fail, goes back to the type that held before them, and says so once', async () => {
  const { set, error, cart, params } = setUp();
  await params.changeOrderType(DELIVERY);
  set.mockRejectedValue(new Error('offline'));
  // The second tap comes while the first is unanswered. Going back one step would end at
  // take-away, which the backend never accepted; the type has to be the last one that held.
  await Promise.all([TAKE_AWAY, PREORDER].map((type) => params.changeOrderType(type)));
  expect(cart.orderType()).toBe(DELIVERY);
  expect(error).toHaveBeenCalledOnce();
});

it('lets nobody order before the backend knows the type tapped last', async () => {
  const { set, cart, params } = setUp();
  const answers: (() => void)[] = [];
  // Keeps the answers open, in the order of the calls, so the test decides when the backend
  // replies.
  set.mockImplementation(() => new Promise((resolve) => answers.push(() => resolve({}))));
  const changes = [PREORDER, DELIVERY].map((type) => params.changeOrderType(type));
  // Called without waiting, so changeOrderType has to reach set for the first tap before it gives
  // its promise back.
  answers[0]!();
  await changes[0];
  // The answer for the pre-order is outdated by the tap on delivery, so it mustn't end the loading
  // that holds ordering back.
  expect([cart.orderType(), cart.loading()]).toEqual([DELIVERY, true]);
  answers[1]!();
  await changes[1];
  expect(cart.loading()).toBe(false);
});
