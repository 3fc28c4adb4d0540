import type { GroupTransitions } from '../../backend/types/loyalty';
import { groupWord } from '../../ordering/group-words';
import { transitionsInTurn } from '../../ordering/status-ladder';

export interface StatusProgress {
  /** Names of the statuses from the lowest up; empty when there is no ladder. */
  groups: readonly string[];
  /** How far up the buyer is, in percent; 0 when his status isn't one of the ladder's. */
  done: number;
  nextGroupLeftover: string;
}

const UNKNOWN = ' - ';

export function prepareStatus(currentGroup: string, transitions: GroupTransitions = {}): StatusProgress {
  const steps = transitionsInTurn(transitions);
  const groups = [
    ...steps.slice(0, 1).map((first) => first.buyer_group_from_name),
    ...steps.map((step) => step.buyer_group_to_name),
  ];
  return {
    groups,
    done: groups.length && ((groups.indexOf(currentGroup) + 1) * 100) / groups.length,
    nextGroupLeftover: detectNextGroupCondition(transitions),
  };
}

/** "1501 руб."; where several conditions are told, the last one counts. */
function detectNextGroupCondition({ transition_up }: GroupTransitions): string {
  const data = transition_up?.[0]?.leftover_data?.leftover?.data ?? {};
  const condition = Math.max(...Object.keys(data).map(Number));
  const missing = Number(data[condition]?.leftovers?.[0]?.leftover);
  return missing ? `${Math.ceil(missing)} ${groupWord(condition)}` : UNKNOWN;
}
