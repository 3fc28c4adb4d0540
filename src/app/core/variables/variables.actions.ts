import type { TextVariables } from './variables.state';

export class SetVariables {
  static readonly type = '[Variables] Set variables';
  constructor(readonly variables: TextVariables) {}
}
