import { inject, Injectable, Injector } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { CartStore } from './cart.store';
import { trackedItems } from './tracked-order';

/** Tells the tracker what lies in the cart: it writes to guests who have forgotten theirs. */
@Injectable({ providedIn: 'root' })
export class CartReportService {
  private readonly cart = inject(CartStore);
  private readonly zentor = inject(ZentorService);
  private readonly injector = inject(Injector);

  /** Now and after every change, whoever makes it. */
  start(): void {
    toObservable(this.cart.cart, { injector: this.injector }).subscribe((cart) => cart && this.report());
  }

  private report(): void {
    const sum = this.cart.sum();
    this.zentor.dispatchEvent('client_event', {
      payload: { code: 'cart.state', payload: { sum, items_count: this.cart.count() } },
    });
    this.zentor.getEvents().cartState({
      sum,
      discount: this.cart.calcedCart().discountKavrel ?? 0,
      currency: 'RUB',
      items: trackedItems(this.cart.products()),
    });
  }
}
