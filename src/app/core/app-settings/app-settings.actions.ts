/*
 * Carries a complete set of backend settings to the store.
 */
import type { AppSettingsAnswer } from '../../backend/types/app-settings';

export class SetAppSettings {
  static readonly type = '[AppSettings] Set data';
  constructor(readonly data: AppSettingsAnswer) {}
}
