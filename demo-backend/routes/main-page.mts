/*
 * Puts together the start page: brand, countries, content blocks and, for a known buyer, the
 * loyalty card with balances and status. The status is a position in GROUPS, which cardOf turns
 * into a name and progressOf into the distance to the next one. Guests without a buyer record get
 * the same page without the card fields.
 */
import { guestOrBuyer, type Endpoints } from '../call.mts';
import { COUNTRIES } from '../data/countries.mts';
import type { Brand } from '../data/brands.mts';
import { mainBlocks } from '../data/main-blocks.mts';
import { completeOrders, groupOf, GROUPS, paidSum, totalBalance } from '../state/buyer.mts';
import type { Buyer } from '../state/types.mts';
import { isProfileFilled } from './profile.mts';

export const mainPage: Endpoints = {
  'main-page': (call) => {
    const buyer = guestOrBuyer(call);
    if (buyer) {
      // Must run before the blocks and the card are built, since both read the buyer that it may
      // change.
      completeOrders(call.state, buyer);
    }
    return {
      brand_name: call.brand.name,
      logo_raw: '/pictures/logo-light.svg',
      country_code: 'RU',
      countries: COUNTRIES,
      blocks: mainBlocks(call.brand, buyer),
      ...(buyer && cardOf(buyer, call.brand)),
    };
  },
};

function cardOf(buyer: Buyer, brand: Brand): object {
  const { balance, profile, phone } = buyer;
  return {
    name: profile.name ?? '',
    phone,
    group: groupName(GROUPS.indexOf(groupOf(buyer)), brand),
    card: {
      balance_total: totalBalance(buyer),
      balance_accumulated: balance.accumulated,
      balance_action: balance.action,
      balance_present: balance.present,
    },
    card_number: phone.slice(-8),
    payment_amount: paidSum(buyer),
    profile_filled: isProfileFilled(buyer),
    fill_profile_message: 'Расскажите о себе — подарим десерт на день рождения',
    is_agreed_receive_electronic_receipt: profile.is_agreed_receive_electronic_receipt ?? false,
    has_unread_messages: buyer.messages.some(({ read }) => !read),
    client_group_transition_leftover: progressOf(buyer, brand),
  };
}

function groupName(level: number, brand: Brand): string {
  // The brand's own name for the level wins over the common one; a level outside GROUPS gives an
  // empty string.
  return brand.groups?.[level] ?? GROUPS[level]?.name ?? '';
}

/** How far the next status is, and the road through all of them. */
function progressOf(buyer: Buyer, brand: Brand): object {
  const paid = paidSum(buyer);
  const level = GROUPS.indexOf(groupOf(buyer));
  // Undefined at the highest level, which empties transition_up and sets max_level_achieved.
  const next = GROUPS[level + 1];
  // The slice drops the lowest group, so index 0 describes the step from the first group to the
  // second, sent as 1 and 2. If the next group starts from 5000 and 3000 is paid, the leftover is
  // 2000.
  return {
    client_group_transitions_list: GROUPS.slice(1).map(({ from }, index) => ({
      order_from: index + 1,
      order_to: index + 2,
      buyer_group_from_name: groupName(index, brand),
      buyer_group_to_name: groupName(index + 1, brand),
      transition_condition_list: {
        'Сумма оплат за все время': [{ value_from: from.toFixed(2) }],
      },
    })),
    transition_up: next ? [leftover(next.from - paid)] : [],
    // A status stays for good, so nothing is missing to keep it.
    transition_down: level > 0 ? [leftover()] : [],
    max_level_achieved: !next,
  };
}

function leftover(sum?: number): object {
  // Without a sum there is no data key at all, which is how transition_down says that nothing is
  // missing.
  const data = sum && { '1': { leftovers: [{ leftover: sum }] } };
  return {
    leftover_data: {
      leftover: { days_till_transition_ability: 0, ...(data && { data }) },
    },
  };
}
