/*
 * Signs buyers in by phone number and SMS code, registers new ones and signs them out. A code is
 * kept per phone when it is asked for, checkCode compares it at login and registration, and enter
 * deletes it once either has succeeded. From then on the session carries the buyer's phone.
 */
import { buyerOf, phoneNumber, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { credit, newBuyer } from '../state/buyer.mts';
import type { Buyer } from '../state/types.mts';
import { profileFields } from './profile.mts';

/** Every SMS says the same here, but it has to be asked for and works once. */
const CODE = '111';
/**
 * One hour in milliseconds.
 */
const CODE_LIFETIME = 60 * 60 * 1000;
const WELCOME_BONUS = 200;

export const signIn: Endpoints = {
  'send-register-confirmation-code': ({ body, state }) => {
    // Asking again replaces the earlier entry and starts the hour anew.
    state.codes[phoneNumber(body.phone)] = { code: CODE, sentAt: Date.now() };
  },

  'auth-login': (call) => {
    const phone = checkCode(call);
    const buyer = call.state.buyers[phone];
    // The code stays good: the app goes on to the registration with it.
    if (!buyer) {
      throw new Refusal('Покупатель не найден');
    }
    enter(call, buyer);
  },

  'auth-register': (call) => {
    const { state, body } = call;
    const phone = checkCode(call);
    if (state.buyers[phone]) {
      throw new Refusal('Этот номер уже зарегистрирован');
    }
    // Comes before anything is stored, so after a wrong referral code the buyer can correct it and
    // register with the same SMS code.
    const inviter = inviterOf(call);
    const buyer = newBuyer(phone, profileFields(body));
    state.buyers[phone] = buyer;
    state.invited = state.invited.filter((invited) => invited !== phone);
    if (inviter) {
      inviter.amountReferrals++;
      buyer.invitedBy = inviter.phone;
    }
    credit(buyer, 'action', WELCOME_BONUS);
    enter(call, buyer);
    return { bonus_amount: WELCOME_BONUS };
  },

  logout: ({ session }) => {
    delete session.phone;
    session.values = {};
  },

  'clear-client-buyer': (call) => {
    const { phone } = buyerOf(call);
    delete call.state.buyers[phone];
    // Signs the buyer out of every session, so that none is left pointing at a deleted buyer.
    for (const session of Object.values(call.state.sessions)) {
      if (session.phone === phone) {
        delete session.phone;
      }
    }
  },
};

function checkCode({ body, state }: Call): string {
  const phone = phoneNumber(body.phone);
  const sent = state.codes[phone];
  // A phone for which no code was sent fails here too, with the same refusal.
  const isGood = sent && Date.now() - sent.sentAt < CODE_LIFETIME && sent.code === text(body.code);
  if (!isGood) {
    throw new Refusal('Неверный код подтверждения');
  }
  return phone;
}

/** Who sent the new buyer; a wrong code is worth telling before the form is gone. */
function inviterOf({ body, state }: Call): Buyer | undefined {
  const code = text(body.referral_code).toUpperCase();
  if (!code) {
    return undefined;
  }
  const inviter = Object.values(state.buyers).find(({ referralCode }) => referralCode === code);
  if (!inviter) {
    throw new Refusal('Промокод не найден. Проверьте его или оставьте поле пустым.');
  }
  return inviter;
}

function enter({ state, session }: Call, buyer: Buyer): void {
  delete state.codes[buyer.phone];
  session.phone = buyer.phone;
  // The buyer's own values win; what was chosen as a guest only fills the gaps.
  buyer.values = { ...session.values, ...buyer.values };
  session.values = {};
}
