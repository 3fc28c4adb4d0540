import type { AppSettingsAnswer } from './app-settings';
import type { ShopSettings } from './shop-settings';
import type { StyleAnswer } from './style';
import type { ApiResponse } from './api-response';
import type { Id } from './id';

/** Texts of the organization by their dotted key, such as "sign-up.header.title". */
export type TextVariables = Record<string, string>;

export interface AppStartRequest {
  token: string;
  os_platform: string;
  os_version: string;
  app_version: string;
  width: number;
  height: number;
  browser_name: string;
  browser_version: string;
  is_support_command_alive: boolean;
}

export interface AppStartAnswer extends ApiResponse {
  app_variables: TextVariables;
  /** A part that is missing changes nothing. */
  style?: StyleAnswer;
  app_settings?: AppSettingsAnswer;
  shop_settings?: ShopSettings;
  integration_settings?: { zentor_project_key?: string | null };
}

/** Request of endpoints whose answer depends on the chosen city, if any. */
export interface CityQuery {
  city_id?: Id;
}
