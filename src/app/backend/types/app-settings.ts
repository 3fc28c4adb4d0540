import type { Given } from './given';

type FormField = 'name' | 'surname' | 'birth_date' | 'email' | 'gender' | 'referral' | 'children';

/** Which fields the registration and profile forms show, and which of them must be filled. */
type FormSettings = Record<`form_${FormField}_${'enabled' | 'required'}`, boolean> & {
  form_electronic_receipt_enabled: boolean;
};

/** The organization's settings of the app, under the backend's names. */
export interface AppSettings extends FormSettings {
  /** The record as last received. */
  data: object;
  /** Invitation to share; each "{{code}}" stands for the referral code. */
  sms_invite_text: string;
  /** Form of the loyalty code at the till: 1 digits, 2 EAN-13, 3 QR code. */
  common_code_type: number;
  /** The same for paying with a saved card. */
  card_payment_code_type: number;
  show_is_refused_receive_messages: boolean;
  show_referral_code: boolean;
  /** Whether a new buyer fills the registration form after the confirmation code. */
  show_registration_profile: boolean;
  /** 1 blocks, 2 catalog, 3 map. */
  main_page_type: number;
  /** Shop categories: 1 retail, 2 slider, 3 list. */
  menu_type: number;
  /** Product lists: 1 column, 2 row. */
  menu_view: number;
  google_play_id: string;
  apple_store_id: string;
  is_feedback_text_enable: boolean;
  /** Seconds for which a stored answer counts as fresh. */
  cache_ttl: number;
  /** 2 on a map, 3 on a map with the brands' areas, else by the plain form. */
  add_address_type: number;
  /** 100 one showcase, 200 several. */
  product_showcases_type: number | null;
  /** 2 shows pictures whole, anything else crops them. */
  image_display_type_catalog: number;
  image_display_type_product_card: number;
  /** Lowest major version that the backend still accepts. */
  major_app_version: number | null;
}

/** What the backend sends; two settings come under names of their own. */
export type AppSettingsAnswer = Given<
  AppSettings & { app_store_id: string; form_children_default_display: boolean }
>;
