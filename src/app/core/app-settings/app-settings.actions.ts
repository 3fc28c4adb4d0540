import type { AppSettingsAnswer } from './app-settings.state';

export class SetAppSettings {
  static readonly type = '[AppSettings] Set data';
  constructor(readonly data: AppSettingsAnswer) {}
}
