import { sameId, type Id } from '../../backend/types/id';
import type {
  DeliveryPaymentGroup,
  OrderTypeValue,
  PaymentTypeKey,
  ShopSettings,
} from '../../backend/types/shop-settings';
import { OrderType } from '../shop-settings/order-type';

export const CASH: PaymentTypeKey = '100';
export const CARD_ONLINE: PaymentTypeKey = '200';
export const CARD_TO_COURIER: PaymentTypeKey = '300';

/** Names of the payment types on offer. */
export type OfferedPayments = Partial<Record<PaymentTypeKey, string>>;

const GROUPED: readonly OrderTypeValue[] = ['delivery', 'takeaway', 'preorder'];

/** The order types that some group of sale points allows. */
export function orderTypesOfGroups(
  groups: readonly DeliveryPaymentGroup[],
  isAtTable: boolean,
  titleOf: (type: OrderTypeValue) => string,
): OrderType[] {
  if (isAtTable && groups.some((group) => group.in_institution)) {
    return [new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении')];
  }
  const offered = GROUPED.filter((type) => groups.some((group) => group[type as 'delivery']));
  return offered.length
    ? offered.map((type) => new OrderType(OrderType.getCodeByValue(type), titleOf(type)))
    : [new OrderType(OrderType.TYPE_MENU, 'Меню')];
}

/**
 * The payment types that the sale point's group accepts for an order type. Where it isn't known, or says nothing,
 * any group that allows the order type has a say.
 */
export function paymentsOfGroups(
  groups: readonly DeliveryPaymentGroup[],
  salePointId: Id | null,
  { value }: OrderType,
): PaymentTypeKey[] {
  if (!value) {
    return [];
  }
  const acceptedBy = (some: readonly DeliveryPaymentGroup[]) => {
    const conditions = some.map(({ condition }) => condition?.[value]);
    return [
      ...(conditions.some((accepted) => accepted?.cash) ? [CASH] : []),
      ...(conditions.some((accepted) => accepted?.card_online) ? [CARD_ONLINE] : []),
      ...(conditions.some((accepted) => accepted?.card_offline) ? [CARD_TO_COURIER] : []),
    ];
  };
  const own = groups.find(({ sale_point_ids }) =>
    Object.values(sale_point_ids ?? {}).some((id) => sameId(id, salePointId)),
  );
  const accepted = acceptedBy(own ? [own] : []);
  return accepted.length ? accepted : acceptedBy(groups.filter((group) => group[value as 'delivery']));
}

/** A payment type without a name for this order type isn't on offer. */
export function withNames(
  keys: readonly PaymentTypeKey[],
  type: OrderType,
  tree: ShopSettings['order_and_payment_types_tree'],
): OfferedPayments {
  const names = tree?.[type.code]?.payment_types_data;
  return Object.fromEntries(keys.filter((key) => names?.[key]?.name).map((key) => [key, names![key]!.name]));
}
