/** What the server remembers. Everything here is plain JSON. */

export interface OrganizationState {
  sessions: Record<string, Session>;
  /** Confirmation codes that were sent and not yet used, by phone. */
  codes: Record<string, SentCode>;
  buyers: Record<string, Buyer>;
  /** Friends who were invited and have not come yet, by phone. */
  invited: string[];
  payments: Record<string, Payment>;
  /** Codes for the till, each bound to the buyer and the card it was made for. */
  tillCodes: Record<string, { phone: string; card_id: string | null; expired_at: string }>;
  /** The tracker's name for each device that it has met. */
  visitors?: Record<string, string>;
}

export interface Session {
  /** Phone of the signed-in buyer. */
  phone?: string;
  /** Order parameters of a guest; a buyer has his own. */
  values: Values;
}

export type Values = Record<string, unknown>;

export interface SentCode {
  code: string;
  sentAt: number;
}

export interface Buyer {
  id: string;
  phone: string;
  profile: Values;
  balance: { accumulated: number; action: number; present: number };
  transactions: BonusTransaction[];
  purchases: Purchase[];
  orders: Order[];
  stamps: Record<string, { sale_point_id: string; value: number }[]>;
  cards: BankCard[];
  addresses: Address[];
  messages: Message[];
  gifts: string[];
  reviews: Review[];
  bookings: Values[];
  referralCode: string;
  amountReferrals: number;
  /** Phone of the friend who waits for his thanks until the first purchase. */
  invitedBy?: string;
  usedPromoCodes: string[];
  isProfileRewarded?: boolean;
  /** Social tasks that have been rewarded. */
  rewardedPosts: string[];
  values: Values;
  table?: Table;
}

/** The table that a guest sits at. */
export interface Table {
  code: string;
  order_id?: string;
  /** When its order is paid, which may be a moment ahead: the waiter is on his way. */
  paidAt?: string;
}

export interface BonusTransaction {
  sum: number;
  at: string;
  expireAt?: string;
}

export interface PurchaseItem {
  product_id: string;
  name: string;
  unit_type: 'weight' | 'piece' | '';
  quantity: number;
  /** Price of one, additions included. */
  price: number;
  amount: number;
  feature_id?: string;
  modifiers?: unknown;
  kit?: unknown;
}

/** Something paid at the till or in the app. */
export interface Purchase {
  id: string;
  order_id?: string;
  date: string;
  code: string;
  /** Order type key, "" for a purchase made at the till. */
  type: string;
  sale_point_id: string;
  items: PurchaseItem[];
  delivery_cost: number;
  discount: number;
  write_off_bonus: number;
  write_on_bonus: number;
  payment_amount: number;
  completed: boolean;
}

/** An order placed in the app; its money side is the purchase of the same number. */
export interface Order {
  id: string;
  purchase_id: string;
  /** When the kitchen will have it ready; then the purchase is completed and earns its bonuses. */
  readyAt: string;
  delivery_date?: string;
  interval_period?: Values | null;
  address_id?: string;
  /** The order waits for this payment. */
  payment_id?: string;
  /** When the kitchen began; an order to be paid online waits for its payment. */
  acceptedAt?: string;
  /** What the order uses up once it is accepted. */
  uses?: { gifts: string[]; code?: string };
}

/** As the bank counts: 1 waits, 2 is paid, 4 was refused. */
export type PaymentStatus = 1 | 2 | 4;

export interface Payment {
  phone: string;
  amount: number;
  status: PaymentStatus;
  /** Keep the card after the payment. */
  bind: boolean;
  /** Only saves a card. */
  isRegistration?: boolean;
  /** The payer's own bank hasn't answered yet. */
  isWaiting?: boolean;
}

export interface BankCard {
  id: string;
  card_type: string;
  card_number: string;
  is_recurrent: boolean;
}

export interface Address {
  id: string;
  city: string;
  street: string;
  house: string;
  bld?: string;
  str?: string;
  apartment?: string;
  porch?: string;
  level?: string;
  door_phone?: string;
}

export interface Message {
  id: string;
  created_at: string;
  read: boolean;
  message: string;
  /** Set on what the buyer wrote himself. */
  rating?: number;
  images?: string;
  push_image_url?: string;
  push_button_title?: string;
  push_button_action_code?: string;
  push_button_action_params?: string;
}

export interface Review {
  date: string;
  sale_point_id: string;
  rating: number;
  message: string;
  images: string[];
}
