/** 1 digits, 2 EAN-13, 3 QR; also as text. */
export type CodeType = number | string | null;

/** What the sheets with the code for the till are opened with. */
export interface OrderCodeParams {
  /** Whether codes that pay with a saved bank card are offered. */
  cardPaymentEnabled?: boolean;
  commonCodeEnabled?: boolean;
  /** Whether to show the code that pays, in place of the one that only tells who the buyer is. */
  cardPaymentSelected?: boolean;
  codeTypeCommon?: CodeType;
  codeTypePayment?: CodeType;
}
