/** The payment type chosen for one order type, by that type's code. */
export type ChosenPaymentType = Record<string, string>;

export class SetNewPaymentType {
  static readonly type = '[OrderParamsPayments] Set New Payment Type';
  constructor(readonly newPaymentType: ChosenPaymentType) {}
}
