import type { StyleSettings } from './style.state';

export class SetStyle {
  static readonly type = '[Style] Set style';
  constructor(readonly style: Partial<StyleSettings>) {}
}
