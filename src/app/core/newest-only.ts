/**
 * For searches and calculations that overlap: each call begins a run and returns a function
 * that tells whether that run is still the newest, so that late answers can be dropped.
 */
export function newestOnly(): () => () => boolean {
  let newest = 0;
  return () => {
    const run = ++newest;
    return () => run === newest;
  };
}
