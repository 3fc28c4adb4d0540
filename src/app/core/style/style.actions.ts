/*
 * Carries a style answer to the state, which recognizes it by `type`.
 */
import type { StyleAnswer } from '../../backend/types/style';

export class SetStyle {
  static readonly type = '[Style] Set style';
  constructor(readonly style: StyleAnswer) {}
}
