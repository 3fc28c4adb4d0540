/** How far the start has got; the numbers tell the order. */
export enum LoadingStatus {
  NotReady,
  ReadyToLoad,
  Loading,
  ReadyToDisplay,
  LoadingError,
}
