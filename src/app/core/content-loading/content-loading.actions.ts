/**
 * Two actions without payload that switch ContentLoadingState's flag on and off.
 */
export class SetContentIsLoading {
  static readonly type = '[Content Loading] Set IsLoading Status true';
}

export class SetContentIsLoaded {
  static readonly type = '[Content Loading] Set IsLoading Status false';
}
