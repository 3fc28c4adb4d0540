import { computed, inject, signal } from '@angular/core';
import type { IntervalPeriod, FullDeliveryTime } from '../../backend/types/shop-settings';
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { isSameDay, isSameMinute } from '../../core/dates';
import { newestOnly } from '../../core/newest-only';
import { OrgService } from '../../core/org/org.service';
import { wholeMinutes, type OrderTimeChoice, type OrderTimeData } from '../order-time/order-time';
import { OrderTimeService, type OrderTimeRequest } from '../order-time/order-time.service';
import { worksAtAll } from '../order-time/working-hours';
import { LONGEST_WAIT_MS, ORDER_PATIENCE_MS, within } from '../patience';
import type { CartRemoteState } from '../remote-state/statefull.service';
import { mergeWorkSchedules } from '../work-schedule';
import { OrderPlaceStore } from './order-place.store';

/** By how many minutes the nearest time may move before the buyer is asked. */
const UNNOTICED = 30;

const NO_TIME: OrderTimeChoice = { date: null, isNearestTime: true, intervalPeriod: {} };

/** For a guest who sits there already. Where there is nothing to choose, nothing is on offer. */
function rightNow(): OrderTimeData {
  const now = new Date();
  const options = { minDate: now, maxDate: now, hoursOptions: '', minutesOptions: '', intervalPeriods: [] };
  return { ...NO_TIME, ...options, date: now };
}

/** When the buyer wants his order. */
export abstract class OrderTimeStore extends OrderPlaceStore {
  private readonly orderTime = inject(OrderTimeService);
  protected readonly org = inject(OrgService);

  private readonly beginUpdate = newestOnly();

  /** The time that the buyer has last chosen, or found when he came to look. The clock moves on from it. */
  private seen: OrderTimeChoice = NO_TIME;
  /** A look that is under way: the backend may have to be asked for its periods. */
  private look?: Promise<void>;

  readonly date = signal<Date | null>(null);
  /** Whether the order time is known, see `date`. */
  readonly dateHasChanged = signal(false);
  readonly isNearestTime = signal(true);
  /** The chosen delivery period; a record without `start_period` when there is none. */
  readonly intervalPeriod = signal<Partial<IntervalPeriod>>({});

  /** What the order time can be chosen from. */
  readonly minDate = signal<Date | null>(null);
  readonly maxDate = signal<Date | null>(null);
  readonly hoursOptions = signal('');
  readonly minutesOptions = signal('');
  readonly correctIntervalPeriods = signal<readonly IntervalPeriod[]>([]);

  private readonly hasFailed = signal(false);

  /** Whether the order is for a day and one of its periods. */
  private readonly isInterval = computed(
    () => this.shopSettings.delivery_type() === 'interval' && !this.isInInstitution(),
  );

  /** A booking has none before its café is chosen, at a table it is now, and some shops keep it to themselves. */
  private readonly isTimeNeeded = computed(
    () =>
      this.isAddressNeeded() &&
      (!this.orderType()?.isBooking || !!this.orderSalePoint()) &&
      !this.shopSettings.hide_mobile_app_delivery_time(),
  );
  /** Whether the checkout keeps the time to itself: the buyer takes it that his order is made at once. */
  private readonly isTimeUntold = computed(
    () =>
      this.isAddressNeeded() &&
      !this.isInterval() &&
      (!!this.org.edition.hasTypeByShowcase || this.shopSettings.hide_mobile_app_delivery_time()),
  );
  /** Judged together with the time: a moment later he may want to fetch what was to be delivered. */
  private readonly isFarOff = signal(false);
  /** The order's time where he has to be told all the same, as it is far off. */
  readonly unexpectedTime = computed(() => {
    const isKnown = this.dateHasChanged() && !this.isAddressEmpty() && this.isTimeUntold();
    return isKnown && this.isFarOff() ? this.date() : null;
  });
  /** Whether the café that the order goes to works on no day of the week, as far as is known. */
  readonly hasNoHours = computed(() => {
    const schedule = this.shopSettings.full_delivery_time();
    return !!schedule && !worksAtAll(schedule) && this.isTimeNeeded() && !this.isAddressEmpty();
  });
  /** Whether orders go out in periods, and none is left to choose. */
  readonly hasNoPeriods = computed(
    () =>
      this.isInterval() &&
      !this.org.edition.hasTypeByShowcase &&
      this.isTimeNeeded() &&
      this.dateHasChanged() &&
      !this.correctIntervalPeriods().length,
  );
  /** Whether the backend should have said when orders go out, and couldn't be reached. */
  readonly isTimeUnknown = computed(
    () => this.hasFailed() && !this.dateHasChanged() && this.isTimeNeeded() && !this.isAddressEmpty(),
  );
  /** Whether there is no time for which this order could be made. */
  readonly isTimeImpossible = computed(
    () => this.hasNoHours() || this.hasNoPeriods() || this.isTimeUnknown(),
  );

  /** Whether anything that an order can't do without is still open. */
  readonly isImportantParamsEmpty = computed(
    () => this.isAddressEmpty() || (this.isTimeNeeded() && !this.dateHasChanged()),
  );

  /** The order time as those requests name it: 2024-3-5 9:07, local time. */
  readonly requestedTime = computed(() => {
    const date = this.date();
    if (!date || !this.dateHasChanged()) {
      return null;
    }
    const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
    return `${day} ${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
  });

  /** To be called by each screen that shows the order's time when it opens: the buyer sees it there. */
  async lookAtOrderTime(): Promise<void> {
    this.setFullDeliveryTime();
    await this.updateOrderTime();
  }

  /** Moves the order time to where it is possible now, for a buyer who looks at it. */
  async updateOrderTime(): Promise<void> {
    const look = this.findOrderTime();
    this.look = look;
    await look;
    if (this.look === look) {
      this.look = undefined;
    }
  }

  /** Finds an order's first time, and moves it along while the buyer does other things. */
  async followClock(): Promise<void> {
    if (this.look) {
      return;
    }
    if (!this.dateHasChanged()) {
      return this.updateOrderTime();
    }
    await this.applyTime(this.timeChoice());
    // The backend may have told new periods since those known have passed.
    if (this.hasNoPeriods() && (await this.orderTime.loadPeriods().catch(() => false))) {
      await this.applyTime(this.timeChoice());
    }
  }

  /**
   * Before an order goes: moves its time along, and tells whether the buyer still gets what he saw. That is the
   * time or period that he chose, or a nearest time that has hardly moved. Else he has to be told of the new one.
   * The backend hears of it together with the place.
   */
  async keepsOrderTime(): Promise<boolean> {
    if (this.look && !this.dateHasChanged()) {
      // He may be quicker than the backend, which has still to name its periods.
      await within(ORDER_PATIENCE_MS, this.look).catch(() => this.hasFailed.set(true));
    }
    const { seen } = this;
    if (!this.isTimeUnknown()) {
      await this.applyTime(this.timeChoice(), false, false);
    }
    const now = this.timeChoice();
    if (this.isTimeImpossible()) {
      return false;
    }
    const isTold = this.isTimeUntold() ? !!this.unexpectedTime() : this.isAddressNeeded();
    if (!seen.date || !now.date || !isTold) {
      return true;
    }
    const isKept = this.hasHardlyMoved(seen, now);
    if (!isKept) {
      this.seen = now;
    }
    return isKept;
  }

  /** The same where the backend has the periods. Without an answer in time, those known serve. */
  async keepsPeriod(): Promise<boolean> {
    const isAsked =
      !this.isInInstitution() &&
      (await within(ORDER_PATIENCE_MS, this.orderTime.loadPeriods()).catch(() => false));
    return !isAsked || this.keepsOrderTime();
  }

  /** Whether what held for the order's time `then` still holds for it. */
  isStillFor(then: OrderTimeChoice): boolean {
    const now = this.timeChoice();
    return then.date ? this.hasHardlyMoved(then, now) : !now.date;
  }

  /** Takes a choice over; false when the shop doesn't work then and the nearest time took its place. */
  async checkAndChangeOrderTime(choice: OrderTimeChoice & { date: Date }): Promise<boolean> {
    const isDelivery = this.isDelivery();
    const isDayOnly = this.org.edition.hasTypeByShowcase && this.shopSettings.delivery_type() === 'time';
    if (isDayOnly) {
      await this.applyTime(choice);
      this.isNearestTime.set(choice.isNearestTime);
      this.seen = this.timeChoice();
      return true;
    }
    const wantsNearest = choice.isNearestTime || this.orderTime.getNearestTimeValue(choice.date, isDelivery);
    const isPossible = !wantsNearest && this.orderTime.checkDateOnCorrect(choice.date, isDelivery);
    await this.applyTime(
      isPossible ? { ...choice, isNearestTime: false } : { ...choice, date: null, isNearestTime: true },
    );
    this.seen = this.timeChoice();
    return wantsNearest || isPossible;
  }

  timeChoice(): OrderTimeChoice {
    return {
      date: this.date(),
      isNearestTime: this.isNearestTime(),
      intervalPeriod: this.intervalPeriod(),
    };
  }

  /** Takes the working hours over that the order depends on. */
  setFullDeliveryTime(): void {
    const isShopWide =
      this.isInInstitution() || (this.isDelivery() && !this.shopSettings.is_salepoint_autodetecting());
    this.shopSettings.setFullDeliveryTime(this.getOrderTime(), WEEKDAYS, isShopWide);
  }

  getOrderTime(): FullDeliveryTime | WorkSchedule | string | null {
    if (this.isInInstitution()) {
      return this.getDefaultOrderTime();
    }
    if (this.isDelivery()) {
      return this.shopSettings.is_salepoint_autodetecting()
        ? (this.deliverySalePointOrderTime() ?? (this.deliverySalePointId() ? {} : null))
        : this.getDefaultOrderTime();
    }
    const point = this.orderSalePoint();
    return point && mergeWorkSchedules(point.order_time, point.order_time_additional);
  }

  /** The shop's own hours, the same every day. */
  getDefaultOrderTime(): FullDeliveryTime {
    const hours = {
      delivery_time_from: this.shopSettings.delivery_time_from(),
      delivery_time_till: this.shopSettings.delivery_time_till(),
    };
    return Object.fromEntries(WEEKDAYS.map((day) => [day, hours]));
  }

  /** No order takes the time of one café to another. */
  forgetOrderTime(): void {
    this.date.set(null);
    this.intervalPeriod.set({});
    this.correctIntervalPeriods.set([]);
    this.clearTime();
  }

  protected clearTime(): void {
    this.seen = NO_TIME;
    this.isNearestTime.set(true);
    this.dateHasChanged.set(false);
    this.minDate.set(null);
    this.maxDate.set(null);
    this.hoursOptions.set('');
    this.minutesOptions.set('');
  }

  private request(choice: OrderTimeChoice): OrderTimeRequest {
    return { ...choice, isDelivery: this.isDelivery() };
  }

  /**
   * An exact time that the buyer has chosen stays his wish: it comes back with another café, and where it can't be had
   * he is asked before his order goes.
   */
  private isWish({ date, isNearestTime }: OrderTimeChoice): boolean {
    return !!date && !isNearestTime && !this.isInterval();
  }

  private async findOrderTime(): Promise<void> {
    if (!this.isWish(this.seen)) {
      // Until the backend has told its periods, he reads the one known.
      this.seen = this.timeChoice();
    }
    const { seen } = this;
    try {
      if ((await within(LONGEST_WAIT_MS, this.applyTime(seen, true))) && !this.isWish(seen)) {
        this.seen = this.timeChoice();
      }
      this.hasFailed.set(false);
    } catch (error) {
      this.hasFailed.set(true);
      console.error('[CartStore] order time not updated', error);
    }
  }

  private async applyTime(
    choice: OrderTimeChoice,
    shouldGetRemoteData = false,
    tellsBackend = true,
  ): Promise<boolean> {
    const isNewest = this.beginUpdate();
    const data = this.isInInstitution()
      ? rightNow()
      : await this.orderTime.updateOrderTime(this.request(choice), shouldGetRemoteData);
    if (!isNewest()) {
      return false;
    }
    if (data) {
      this.setOrderTimeData(data, tellsBackend);
    } else if (this.shopSettings.hasDeliveryTime()) {
      this.forgetOrderTime();
    }
    return !!data;
  }

  private setOrderTimeData(data: OrderTimeData, tellsBackend = true): void {
    this.isFarOff.set(this.orderTime.isFarOff(data.date, this.isDelivery()));
    this.minDate.set(data.minDate);
    this.maxDate.set(data.maxDate);
    this.hoursOptions.set(data.hoursOptions);
    this.minutesOptions.set(data.minutesOptions);
    this.correctIntervalPeriods.set(data.intervalPeriods);
    const isSame = data.isNearestTime === this.isNearestTime() && this.isSameTime(data, this.timeChoice());
    if (isSame && this.dateHasChanged()) {
      return;
    }
    // That it is now, the backend need not hear every minute.
    const isTold = this.isInInstitution() && this.dateHasChanged() && this.isNearestTime();
    this.date.set(data.date);
    this.isNearestTime.set(data.isNearestTime);
    this.intervalPeriod.set(data.intervalPeriod);
    this.dateHasChanged.set(true);
    if (tellsBackend && !isTold) {
      // The time counts on this device all the same; the next change tells the backend again.
      this.statefull
        .set(this.remoteTime())
        .catch((error: unknown) => console.error('[CartStore] order time not saved', error));
    }
  }

  /** The nearest time moves on with the clock, any other one stays. */
  private hasHardlyMoved(then: OrderTimeChoice, now: OrderTimeChoice): boolean {
    return then.isNearestTime && then.date && now.date
      ? Math.abs(wholeMinutes(now.date) - wholeMinutes(then.date)) <= UNNOTICED
      : this.isSameTime(now, then);
  }

  /** Where orders go out in periods, the time of day means nothing. */
  private isSameTime(one: OrderTimeChoice, other: OrderTimeChoice): boolean {
    const isSame = this.isInterval() ? isSameDay : isSameMinute;
    return (
      !!one.date &&
      !!other.date &&
      isSame(one.date, other.date) &&
      one.intervalPeriod.id === other.intervalPeriod.id &&
      one.intervalPeriod.start_period === other.intervalPeriod.start_period
    );
  }

  /** The order's time as the backend remembers it; nothing while it isn't known. */
  protected remoteTime(): Partial<CartRemoteState> {
    const { date, isNearestTime, intervalPeriod } = this.timeChoice();
    if (!date) {
      return {};
    }
    const { start_period, end_period, id } = intervalPeriod;
    const isInterval = this.isInterval();
    return {
      is_nearest_delivery_time: isNearestTime,
      delivery_interval: isInterval ? { start_period, end_period, id, actual_day: date.getTime() } : null,
      delivery_date: isInterval ? null : date.toISOString().slice(0, 19),
    };
  }
}
