/*
 * Shows a buyer's profile, changes it and pays a bonus once it is filled. An update picks the
 * known fields out of the request, checks the birth date and only then writes, so a refused update
 * changes nothing. Registration uses profileFields too, to give a new buyer the first values.
 */
import { buyerOf, Refusal, text, type Endpoints } from '../call.mts';
import { credit, totalBalance } from '../state/buyer.mts';
import type { Buyer, Values } from '../state/types.mts';

/**
 * Twelve keys, from child1_name to child4_gender.
 */
const CHILD_FIELDS = [1, 2, 3, 4].flatMap((child) =>
  ['name', 'birth_date', 'gender'].map((field) => `child${child}_${field}`),
);
const TEXT_FIELDS = ['name', 'surname', 'middle_name', 'email', 'gender', 'birth_date'];
const SWITCHES = ['is_refused_receive_messages', 'is_agreed_receive_electronic_receipt'];

/** Thanks for telling everything about oneself, once. */
const PROFILE_BONUS = 50;

export const profile: Endpoints = {
  'buyer-info': (call) => buyerInfo(buyerOf(call)),

  'buyer-update': (call) => {
    const buyer = buyerOf(call);
    const changes = profileFields(call.body);
    // Sending the saved date again is fine, but once a date is set, another one or an empty one is
    // refused.
    const isNewDate = 'birth_date' in changes && changes.birth_date !== buyer.profile.birth_date;
    if (isNewDate && buyer.profile.birth_date) {
      throw new Refusal('Дату рождения уже не изменить');
    }
    // Has to be read before the changes are written, or the step from unfilled to filled couldn't
    // be seen.
    const wasFilled = isProfileFilled(buyer);
    Object.assign(buyer.profile, changes);
    if (wasFilled || !isProfileFilled(buyer) || buyer.isProfileRewarded) {
      return {};
    }
    // Without this mark a buyer could clear the email, fill it in again and be paid twice.
    buyer.isProfileRewarded = true;
    credit(buyer, 'action', PROFILE_BONUS);
    return { bonus_amount: PROFILE_BONUS };
  },
};

/** The fields of a profile that a request carries; what it doesn't name stays as it is. */
export function profileFields(body: Values): Values {
  const fields: Values = {};
  for (const key of [...TEXT_FIELDS, ...CHILD_FIELDS]) {
    if (key in body) {
      // A key sent empty clears the field with null.
      fields[key] = text(body[key]).slice(0, 100) || null;
    }
  }
  for (const key of SWITCHES) {
    // Only real booleans count; a string such as 'true' is ignored.
    if (typeof body[key] === 'boolean') {
      fields[key] = body[key];
    }
  }
  return fields;
}

export function isProfileFilled({ profile }: Buyer): boolean {
  return Boolean(profile.name && profile.birth_date && profile.email);
}

function buyerInfo(buyer: Buyer): object {
  // Consents, too, are open until the buyer has given or refused them.
  const blank = Object.fromEntries([...TEXT_FIELDS, ...CHILD_FIELDS, ...SWITCHES].map((key) => [key, null]));
  return {
    ...blank,
    ...buyer.profile,
    id: buyer.id,
    phone: buyer.phone,
    balance_total: totalBalance(buyer),
    can_change_birth_date: !buyer.profile.birth_date,
  };
}
