/*
 * Checks which rows of the order parameters are shown and what they say as the cart, the shop's
 * settings and the clock change. The cart and the settings are the real ones, wired through the
 * root store, while the backend, the remote state and the modals are stubs. Tests change the
 * cart's signals, wait for the component to settle and read the text of the element; those that
 * depend on time set the system clock themselves.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { OrgService } from '../../core/org/org.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { PreviewContextService } from '../../core/start/preview-context.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { OrderType } from '../../ordering/shop-settings/order-type';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { provideRootStore } from '../../shell/root-states';
import { OrderParamsRowsComponent } from './order-params-rows.component';

const TAKE_AWAY = new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз');
const BOOKING = new OrderType(OrderType.TYPE_BOOKING, 'Бронирование');
const DELIVERY = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const CAFE = { id: 1, name: 'На Покровке' };

/**
 * By default the shop hides both address and time and offers two order types; `settings` comes
 * last and so overrides these signals for a single test.
 */
async function open(type: OrderType, point: typeof CAFE | null, settings = {}) {
  const openModal = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      {
        provide: ApiService,
        useValue: {
          buyerInfo: async () => ({}),
          loadAcquiringCard: async () => ({ data: [] }),
          shippingAddressList: async () => ({ list: [] }),
        },
      },
      { provide: ModalCtrlService, useValue: { openModal } },
      { provide: ShopCartService, useValue: { remoteCalcCart: vi.fn() } },
      { provide: StatefullService, useValue: { set: async () => ({}) } },
    ],
  });
  Object.assign(TestBed.inject(ShopSettingsStore), {
    hide_mobile_app_shippinng_address: signal(true),
    hide_mobile_app_delivery_time: signal(true),
    orderTypes: signal([TAKE_AWAY, BOOKING]),
    ...settings,
  });
  const cart = TestBed.inject(CartStore);
  // Type and sale point are set before the component is created, so its first drawing already sees
  // them.
  cart.setOrderType(type);
  cart.orderSalePoint.set(point);
  const fixture = TestBed.createComponent(OrderParamsRowsComponent);
  await fixture.whenStable();
  // It would start after the last test has ended.
  await TestBed.inject(PreviewContextService).ready();
  const element = fixture.nativeElement as HTMLElement;
  return { cart, fixture, element, openModal };
}

it('a shop that hides the address shows it where it is missing, until the screen closes', async () => {
  const { cart, fixture, element } = await open(TAKE_AWAY, null);
  expect(element.textContent).toContain('Выбрать адрес самовывоза');
  // Filling the gap must not make the row vanish under the buyer's hands: it stays while this
  // component lives.
  cart.orderSalePoint.set(CAFE);
  await fixture.whenStable();
  expect(element.textContent).toContain('На Покровке');
  fixture.destroy();
  // A new component starts with the address already known, so nothing is missing and the shop's
  // wish to hide it holds.
  const another = TestBed.createComponent(OrderParamsRowsComponent);
  await another.whenStable();
  expect((another.nativeElement as HTMLElement).textContent).not.toContain('На Покровке');
});

it('asks where the table is to be when the guest changes over to booking', async () => {
  const { element, openModal } = await open(TAKE_AWAY, CAFE);
  // The last radio is booking, the second of the two order types given in `open`.
  const choice = [...element.querySelectorAll<HTMLElement>('[role=radio]')].at(-1)!;
  choice.click();
  await vi.waitFor(() =>
    expect(openModal).toHaveBeenCalledWith('OrderSalePointListModal', undefined, undefined),
  );
  // The café chosen for take-away isn't taken over as the place of the table.
  expect(element.textContent).toContain('не выбран');
});

it('tells the chosen period, also the first one of the list, but none before the guest has said how he orders', async () => {
  const { cart, fixture, element } = await open(TAKE_AWAY, CAFE);
  TestBed.inject(ShopSettingsStore).setDeliveryType('interval');
  // Months count from 0, so 2 is March, as the expected 05.03.2026 shows.
  cart.date.set(new Date(2026, 2, 5));
  const hours = { start_period: '2026-01-01 10:00:00', end_period: '2026-01-01 12:00:00' };
  // The id 0 is the point of this case: a check for a truthy id would take the first period of the
  // list for none.
  cart.intervalPeriod.set({ id: 0, ...hours });
  await fixture.whenStable();
  expect(element.textContent).toContain('05.03.2026 c 10:00 до 12:00');
  // The café may be known from his other phone.
  cart.setOrderType(null);
  await fixture.whenStable();
  expect(element.textContent).not.toContain('05.03.2026');
});

// Time can be hidden by the shop's setting or by the edition. Soon after opening, only the
// edition's line promises "через 10 минут"; once the nearest time has moved to the next day, both
// have to name the date and the hour.
it.each([
  ['shop', {}, false],
  ['edition', { hasTypeByShowcase: true }, true],
])('where the %s shows no time, one that is far off is told', async (_, edition, promisesSoon) => {
  // Only `Date` is faked. The real timers go on running, so waiting for the fixture to settle
  // still works.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-25T20:20') });
  vi.spyOn(OrgService.prototype, 'edition', 'get').mockReturnValue(edition);
  const { cart, fixture, element } = await open(DELIVERY, CAFE, {
    delivery_time_from: signal('10:00:00'),
    delivery_time_till: signal('22:00:00'),
    is_salepoint_autodetecting: signal(false),
  });
  TestBed.inject(ShopSettingsStore).setDeliveryType('time');
  cart.deliveryAddressId.set('home');
  const reads = async (text: string) => {
    await fixture.whenStable();
    return element.textContent.includes(text);
  };
  expect([await reads('через 10 минут'), await reads('Заказ на')]).toEqual([promisesSoon, false]);
  vi.setSystemTime(new Date('2026-12-25T20:40'));
  // Moving the system clock triggers no signal by itself; this call makes the cart take the new
  // time into account. Twenty minutes later the order falls on 26.12.2026 at 10:30.
  await cart.followClock();
  expect([await reads('через 10 минут'), await reads('Заказ на 26.12.2026 в 10:30')]).toEqual([false, true]);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// Walks one cart through several moves of the clock. `keepsOrderTime` is expected to be true where
// the buyer has just seen the time or changed the address himself, and false where the time moved
// on its own.
it('whoever reads the time isn’t asked about it, until it moves without him', async () => {
  const at = (time: string) => vi.setSystemTime(new Date(`2026-12-${time}`));
  vi.useFakeTimers({ toFake: ['Date'] });
  at('25T12:00');
  const isPointFound = signal(false);
  const { cart, fixture } = await open(DELIVERY, CAFE, {
    hide_mobile_app_delivery_time: signal(false),
    delivery_time_from: signal('10:00:00'),
    delivery_time_till: signal('22:00:00'),
    is_salepoint_autodetecting: isPointFound,
  });
  cart.deliveryAddressId.set('home');
  await fixture.whenStable();
  fixture.destroy();

  // A day has passed with the screen closed. Opening it again shows the new time, 13:00, so there
  // is nothing to ask about.
  at('26T12:00');
  const another = TestBed.createComponent(OrderParamsRowsComponent);
  await another.whenStable();
  expect((another.nativeElement as HTMLElement).textContent).toContain('26.12.2026 в 13:00');
  expect(await cart.keepsOrderTime()).toBe(true);

  // More is known of the same café.
  at('26T14:00');
  // A copy with the same id and name: a new object, but no new choice by the buyer. As 13:00 is
  // over by now, the time has moved without him.
  cart.orderSalePoint.set({ ...CAFE });
  await another.whenStable();
  expect(await cart.keepsOrderTime()).toBe(false);

  at('26T16:00');
  // Here the buyer picks another address himself, so a time that moves along with it needs no
  // question.
  cart.deliveryAddressId.set('work');
  await another.whenStable();
  expect(await cart.keepsOrderTime()).toBe(true);

  // Which café delivers there, and when, turns out later.
  isPointFound.set(true);
  cart.deliveryAddressId.set('dacha');
  await another.whenStable();
  at('26T18:00');
  // The working hours arrive after the address was chosen, and 26.12.2026 is a Saturday, the day
  // they name. The move they cause still counts as part of his own change.
  cart.deliverySalePointOrderTime.set({ in_work: { sat: 1 } });
  cart.setFullDeliveryTime();
  await another.whenStable();
  expect(await cart.keepsOrderTime()).toBe(true);
  // Gives the real clock back, so that the faked date doesn't leak into later tests.
  vi.useRealTimers();
});
