import type { ApiResponse } from './api-response';
import type { Id } from './id';

export interface OrderCodeRequest {
  /** Whether the code pays with a saved bank card. */
  card_payment: boolean;
  card_id?: Id;
}

export interface OrderCode {
  /** 1 digits, 2 EAN-13, 3 QR; without it as the app settings say. */
  type?: number;
  order_code: string;
  /** Date and time after which the till refuses the code. */
  expired_at: string;
}

/** Either one code, whose form the app settings choose, or a list of codes with forms of their own. */
export interface GeneratedOrderCode extends ApiResponse {
  order_code?: string;
  list?: OrderCode[];
}

export interface BonusTransaction {
  /** Amount with its sign: "-50", "120". */
  transactions_sum: string;
  datetime_local: string;
  expire_at?: string | null;
}

/** Texts and picture of the status page. */
export interface StatusData extends ApiResponse {
  header_text?: string;
  additional_info_text?: string;
  chain_image_url?: string;
  header_custom_css?: string;
  additional_info_custom_css?: string;
}

/** The chain of bonus groups and what the buyer lacks for the next one. */
export interface GroupTransitions {
  client_group_transitions_list?: GroupTransition[];
  transition_up?: TransitionLeftover[];
  transition_down?: TransitionLeftover[];
  max_level_achieved?: boolean;
}

export interface GroupTransition {
  order_from: number;
  order_to: number;
  buyer_group_from_name: string;
  buyer_group_to_name: string;
  transition_condition_list: Record<string, { value_from: string | number }[]>;
}

export interface TransitionLeftover {
  leftover_data: {
    leftover: {
      days_till_transition_ability?: number;
      /** Key: number of the condition. */
      data?: Record<string, { leftovers: { leftover: string | number }[] }>;
    };
  };
}

export interface ReferralInfo extends ApiResponse {
  /** Whether the number belongs to a customer. */
  is_found?: boolean;
  /** Whether the number was invited but has not installed the app. */
  is_waiting_for_install_app?: boolean;
}

export interface ReferralCode extends ApiResponse {
  referral_code: string;
  amount_referrals: number;
}

export interface MaxBonusForPresent extends ApiResponse {
  max_bonus: number;
  /** Whether the giver has bought anything yet. */
  purchase_exists?: boolean;
}

export interface PresentBonusAnswer extends ApiResponse {
  bonus_write_off?: number;
}
