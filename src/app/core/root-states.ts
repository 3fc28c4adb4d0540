/*
 * Builds the providers of the app's NGXS store. provideRootStore joins the fixed list of root
 * states with those its caller passes in and registers them together. The storage plugin keeps the
 * states under the two keys named here, and reads and writes them through StateStorageEngine.
 */
import { isDevMode, makeEnvironmentProviders, type EnvironmentProviders, type Type } from '@angular/core';
import { STORAGE_ENGINE, withNgxsStoragePlugin } from '@ngxs/storage-plugin';
import { provideStore } from '@ngxs/store';
import { NetworkState } from '../backend/network/network.state';
import { ZentorIntegrationState } from '../backend/tracker/zentor-integration.state';
import { AppSettingsState } from './app-settings/app-settings.state';
import { APP_STATE, AppState } from './app-state/app.state';
import { ContentLoadingState } from './content-loading/content-loading.state';
import { GeopositionState } from './geoposition/geoposition.state';
import { ModifiersState } from './modifiers/modifiers.state';
import { OrderParamsPaymentsState } from './order-params/order-params-payments.state';
import { OrderParamsUserInfoState } from './order-params/order-params-user-info.state';
import { ORDER_STATE, OrderState } from './order-state/order.state';
import { StateStorageEngine } from './storage/state-storage.engine';
import { StyleState } from './style/style.state';
import { UnreadMessagesState } from './unread-messages/unread-messages.state';
import { VariablesState } from './variables/variables.state';

/** The named states that every screen can use. */
export const ROOT_STATES = [
  AppState,
  AppSettingsState,
  NetworkState,
  OrderState,
  StyleState,
  ContentLoadingState,
  VariablesState,
  OrderParamsPaymentsState,
  UnreadMessagesState,
  ModifiersState,
  GeopositionState,
  OrderParamsUserInfoState,
  ZentorIntegrationState,
];

/**
 * The store with the root states and those that other rooms add. The organization and the table
 * survive a restart of the app, everything else begins with its defaults.
 */
export function provideRootStore(...statesOfRooms: Type<unknown>[]): EnvironmentProviders {
  // A state added to the list isn't kept over a restart unless its key joins these two. The
  // engine's provider must follow provideStore: the plugin brings a STORAGE_ENGINE of its own, and
  // the later provider wins. useExisting hands over the instance that the rest of the app injects,
  // not a second one. In development mode NGXS freezes the state, so code that changes it in place
  // fails there.
  return makeEnvironmentProviders([
    provideStore(
      [...ROOT_STATES, ...statesOfRooms],
      { developmentMode: isDevMode() },
      withNgxsStoragePlugin({ keys: [APP_STATE, ORDER_STATE] }),
    ),
    { provide: STORAGE_ENGINE, useExisting: StateStorageEngine },
  ]);
}
