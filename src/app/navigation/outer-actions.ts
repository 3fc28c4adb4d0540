import { InjectionToken } from '@angular/core';
import type { NavigationActionCode, NavigationActionRequest } from './navigation-action';

export type OuterActions = Partial<
  Record<NavigationActionCode, (param: NavigationActionRequest['action_param']) => unknown>
>;

/** Actions that belong to a subject of screens; the shell, which knows them all, hands them down. */
export const OUTER_ACTIONS = new InjectionToken<OuterActions>('OUTER_ACTIONS');
