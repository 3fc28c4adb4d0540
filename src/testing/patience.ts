/** For waits in tests of the real toolkit, which takes its time on a busy machine. */
export const PATIENCE = { timeout: 4000, interval: 5 };
