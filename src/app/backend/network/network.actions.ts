/**
 * Three NGXS actions without a payload; the static `type` text, different in each, tells the store
 * which handler to run.
 */
export class SetNetworkOk {
  static readonly type = '[Network] Set Network Status Ok';
}

export class SetNetworkSlow {
  static readonly type = '[Network] Set Network Status Slow';
}

export class SetNetworkError {
  static readonly type = '[Network] Set Network Status Error';
}
