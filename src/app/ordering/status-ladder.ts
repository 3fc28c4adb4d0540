import type { GroupTransition, GroupTransitions } from '../backend/types/loyalty';

/** The steps from the lowest status up; one that is listed out of turn is passed over. */
export function transitionsInTurn({ client_group_transitions_list }: GroupTransitions): GroupTransition[] {
  const steps: GroupTransition[] = [];
  for (const transition of client_group_transitions_list ?? []) {
    const level = steps.length + 1;
    if (Number(transition.order_from) === level && Number(transition.order_to) === level + 1) {
      steps.push(transition);
    }
  }
  return steps;
}
