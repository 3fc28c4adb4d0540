/**
 * A part of the start, run where `inject` works. The next one waits for it, and comes also when it
 * has failed: the app can do without each of them.
 */
export type StartStep = () => unknown;
