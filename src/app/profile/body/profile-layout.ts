import type { BuyerField } from '../../core/buyer/buyer-form';

/** What can stand on a tile; the stamps take a row of their own. */
export type ProfileCard = 'bonuses' | 'status' | 'stamps' | 'invite' | 'presents' | 'spendBonuses';

export type ProfileField = Exclude<BuyerField, 'referralCode'> | 'phone' | 'messages' | 'receipts';

/** How a brand arranges the profile, and the few rules that differ with it. */
export interface ProfileLayout {
  /** Sign of the button that opens and closes the tabs. */
  readonly editIcon: string;
  readonly hasTabIcons: boolean;
  /** Colours and proportions of tabs and tiles; the style sheets of both know it by this name. */
  readonly look: 'paper' | 'sunset' | 'sea';
  readonly cards: readonly ProfileCard[];
  readonly bonusTitle: string;
  readonly statusIcon: string;
  /** Whether the status shows the way to the next one. */
  readonly hasProgress: boolean;

  /** Rows of the form from the top down. */
  readonly fields: readonly ProfileField[];
  readonly phoneLabel: string;
  readonly hasCancelButton: boolean;
  /** Whether a birth date that can't be changed can't be chosen for the first time either. */
  readonly locksMissingBirthDate: boolean;
  /** Whether the next order goes under the name saved here. */
  readonly renamesOrders: boolean;

  /** Whether a group of cafés with ways to pay of its own decides which tabs there are. */
  readonly followsPaymentGroups: boolean;
}

export const DEFAULT_LAYOUT: ProfileLayout = {
  editIcon: 'app-icon-profile_settings',
  hasTabIcons: true,
  look: 'paper',
  cards: ['bonuses', 'status', 'stamps', 'invite', 'presents'],
  bonusTitle: 'бонусов',
  statusIcon: 'app-icon-raiting',
  hasProgress: true,
  fields: ['name', 'surname', 'phone', 'birthDate', 'email', 'gender', 'children', 'messages', 'receipts'],
  phoneLabel: 'Номер телефона',
  hasCancelButton: true,
  locksMissingBirthDate: true,
  renamesOrders: true,
  followsPaymentGroups: true,
};

export const TILLAVO_LAYOUT: ProfileLayout = {
  ...DEFAULT_LAYOUT,
  editIcon: 'app-icon-edit',
  look: 'sunset',
  cards: ['bonuses', 'status', 'stamps', 'invite'],
  bonusTitle: 'Rezove',
  statusIcon: 'app-icon-funds-6',
  fields: ['name', 'surname', 'phone', 'email', 'birthDate', 'gender', 'children', 'messages', 'receipts'],
  phoneLabel: 'Телефон',
  locksMissingBirthDate: false,
  renamesOrders: false,
  followsPaymentGroups: false,
};

export const OSTRAVEL_LAYOUT: ProfileLayout = {
  ...DEFAULT_LAYOUT,
  hasTabIcons: false,
  look: 'sea',
  cards: ['spendBonuses', 'status', 'invite', 'bonuses', 'stamps'],
  bonusTitle: 'Бонусов',
  hasProgress: false,
  phoneLabel: 'Телефон',
  hasCancelButton: false,
  locksMissingBirthDate: false,
  followsPaymentGroups: false,
};
