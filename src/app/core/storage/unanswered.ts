import { isRefused } from '../../backend/types/api-response';
import type { SETTINGS_KEYS } from './storage-keys';
import { writtenDown } from './written-down';

/** Requests that the backend may have carried out although nobody heard of it. */
export interface Unanswered {
  /** By the names that they were sent under. */
  names(): string[];
  /** Only the backend's own yes or no lets a name be forgotten, not a lost connection or a restart. */
  send<R>(name: string, request: () => Promise<R>): Promise<R>;
  /** The guest has decided what became of them. */
  strike(): void;
}

/** For a field of a service whose requests must not go out twice by mistake. */
export function unanswered(key: (typeof SETTINGS_KEYS)[number]): Unanswered {
  const record = writtenDown<string[]>(key);
  const names = () => record.read() ?? [];
  const others = (name: string) => names().filter((other) => other !== name);
  const forget = (name: string) => void record.write(others(name));
  return {
    names,
    async send(name, request) {
      await record.write([...others(name), name]);
      try {
        const answer = await request();
        forget(name);
        return answer;
      } catch (error) {
        if (isRefused(error)) {
          forget(name);
        }
        throw error;
      }
    },
    strike: () => record.strike(),
  };
}
