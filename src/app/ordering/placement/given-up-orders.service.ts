import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, pairwise } from 'rxjs';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AlertService } from '../../core/alert/alert.service';
import { CartStore } from '../cart/cart.store';
import { OrderNewsService } from './order-news.service';
import { OrderStandingService } from './order-standing.service';
import { nameOf, type KnownOrder } from './placed-order';
import { isFollowable, type UnfinishedOrder } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

/** What a bank or a café hasn't taken by then, it never will. */
const FOLLOWED_MS = 24 * 60 * 60_000;

/**
 * Whoever begins a new order may still have to pay for the one before: its payment was on its way, or the café has it
 * after all. He is told, and that is all: the new order, its cart and the page stay as they are.
 */
@Injectable({ providedIn: 'root' })
export class GivenUpOrdersService {
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly standings = inject(OrderStandingService);
  private readonly news = inject(OrderNewsService);
  private readonly alerts = inject(AlertService);
  private readonly zentor = inject(ZentorService);

  private readonly followed = new Set<number>();

  constructor() {
    toObservable(inject(CartStore).count)
      .pipe(
        pairwise(),
        filter(([before, now]) => before > 0 && !now && this.news.isFree()),
      )
      .subscribe(() => {
        // Whoever has emptied his cart fills it for another order.
        const { order } = this.unfinished;
        if (order && isFollowable(order)) {
          void this.giveUpLast();
        }
      });
  }

  /** The buyer begins anew. */
  async giveUpLast(): Promise<void> {
    await this.unfinished.giveUp();
    this.follow();
  }

  /** To be called at the start. */
  follow(): void {
    for (const order of this.unfinished.givenUp.filter(({ since }) => !this.followed.has(since))) {
      this.followed.add(order.since);
      this.followOne(order).catch((error: unknown) =>
        console.error('[GivenUpOrdersService] order not followed', error),
      );
    }
  }

  private async followOne({ since, amount, table }: UnfinishedOrder): Promise<void> {
    const end = since + FOLLOWED_MS;
    const find = () => this.unfinished.givenUp.find((order) => order.since === since);
    const standing = await this.news.untilKnown(
      () => this.standings.ofGivenUp(since),
      () => !!find() && Date.now() < end,
      { deadline: end, isUrgent: true },
    );
    if (standing.is === 'done') {
      await this.news.talk(() => this.tell(standing.order, amount, !!table));
    }
    this.unfinished.forget(since);
  }

  private tell(order: KnownOrder, amount: number, isAtTable: boolean): Promise<unknown> {
    const name = nameOf(order, amount);
    if (order.continue_payment) {
      this.zentor.getEvents().goal(ZentorGoal.PayOrder, { item_id: order.order_id });
      return this.alerts.alert(
        `Прошлый заказ ${name} оплачен`,
        'Банк подтвердил оплату, и кафе его приготовит. Если второй такой же не нужен, не оплачивайте его или позвоните в кафе.',
      );
    }
    return this.alerts.alert(
      `Прошлый заказ ${name} всё-таки дошёл до кафе`,
      [
        order.status_name && `Статус: «${order.status_name}».`,
        `Если он не нужен, ${isAtTable ? 'скажите официанту' : 'позвоните в кафе'}.`,
      ]
        .filter(Boolean)
        .join(' '),
    );
  }
}
