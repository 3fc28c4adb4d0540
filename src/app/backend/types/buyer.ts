import type { ApiResponse } from './api-response';
import type { Id } from './id';

export type Gender = 'male' | 'female';

type ChildNumber = 1 | 2 | 3 | 4;

/** Up to four children, each under three fields of its own. */
export type ChildrenFields = Partial<
  Record<`child${ChildNumber}_name` | `child${ChildNumber}_birth_date`, string | null> &
    Record<`child${ChildNumber}_gender`, Gender | null>
>;

export interface BuyerInfo extends ApiResponse, ChildrenFields {
  /** The answer as it came: what the buyer doesn't change goes back like this. */
  received: object;
  id: Id;
  /** Digits with the calling code. */
  phone: string;
  name: string;
  surname: string;
  middle_name?: string;
  email?: string;
  gender: Gender | null;
  /** YYYY-MM-DD; what can't be read as a day stands here and in the children's as it came. */
  birth_date: string;
  can_change_birth_date: boolean;
  is_refused_receive_messages: boolean;
  is_agreed_receive_electronic_receipt: boolean;
  balance_total: number;
}

/** What a new buyer sends; `phone` and `code` alone when there is no form to fill. */
export interface RegistrationRequest {
  phone: string;
  code: string;
  name?: string;
  surname?: string;
  gender?: Gender | null;
  email?: string;
  birthDate?: string;
  referralCode?: string | null;
  isElectronicReceipt?: boolean;
  firstChildBirthDate?: string | null;
  firstChildName?: string | null;
  firstChildGender?: Gender | null;
  secondChildBirthDate?: string | null;
  secondChildName?: string | null;
  secondChildGender?: Gender | null;
  thirdChildBirthDate?: string | null;
  thirdChildName?: string | null;
  thirdChildGender?: Gender | null;
  fourthChildBirthDate?: string | null;
  fourthChildName?: string | null;
  fourthChildGender?: Gender | null;
}

export interface BuyerUpdatePayload extends ChildrenFields {
  name: string;
  surname: string;
  gender: Gender | null;
  email?: string;
  /** YYYY-MM-DD, or empty. */
  birth_date: string;
  is_refused_receive_messages: boolean;
  is_agreed_receive_electronic_receipt: boolean;
}

/** Answers a registration or a filled profile. */
export interface BonusAnswer extends ApiResponse {
  /** Bonuses credited for it. */
  bonus_amount?: number;
}
