/*
 * Carries one product's modifier information to ModifiersState, which files it by product id.
 */
import type { ModifiersInfo } from './modifiers.state';

export class SetModifiers {
  static readonly type = '[Modifiers] Set modifiers';
  constructor(
    readonly productId: string,
    readonly modifier: ModifiersInfo,
  ) {}
}
