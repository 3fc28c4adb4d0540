import type { PushMessage } from '../../backend/types/content';
import { parseBackendDate } from '../../core/dates';
import { GroupByPipe } from '../../core/pipes/group-by.pipe';

/**
 * The messages of one day side by side, the days in the order in which they came. From here on their times
 * are told by the clock of the place that sent them.
 */
export function prepareMessages(list: readonly PushMessage[]): PushMessage[] {
  return new GroupByPipe()
    .transform(list, 'created_at', true)
    .flatMap(({ data }) => data)
    .map((message) => ({ ...message, created_at: message.created_at.replace(/\+.*/s, '') }));
}

export function getLastMonthMessages(list: readonly PushMessage[], now = new Date()): PushMessage[] {
  const limit = new Date(now);
  limit.setMonth(limit.getMonth() - 1);
  return list.filter(({ created_at }) => (parseBackendDate(created_at)?.getTime() ?? 0) > limit.getTime());
}
