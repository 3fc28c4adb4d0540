/** How well the backend can be reached. */
export enum NetworkStatus {
  Ok = 'ok',
  Slow = 'slow',
  Error = 'error',
}
