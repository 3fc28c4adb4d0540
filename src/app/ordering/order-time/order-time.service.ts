import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { DeliveryIntervalsAnswer } from '../../backend/types/order';
import type { IntervalPeriod } from '../../backend/types/shop-settings';
import { toDate } from '../../core/dates';
import { OrgService } from '../../core/org/org.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { spanOn } from '../work-schedule';
import {
  computeOrderTime,
  isNearestTime,
  isOrderable,
  type OrderTimeChoice,
  type OrderTimeData,
  type OrderTimeRules,
} from './order-time';
import { addMinutes, minutesOf } from './working-hours';

export interface OrderTimeRequest extends OrderTimeChoice {
  /** Deliveries take longer than orders that the buyer collects. */
  isDelivery: boolean;
}

/** Finds the possible order time closest to what the buyer wants, by the shop's settings and the clock. */
@Injectable({ providedIn: 'root' })
export class OrderTimeService {
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly api = inject(ApiService);
  private readonly org = inject(OrgService);

  /** One edition has its periods from the backend. */
  private remotePeriods: IntervalPeriod[] = [];

  /** Nothing while the shop has no working hours. The backend's periods are asked for anew on demand. */
  async updateOrderTime(
    { isDelivery, ...choice }: OrderTimeRequest,
    shouldGetRemoteData = false,
  ): Promise<OrderTimeData | undefined> {
    if (shouldGetRemoteData) {
      await this.loadPeriods();
    }
    const rules = this.rules(isDelivery);
    return rules && computeOrderTime(choice, rules, new Date());
  }

  /** Whether the backend has the periods and was asked for them. */
  async loadPeriods(): Promise<boolean> {
    const isAsked = !!this.org.edition.hasDailyPeriods && this.shopSettings.hasDeliveryTime();
    if (isAsked) {
      this.remotePeriods = datedPeriods(await this.api.deliveryInterval());
    }
    return isAsked;
  }

  checkDateOnCorrect(date: Date, isDelivery: boolean): boolean {
    const rules = this.rules(isDelivery);
    return !!rules && isOrderable(date, rules, new Date());
  }

  getNearestTimeValue(date: Date, isDelivery: boolean): boolean {
    const rules = this.rules(isDelivery);
    return !!rules && isNearestTime(date, rules, new Date());
  }

  /** Whether that is later than an order made now would be ready in an open shop. */
  isFarOff(date: Date, isDelivery: boolean): boolean {
    const rules = this.rules(isDelivery);
    return !!rules && date > addMinutes(new Date(), rules.wait + rules.step);
  }

  private rules(isDelivery: boolean): OrderTimeRules | undefined {
    const settings = this.shopSettings;
    const schedule = settings.fullDeliveryTime();
    if (!schedule) {
      return undefined;
    }
    const isInterval = settings.delivery_type() === 'interval';
    const waitingTime = isDelivery
      ? settings.delivery_time_min_minutes()
      : settings.creating_order_time_minutes();
    const wait = isInterval ? 0 : waitingTime;
    return {
      schedule,
      isInterval,
      wait,
      step: isInterval ? 0 : settings.delivery_time_step_minutes(),
      afterOpening: isInterval ? 0 : settings.min_order_time_from_outlet_work() + wait,
      beforeClosing: isInterval ? 0 : settings.time_during_close_outlet(),
      days: settings.delivery_add_days(),
      periods: settings.interval_periods(),
      datedPeriods: this.org.edition.hasDailyPeriods
        ? // They may be those of yesterday, while the backend is silent.
          this.remotePeriods.filter((period) => toDate(period.end_period) > new Date())
        : undefined,
      laterWeekdays:
        isInterval && this.org.edition.hasTypeByShowcase
          ? ShopSettingsStore.interval_settings.interval_days
          : undefined,
    };
  }
}

function datedPeriods({ intervals = {} }: DeliveryIntervalsAnswer): IntervalPeriod[] {
  return Object.entries(intervals).flatMap(([day, periods]) =>
    periods.map(({ id, start, end }) => {
      const { from, till } = spanOn(toDate(day), minutesOf(start), minutesOf(end));
      return { id, start_period: from.getTime(), end_period: till.getTime() };
    }),
  );
}
