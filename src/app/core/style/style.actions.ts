import type { StyleSettings } from '../../backend/types/style';

export class SetStyle {
  static readonly type = '[Style] Set style';
  constructor(readonly style: Partial<StyleSettings>) {}
}
