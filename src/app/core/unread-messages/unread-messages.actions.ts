/**
 * Carries a new count to the state; NGXS finds the handler by `type`.
 */
export class SetNumOfUnreadMessages {
  static readonly type = '[UnreadMessages] Set NumOfUnreadMessages';
  constructor(readonly num: number) {}
}
