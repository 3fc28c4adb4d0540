import type { ListAnswer } from '../types/api-response';
import type { BonusAnswer, BuyerInfo } from '../types/buyer';
import type {
  BonusTransaction,
  GeneratedOrderCode,
  MaxBonusForPresent,
  OrderCode,
  PresentBonusAnswer,
  ReferralCode,
  StatusData,
} from '../types/loyalty';
import { amount, date, list, maybe, or, record, text } from './shapes';

export const buyer = record<BuyerInfo>({
  phone: or(text, ''),
  name: or(text, ''),
  surname: or(text, ''),
  email: maybe(text),
  birth_date: or(date, ''),
  balance_total: or(amount, 0),
  child1_name: maybe(text),
  child2_name: maybe(text),
  child3_name: maybe(text),
  child4_name: maybe(text),
  child1_birth_date: maybe(date),
  child2_birth_date: maybe(date),
  child3_birth_date: maybe(date),
  child4_birth_date: maybe(date),
});

export const bonus = record<BonusAnswer>({ bonus_amount: maybe(amount) });

export const orderCode = record<GeneratedOrderCode>({
  order_code: maybe(text),
  list: maybe(list(record<OrderCode>({ type: amount, order_code: text, expired_at: or(text, '') }))),
});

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

export const maxPresent = record<MaxBonusForPresent>({ max_bonus: or(amount, 0) });

export const presentedBonus = record<PresentBonusAnswer>({ bonus_write_off: maybe(amount) });
