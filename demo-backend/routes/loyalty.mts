/*
 * Issues codes for the till, lists bonus transactions, handles invitations and moves bonuses by
 * present or promo code. Handlers work directly on the buyers, codes and invitations kept in the
 * shared state, and change balances through spend and credit. Refusals are thrown before those two
 * are called, so a refused request moves no bonuses.
 */
import { randomInt } from 'node:crypto';
import { buyerOf, phoneNumber, Refusal, text, type Endpoints } from '../call.mts';
import { PROMO_CODES } from '../data/promo-codes.mts';
import { localTime, minutesFromNow } from '../dates.mts';
import { credit, spend, totalBalance } from '../state/buyer.mts';
import type { Buyer, OrganizationState } from '../state/types.mts';

const TILL_CODE_MINUTES = 15;
const [DIGITS, EAN13, QR] = [1, 2, 3];

export const loyalty: Endpoints = {
  'order-code-generate': (call) => {
    const { phone, cards } = buyerOf(call);
    // Null stands for no card: either card payment is off or no card id was sent. Only an id that
    // isn't among the buyer's cards is refused.
    const card_id = call.body.card_payment ? text(call.body.card_id) || null : null;
    if (card_id && !cards.some(({ id }) => id === card_id)) {
      throw new Refusal('Карта не найдена');
    }
    const code = newTillCode(call.state);
    const expired_at = minutesFromNow(TILL_CODE_MINUTES);
    call.state.tillCodes[code] = { phone, card_id, expired_at };
    // The same code goes out three times, once for each way of showing it, with one expiry for
    // all.
    return {
      list: [DIGITS, EAN13, QR].map((type) => ({
        type,
        order_code: code,
        expired_at,
      })),
    };
  },

  'send-buyer-order-code': (call) => void buyerOf(call),
  'card-activate': (call) => void buyerOf(call),

  'transaction-package-list': (call) => ({
    list: buyerOf(call).transactions.map(({ sum, at, expireAt }) => ({
      transactions_sum: String(sum),
      datetime_local: localTime(at),
      ...(expireAt && { expire_at: localTime(expireAt) }),
    })),
  }),

  'status-data': ({ brand }) =>
    // One brand has drawn its own page about statuses; the other relies on the app's.
    brand.edition === 'quorvik'
      ? {
          header_text: '<h3>Чем чаще вы с нами, тем больше бонусов</h3>',
          chain_image_url: '/pictures/status-chain.svg',
          additional_info_text: '<p>Статус считается по сумме покупок и остаётся с вами навсегда.</p>',
          header_custom_css: 'h3 { text-align: center; }',
          additional_info_custom_css: 'p { text-align: center; }',
        }
      : {
          header_text: '',
          chain_image_url: '',
          additional_info_text: '',
          header_custom_css: brand.statusCss ?? '',
          additional_info_custom_css: '',
        },

  'referral-info': (call) => {
    buyerOf(call);
    const phone = phoneNumber(call.body.phone);
    // Buyers are keyed by phone, so the number has to go through phoneNumber first to have the
    // same form as the keys.
    return {
      is_found: phone in call.state.buyers,
      is_waiting_for_install_app: call.state.invited.includes(phone),
    };
  },

  'referral-invite': (call) => {
    buyerOf(call);
    const phone = phoneNumber(call.body.phone);
    const { buyers, invited } = call.state;
    // Somebody who is already a buyer isn't invited, and the second check keeps a phone in the
    // list only once.
    if (!(phone in buyers) && !invited.includes(phone)) {
      invited.push(phone);
    }
  },

  'referral-code-invite': (call) => {
    const { referralCode, amountReferrals } = buyerOf(call);
    return { referral_code: referralCode, amount_referrals: amountReferrals };
  },

  'max-bonus-for-present': (call) => {
    const giver = buyerOf(call);
    return {
      max_bonus: maxPresent(giver),
      purchase_exists: hasPurchase(giver),
    };
  },

  'present-bonus': (call) => {
    const giver = buyerOf(call);
    const friend = call.state.buyers[phoneNumber(call.body.awarded_phone)];
    const sum = Number(call.body.bonus_amount);
    if (!friend) {
      throw new Refusal('Друга с таким номером пока нет с нами');
    }
    // Compares the objects themselves, which works as long as buyerOf returns the very object kept
    // in state.buyers.
    if (friend === giver) {
      throw new Refusal('Себе бонусы подарить нельзя');
    }
    if (!hasPurchase(giver)) {
      throw new Refusal('Дарить бонусы можно после первой покупки');
    }
    // Refuses zero, negative sums and NaN together, as NaN isn't greater than 0. NaN would also
    // slip past the limit below, because comparing with it is false.
    if (!(sum > 0)) {
      throw new Refusal('Сколько бонусов подарить?');
    }
    if (sum > maxPresent(giver)) {
      throw new Refusal(`Можно подарить не больше ${maxPresent(giver)}`);
    }
    spend(giver, sum);
    credit(friend, 'present', sum);
    return { bonus_write_off: sum };
  },

  'activate-promocode': (call) => {
    const buyer = buyerOf(call);
    const code = text(call.body.code).toUpperCase();
    if (!code) {
      throw new Refusal('Введите промокод');
    }
    const sum = PROMO_CODES.get(code);
    if (!sum) {
      throw new Refusal('Такого промокода нет');
    }
    // Codes were put in upper case above, so the same code typed in another case is still
    // recognised as used.
    if (buyer.usedPromoCodes.includes(code)) {
      throw new Refusal('Этот промокод уже использован');
    }
    buyer.usedPromoCodes.push(code);
    credit(buyer, 'action', sum);
  },
};

function hasPurchase({ purchases }: Buyer): boolean {
  // An order that is placed but not completed doesn't open presents yet.
  return purchases.some(({ completed }) => completed);
}

function maxPresent(giver: Buyer): number {
  return totalBalance(giver);
}

/** A new EAN-13 number; the ones that ran out are forgotten on the way. */
function newTillCode({ tillCodes }: OrganizationState): string {
  const now = new Date().toISOString();
  for (const [code, { expired_at }] of Object.entries(tillCodes)) {
    // Comparing strings works here because ISO times in UTC sort in the order of time; expired_at
    // has to keep that format.
    if (expired_at < now) {
      delete tillCodes[code];
    }
  }
  // Ten random digits, padded with zeros, after the prefix make the twelve that precede the check
  // digit.
  const digits = `29${String(randomInt(10 ** 10)).padStart(10, '0')}`;
  // Weights alternate 1 and 3 from the left, and the check digit brings the sum to a multiple of
  // 10. For 290000000001 the sum is 2 + 27 + 3 = 32, so the digit is 8. The outer remainder turns
  // 10 into 0 when the sum already ends in 0.
  const sum = [...digits].reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}
