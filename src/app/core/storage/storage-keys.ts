/** Settings that `SettingsService` holds in memory; stored behind the organization's prefix. */
export const SETTINGS_KEYS = [
  'cart',
  'unfinishedOrder',
  'givenUpOrders',
  'untoldOrder',
  'unansweredGifts',
  'unansweredBookings',
  'oldBalances',
  'closedDesk',
  'last_order_payment_type',
  'token',
  'buyerPhone',
  'isClientBuyerLogin',
  'isFirstEnter',
  'lastDeliveryAddresses',
  'lastSalePoints',
] as const;

/** The settings that belong to the buyer and leave with him. */
export const BUYER_SETTINGS = [
  'buyerPhone',
  'cart',
  'unfinishedOrder',
  'givenUpOrders',
  'untoldOrder',
  'unansweredGifts',
  'unansweredBookings',
  'oldBalances',
  'closedDesk',
  'lastDeliveryAddresses',
  'lastSalePoints',
] as const satisfies (typeof SETTINGS_KEYS)[number][];

/** What he may still have to pay for, or be about to do twice: it waits for him when the backend ends his session. */
export const WAITING_SETTINGS: readonly string[] = [
  'buyerPhone',
  'unfinishedOrder',
  'givenUpOrders',
  'unansweredGifts',
  'unansweredBookings',
] satisfies (typeof BUYER_SETTINGS)[number][];

export const isBuyersSetting = (name: string): boolean =>
  (BUYER_SETTINGS as readonly string[]).includes(name);

/** All stored answers may be the buyer's but those of "app-start". */
export const isBuyersAnswer = (name: string): boolean =>
  !(SETTINGS_KEYS as readonly string[]).includes(name) && !name.startsWith('app-start');

/** Keys stored as they are, without a prefix. */
export const STORAGE_KEYS = {
  appState: 'AppState',
  orderState: 'OrderState',
  offlineCodes: 'codeTemplateHtml',
  country: 'country',
  authRestriction: 'authRestriction',
  cityId: 'cityId',
  dayOfMonth: 'dayOfMonth',
  receiptDayCount: 'countingDaysReceipt',
  /** Before the time at which a pop-up's form was sent. */
  sentForm: 'sentForm_',
} as const;

/** Tells a stored answer, which the backend can give again: its key ends in the request, a record. */
export const isAnswerKey = (key: string): boolean => key.includes('_{');

/** The next start begins with these answers, be it weeks later. */
export const isShownAtStart = (key: string): boolean => /(^|_)(app-start|main-menu|main-page)_\{/.test(key);

/** Stands before the start parameters that are remembered from the last start address. */
export const START_PARAMETER_PREFIX = 'mobile_norr_';
