import { computed, inject, signal } from '@angular/core';
import type { IntervalPeriod, FullDeliveryTime } from '../../backend/types/shop-settings';
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { isSameMinute } from '../../core/dates';
import { newestOnly } from '../../core/newest-only';
import { OrgService } from '../../core/org/org.service';
import type { OrderTimeChoice, OrderTimeData } from '../order-time/order-time';
import { OrderTimeService } from '../order-time/order-time.service';
import { OrderPlaceStore } from './order-place.store';

/** Shops are closed for longer, in milliseconds. */
const NIGHT = 6 * 60 * 60_000;

/** When the buyer wants his order. */
export abstract class OrderTimeStore extends OrderPlaceStore {
  private readonly orderTime = inject(OrderTimeService);
  protected readonly org = inject(OrgService);

  private readonly beginUpdate = newestOnly();

  readonly date = signal<Date | null>(null);
  /** Whether the order time is known, see `date`. */
  readonly dateHasChanged = signal(false);
  readonly isNearestTime = signal(true);
  /** The chosen delivery period; a record without `id` when there is none. */
  readonly intervalPeriod = signal<Partial<IntervalPeriod>>({});

  /** What the order time can be chosen from. */
  readonly minDate = signal<Date | null>(null);
  readonly maxDate = signal<Date | null>(null);
  readonly hoursOptions = signal('');
  readonly minutesOptions = signal('');
  readonly correctIntervalPeriods = signal<readonly IntervalPeriod[]>([]);

  /** Whether anything that an order can't do without is still open. */
  readonly isImportantParamsEmpty = computed(() => this.isAddressEmpty() || !this.dateHasChanged());

  /** The order time as those requests name it: 2024-3-5 9:07, local time. */
  readonly requestedTime = computed(() => {
    const date = this.date();
    if (!date || !this.dateHasChanged()) {
      return null;
    }
    const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
    return `${day} ${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
  });

  /** Moves the order time to where it is possible now. */
  async updateOrderTime(): Promise<void> {
    try {
      await this.applyTime(this.choice(), true);
    } catch (error) {
      console.error('[CartStore] order time not updated', error);
    }
  }

  /**
   * Moves the order time along, too, and tells whether the buyer still gets what he saw: the time or period
   * that he chose, or the nearest time, unless the shop has closed meanwhile.
   */
  async keepsOrderTime(): Promise<boolean> {
    const [date, isNearest, { id }] = [this.date(), this.isNearestTime(), this.intervalPeriod()];
    await this.updateOrderTime();
    const moved = this.date();
    if (!date || !moved || !this.isAddressNeeded() || this.shopSettings.hide_mobile_app_delivery_time()) {
      return true;
    }
    return isNearest
      ? moved.getTime() - date.getTime() < NIGHT
      : isSameMinute(date, moved) && id === this.intervalPeriod().id;
  }

  /** Takes a choice over; false when the shop doesn't work then and the nearest time took its place. */
  async checkAndChangeOrderTime(choice: OrderTimeChoice & { date: Date }): Promise<boolean> {
    const isDelivery = this.isDelivery();
    const isDayOnly = this.org.edition.hasTypeByShowcase && this.shopSettings.delivery_type() === 'time';
    if (isDayOnly) {
      await this.applyTime(choice);
      this.isNearestTime.set(choice.isNearestTime);
      return true;
    }
    const wantsNearest = choice.isNearestTime || this.orderTime.getNearestTimeValue(choice.date, isDelivery);
    const isPossible = !wantsNearest && this.orderTime.checkDateOnCorrect(choice.date, isDelivery);
    await this.applyTime(
      isPossible ? { ...choice, isNearestTime: false } : { ...choice, date: null, isNearestTime: true },
    );
    return wantsNearest || isPossible;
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
        ? this.deliverySalePointOrderTime()
        : this.getDefaultOrderTime();
    }
    return this.orderSalePoint()?.order_time ?? null;
  }

  /** The shop's own hours, the same every day. */
  getDefaultOrderTime(): FullDeliveryTime {
    const hours = {
      delivery_time_from: this.shopSettings.delivery_time_from(),
      delivery_time_till: this.shopSettings.delivery_time_till(),
    };
    return Object.fromEntries(WEEKDAYS.map((day) => [day, hours]));
  }

  protected clearTime(): void {
    this.isNearestTime.set(true);
    this.dateHasChanged.set(false);
    this.minDate.set(null);
    this.maxDate.set(null);
    this.hoursOptions.set('');
    this.minutesOptions.set('');
  }

  private choice(): OrderTimeChoice {
    return {
      date: this.date(),
      isNearestTime: this.isNearestTime(),
      intervalPeriod: this.intervalPeriod(),
    };
  }

  private async applyTime(choice: OrderTimeChoice, shouldGetRemoteData = false): Promise<void> {
    const isNewest = this.beginUpdate();
    const request = { ...choice, isDelivery: this.isDelivery() };
    const data = await this.orderTime.updateOrderTime(request, shouldGetRemoteData);
    if (data && isNewest()) {
      this.setOrderTimeData(data);
    }
  }

  private setOrderTimeData(data: OrderTimeData): void {
    this.date.set(data.date);
    this.isNearestTime.set(data.isNearestTime);
    this.intervalPeriod.set(data.intervalPeriod);
    this.minDate.set(data.minDate);
    this.maxDate.set(data.maxDate);
    this.hoursOptions.set(data.hoursOptions);
    this.minutesOptions.set(data.minutesOptions);
    this.correctIntervalPeriods.set(data.intervalPeriods);
    this.dateHasChanged.set(true);
    // The time counts on this device all the same; the next change tells the backend again.
    this.tellBackend(data).catch((error: unknown) =>
      console.error('[CartStore] order time not saved', error),
    );
  }

  private tellBackend({ date, isNearestTime, intervalPeriod }: OrderTimeData): Promise<unknown> {
    const { start_period, end_period, id } = intervalPeriod;
    const isInterval = this.shopSettings.delivery_type() === 'interval';
    return this.statefull.set({
      is_nearest_delivery_time: isNearestTime,
      delivery_interval: isInterval ? { start_period, end_period, id, actual_day: date.getTime() } : null,
      delivery_date: isInterval ? null : date.toISOString().slice(0, 19),
    });
  }
}
