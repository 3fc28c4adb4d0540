import { inject, Injectable } from '@angular/core';
import { filter, interval, merge, type Subscription } from 'rxjs';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SettingsService } from '../../core/storage/settings.service';
import { AppDevice } from '../../platform/app-device';
import { linesBeyond } from '../cart/cart-lines';
import { CartStore } from '../cart/cart.store';
import { ORDER_PATIENCE_MS, within } from '../patience';
import { UnfinishedOrderService } from '../placement/unfinished-order.service';
import { servesOrderType } from '../sale-points/sale-points';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from './order-state.service';
import { TABLE_DIALOGS } from './table-dialogs';

const INTERVAL_MS = 30_000;

/** Whoever hasn't ordered for so long has gone home. */
const LONGEST_VISIT_MS = 12 * 60 * 60_000;

/** Ends the visit to a table, also when the venue has closed the table or its guest has left without a word. */
@Injectable({ providedIn: 'root' })
export class RegisteredDeskLogoutService {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly device = inject(AppDevice);
  private readonly dialogs = inject(TABLE_DIALOGS);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly orderState = inject(OrderStateService);
  private readonly settings = inject(SettingsService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly unfinished = inject(UnfinishedOrderService);

  private watch?: Subscription;
  private asking?: Promise<boolean>;

  /** Whether the guest is about to sit down, be it again: that ends his last visit, too. */
  isSittingDown = false;
  /** What is still under way of a visit that has ended. The link of a table may come as soon as the app is back. */
  ending?: Promise<unknown>;

  /**
   * The table that the venue has closed under its guest, who may well sit there still. In a browser its link opens the
   * app anew.
   */
  get closedDesk(): Id {
    return String(this.settings.get('closedDesk') ?? '');
  }

  set closedDesk(desk: Id) {
    if (desk) {
      this.settings.set('closedDesk', String(desk));
    } else {
      this.settings.remove('closedDesk');
    }
  }

  startWatching(): void {
    this.stopWatchAndUnsubscribe();
    const inSight = interval(INTERVAL_MS).pipe(filter(() => !document.hidden));
    this.watch = merge(inSight, this.device.returned).subscribe(() => void this.leaveClosedTable());
  }

  stopWatchAndUnsubscribe(): void {
    this.watch?.unsubscribe();
  }

  /** The app is away from the table; the cart stays as it is. */
  forgetTable(): void {
    this.stopWatchAndUnsubscribe();
    this.orderState.clearRegisteredDesk();
    this.shopSettings.updateOrderTypes();
  }

  /** As `forgetTable`, where the venue has closed it. Should it open again, its guest goes on with his dishes. */
  loseTable(): void {
    this.closedDesk = this.orderState.getOrderState().deskNumber;
    this.forgetTable();
  }

  /** To the main page, away from the table and with an empty cart. */
  async leave(): Promise<void> {
    this.forgetTable();
    // Nothing of this visit is left to go on with at the next one.
    this.closedDesk = '';
    await this.dialogs.withdraw();
    await this.emptyCart();
    // The waiter may have closed the table while its guest still read what he had to pay.
    await this.modals.closeModal(undefined, 'PrepaymentListModalComponent');
    await this.nav.main();
  }

  /**
   * The table is closed. What its guest has chosen stays his, and he can take it away from there. Whoever has gone long
   * ago hears of it only when he orders: `isOrdering`.
   */
  async endVisit(isOrdering = true): Promise<void> {
    const { deskNumber, deskQrUrl, orderId, physicalSalePoint } = this.orderState.getOrderState();
    if (!deskNumber) {
      return;
    }
    const hasGone = this.hasGone();
    // The venue doesn't know yet, and can't keep him any more.
    const told = hasGone && within(ORDER_PATIENCE_MS, this.api.closeDesk({ code_qr: deskQrUrl }));
    const isNews = isOrdering || !hasGone;
    const hasDishes = this.hasUnorderedDishes();
    this.loseTable();
    // Only who sits there still may want to take his dishes away from there.
    const venueId = hasGone ? undefined : physicalSalePoint?.id;
    const left = hasDishes ? this.leaveWithDishes(venueId) : this.leave();
    this.ending = Promise.allSettled([told, left]);
    await left;
    if (isNews && hasDishes) {
      await this.nav.shopCart();
    }
    // Whoever has eaten and paid knows.
    if (isNews && (hasDishes || !orderId)) {
      await this.dialogs.closed(hasDishes);
    }
  }

  private async leaveWithDishes(venueId: Id | undefined): Promise<void> {
    // Until he has heard of it, a second tap must not order them to another place.
    this.cart.expectCalculation();
    await this.dialogs.withdraw();
    this.orderAway(venueId);
    await this.modals.closeModal(undefined, 'PrepaymentListModalComponent');
    // The table's menu goes, also from behind the cart.
    await this.nav.main();
  }

  /** On this device that always succeeds; nobody is kept at a table because the backend can't be told. */
  async emptyCart(): Promise<void> {
    try {
      await this.cart.clear();
    } catch (error) {
      console.error('[RegisteredDeskLogoutService] backend still remembers the order parameters', error);
    }
  }

  async leaveClosedTable(): Promise<void> {
    if ((await this.isClosed()) && !this.isSittingDown) {
      await this.endVisit(false);
    }
  }

  /**
   * Whether the guest's visit is over, as far as he or the venue has shown. Whoever asks meanwhile waits for the same
   * answer.
   */
  async isClosed(): Promise<boolean> {
    return this.hasGone() || (this.asking ??= this.askVenue().finally(() => (this.asking = undefined)));
  }

  private hasGone(): boolean {
    const { deskNumber, lastSign } = this.orderState.getOrderState();
    const now = Date.now();
    if (deskNumber && (!lastSign || lastSign > now)) {
      // An earlier version has kept none, or the clock was set back.
      this.orderState.setLastSign(now);
      return false;
    }
    return !!deskNumber && now - lastSign >= LONGEST_VISIT_MS;
  }

  /** An accepted order stays in the cart until its guest has put away the news of it, maybe after his meal. */
  private hasUnorderedDishes(): boolean {
    const { cart, step } = this.unfinished.order ?? {};
    const isOrdered = step?.is === 'accepted' && !step.answer.continue_payment;
    const lines = linesBeyond(this.cart.products(), isOrdered ? cart!.products : {});
    return Object.keys(lines).length > 0;
  }

  private async askVenue(): Promise<boolean> {
    const code_qr = this.orderState.getQrUrlDesk();
    if (!code_qr) {
      return false;
    }
    // Without an answer the table counts as open.
    const status = await this.api.statusDesk({ code_qr }).catch(() => undefined);
    // Meanwhile the guest may have left, or sat down elsewhere.
    return status?.is_closed === true && code_qr === this.orderState.getQrUrlDesk();
  }

  private orderAway(venueId: Id | undefined): void {
    const type = this.cart.correctOrderTypes().find(({ isTakeAway }) => isTakeAway);
    const venue = this.shopSettings
      .orderSalePoints()
      .find((point) => sameId(point.id, venueId) && servesOrderType(point, type));
    if (type && venue) {
      this.cart.setOrderType(type);
      this.cart.orderSalePoint.set(venue);
    }
    // The next order tells it again.
    const told = type && venue ? this.cart.tellPlace() : this.cart.forgetPlace();
    told.catch((error: unknown) =>
      console.error('[RegisteredDeskLogoutService] backend still remembers the table', error),
    );
  }
}
