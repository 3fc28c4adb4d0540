/*
 * Starts the cart services with a backend that leaves each calculation open until the test settles
 * it. Every `shopCalcCart` call lands in `requests` in the order made, with an `answer` and a
 * `fail` of its own. A test can thus change the cart while a calculation is under way, or answer
 * the second request before the first.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ApiService } from '../app/backend/api.service';
import { AuthService } from '../app/backend/auth.service';
import { ZentorService } from '../app/backend/tracker/zentor.service';
import type { CalculatedCart, CalcCartRequest } from '../app/backend/types/order';
import { AlertService } from '../app/core/alert/alert.service';
import { MetricaService } from '../app/core/analytics/metrica.service';
import { NavService } from '../app/core/nav/nav.service';
import { AppDevice } from '../app/platform/app-device';
import { provideRootStore } from '../app/shell/root-states';
import { recorder } from './recorder';
import { StatefullService } from '../app/ordering/remote-state/statefull.service';
import { CartStore } from '../app/ordering/cart/cart.store';
import { ShopCartService } from '../app/ordering/cart/shop-cart.service';

const SIZES = {
  small: { feature_id: 'small', is_default: true },
  large: { feature_id: 'large', price_diff: 20 },
};
export const COFFEE = { id: 'coffee', external_id: 'till-coffee', name: 'Кофе', price: 100, features: SIZES };
/**
 * `success` comes first, so a test can override it with `{ success: false }`.
 */
const answerOf = (answer: Partial<CalculatedCart>) => ({ success: true, ...answer }) as CalculatedCart;

/** A cart with a backend that calculates it when the test wants it to. */
export function startCart(returned = new Subject<void>()) {
  const requests: {
    request: CalcCartRequest;
    answer: (answer: Partial<CalculatedCart>) => Promise<void>;
    fail: (error?: object) => Promise<void>;
  }[] = [];
  // Waits for one timer turn, by which time promise callbacks already queued have run. With faked
  // timers it resolves only once they advance.
  const settle = () => new Promise<void>((resolve) => setTimeout(resolve));
  const shopCalcCart = (request: CalcCartRequest) =>
    new Promise<CalculatedCart>((resolve, reject) =>
      requests.push({
        request,
        // Resolves the request first, then returns the wait, so after `await answer(...)` the
        // cart's direct reaction can be checked.
        answer: (answer) => (resolve(answerOf(answer)), settle()),
        fail: (error = new Error('offline')) => (reject(error), settle()),
      }),
    );
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: { shopCalcCart } },
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: StatefullService, useValue: { set: async () => ({}), repeat: async () => undefined } },
      { provide: AppDevice, useValue: { returned } },
      { provide: AlertService, useValue: {} },
      { provide: NavService, useValue: {} },
      { provide: MetricaService, useValue: recorder('metrica', []) },
      {
        provide: ZentorService,
        useValue: recorder('zentor', [], { getEvents: () => recorder('events', []) }),
      },
    ],
  });
  return { requests, service: TestBed.inject(ShopCartService), cart: TestBed.inject(CartStore) };
}

/**
 * `bought(2)` costs 200, at the coffee's base price of 100; `bought(2, 150)` plays a backend that
 * reckons otherwise, as with a discount.
 */
export const bought = (count: number, amount = 100 * count) => ({
  items: [{ product: COFFEE, count, amount }],
});
