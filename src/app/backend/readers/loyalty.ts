/*
 * Describes the answers about the buyer and the bonus programme: profile, balance, codes,
 * transactions and referrals. The profile is the only one read in two steps, first keeping the
 * answer as it was received and then filling in its gaps. The other exports are plain records,
 * each a whole answer for one or more endpoints. Amounts without a default stay absent, so that
 * "not told" differs from 0.
 */
import * as v from 'valibot';
import { writtenDay } from '../../core/dates';
import type { ListAnswer } from '../types/api-response';
import type { BonusAnswer, BuyerInfo } from '../types/buyer';
import type {
  BonusTransaction,
  GeneratedOrderCode,
  MaxBonusForPresent,
  OrderCode,
  PresentBonusAnswer,
  ReferralCode,
  ReferralInfo,
  StatusData,
} from '../types/loyalty';
import { amount, date, each, filled, flag, list, maybe, or, record, type Shape, text } from './shapes';

/** Also what is no date: the profile sends it back as it came. */
const birthday: Shape<string> = v.pipe(
  text,
  v.transform((written) => writtenDay(written) ?? written),
);

/** A stored answer has it already. */
const withReceived = v.pipe(
  record<object>({}),
  v.transform((given): unknown => ({ received: given, ...given })),
);

/**
 * The buyer's own texts default to an empty one, but the children's names and birthdays to null,
 * so code that compares them must expect both kinds of nothing. A missing permission to change the
 * birth date means no.
 */
const buyerFields = record<BuyerInfo>({
  phone: or(text, ''),
  name: or(text, ''),
  surname: or(text, ''),
  email: maybe(text),
  birth_date: or(birthday, ''),
  ...each(
    or(flag, false),
    'can_change_birth_date',
    'is_refused_receive_messages',
    'is_agreed_receive_electronic_receipt',
  ),
  balance_total: or(amount, 0),
  ...each(or(text, null), 'child1_name', 'child2_name', 'child3_name', 'child4_name'),
  ...each(
    or(birthday, null),
    'child1_birth_date',
    'child2_birth_date',
    'child3_birth_date',
    'child4_birth_date',
  ),
});

/**
 * The order matters: `received` has to be taken before the defaults are filled in. With no `name`
 * in the answer, the field becomes an empty text while `received` still shows that nothing came.
 * Read again from storage, the earlier `received` wins over the new one because it is spread last.
 */
export const buyer: Shape<BuyerInfo> = v.pipe(withReceived, buyerFields);

export const bonus = record<BonusAnswer>({ bonus_amount: maybe(amount) });

/**
 * An entry of the list is of no use without its code; type and expiry may be missing.
 */
export const orderCode = record<GeneratedOrderCode>({
  order_code: maybe(text),
  list: filled(record<OrderCode>({ type: maybe(amount), order_code: text, expired_at: or(text, '') })),
});

/**
 * The sum is a text and not a number, so it has to be converted before any arithmetic.
 */
export const transactions = record<ListAnswer<BonusTransaction>>({
  list: list(
    record<BonusTransaction>({
      transactions_sum: text,
      datetime_local: or(date, ''),
      expire_at: maybe(date),
    }),
  ),
});

export const status = record<StatusData>({
  header_text: maybe(text),
  additional_info_text: maybe(text),
  chain_image_url: maybe(text),
  header_custom_css: maybe(text),
  additional_info_custom_css: maybe(text),
});

export const referralCode = record<ReferralCode>({
  referral_code: or(text, ''),
  amount_referrals: or(amount, 0),
});

export const referralInfo = record<ReferralInfo>({
  is_found: maybe(flag),
  is_waiting_for_install_app: maybe(flag),
});

/**
 * Without a maximum nothing can be given away: the default is 0.
 */
export const maxPresent = record<MaxBonusForPresent>({
  max_bonus: or(amount, 0),
  purchase_exists: maybe(flag),
});

export const presentedBonus = record<PresentBonusAnswer>({ bonus_write_off: maybe(amount) });
