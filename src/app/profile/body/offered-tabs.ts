/*
 * Decides whether the profile offers the tabs for addresses and cards. If the layout follows
 * payment groups and there are some to follow, they alone settle the answer; otherwise the
 * shop-wide settings do.
 */
import type { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

const ORDER_TYPES = ['delivery', 'takeaway', 'preorder', 'in_institution'] as const;

type Settings = Pick<
  ShopSettingsStore,
  'is_individual_delivery_payment' | 'delivery_payment_groups' | 'is_delivery_enabled' | 'payment_types'
>;

/** Whether anything is delivered anywhere. */
export function canShowAddresses(settings: Settings, followsGroups: boolean): boolean {
  const groups = followsGroups ? groupsOf(settings) : [];
  return groups.length ? groups.some(({ delivery }) => delivery === true) : settings.is_delivery_enabled();
}

/** Whether an order can be paid by card in the app. */
export function canShowCards(settings: Settings, followsGroups: boolean): boolean {
  // A group counts only if it offers an order type and allows `card_online` for that same type:
  // takeaway offered with cards allowed only for delivery gives no tab.
  const groups = followsGroups ? groupsOf(settings) : [];
  return groups.length
    ? groups.some((group) =>
        ORDER_TYPES.some((type) => group[type] && group.condition?.[type]?.card_online === true),
      )
    : '200' in settings.payment_types();
}

function groupsOf(settings: Settings) {
  // Empty while individual payment is off, which sends both callers to the shop-wide settings even
  // if groups exist.
  return settings.is_individual_delivery_payment() ? settings.delivery_payment_groups() : [];
}
