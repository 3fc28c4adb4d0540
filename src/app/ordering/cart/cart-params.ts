import type { Id } from '../../backend/types/id';
import type { SalePoint } from '../../backend/types/place';
import type { IntervalPeriod, PaymentTypeKey } from '../../backend/types/shop-settings';
import type { WorkSchedule } from '../../backend/types/work-schedule';
import type { OrderParamsUserInfoModel } from '../contact/order-params-user-info.state';
import type { CartRemoteState } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';

/** What the device remembers of the order besides its products. */
export interface CartParams extends OrderParamsUserInfoModel {
  orderType: OrderType | null;
  orderSalePoint: SalePoint | null;
  deliveryAddressId: Id | null;
  deliverySalePointId: Id | null;
  deliverySalePointOrderTime: WorkSchedule | string | null;
  ownDeliveryType: string;
  brandId: Id | null;
  cityId: Id | null;
  /** The chosen day and time; none for the nearest time. */
  date: Date | string | null;
  intervalPeriod: Partial<IntervalPeriod>;
  comment: string;
  changeFrom: number | string;
  writeOffBonus: number;
  promocode: string;
  paymentType: PaymentTypeKey | '';
  paymentTypeChanged: boolean;
  acquiringCardId: Id | null;
  acquiringCardChanged: boolean;
}

/** The backend's part of what the device knows. */
export function remotePlace(params: Partial<CartParams>): Partial<CartRemoteState> {
  const { orderType, orderSalePoint, deliveryAddressId, brandId, cityId, date } = params;
  return {
    type: OrderType.orderTypePairs.find(([, code]) => code === orderType?.code)?.[0] ?? null,
    takeaway_physical_sale_point_id: orderSalePoint?.id ?? null,
    address_id: deliveryAddressId ?? null,
    brand_id: brandId ?? null,
    city_id: cityId ?? null,
    is_nearest_delivery_time: !date,
  };
}

/**
 * Goods are of one brand and one city, for one time: another phone doesn't change those of a full cart. It may
 * change the way and the place, but one that was merely opened there forgets neither.
 */
export function asForFullCart(
  remote: Partial<CartRemoteState>,
  own: Partial<CartRemoteState>,
): Partial<CartRemoteState> {
  return {
    ...own,
    type: remote.type ?? own.type,
    address_id: remote.address_id ?? own.address_id,
    takeaway_physical_sale_point_id:
      remote.takeaway_physical_sale_point_id ?? own.takeaway_physical_sale_point_id,
    city_id: own.city_id ?? remote.city_id,
  };
}
