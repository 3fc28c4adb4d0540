/*
 * Carries text variables, keyed by name, to the state that stores them.
 */
import type { TextVariables } from '../../backend/types/app-start';

export class SetVariables {
  static readonly type = '[Variables] Set variables';
  constructor(readonly variables: TextVariables) {}
}
