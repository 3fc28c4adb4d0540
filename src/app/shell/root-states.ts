/*
 * Sets up the app's single NGXS store: which states it holds, which of them are kept in storage
 * and through which engine. `ROOT_STATES` registers the states, while `persisted` pairs a stored
 * state's name with the actions that put its value back or drop it. The same two states appear in
 * `persisted` and in the storage plugin's `keys`, so a change to one list needs the same change in
 * the other.
 */
import { isDevMode, makeEnvironmentProviders, type EnvironmentProviders } from '@angular/core';
import { LoadAppState } from '../core/app-state/app.actions';
import { GUEST_CHANGES } from '../core/storage/other-tabs';
import { PERSISTED_STATES, type PersistedState } from '../core/storage/persisted-states';
import { NavigationState } from '../navigation/navigation.state';
import { LoadOrderState, ResetOrderState } from '../ordering/table/order.actions';
import { STORAGE_ENGINE, withNgxsStoragePlugin } from '@ngxs/storage-plugin';
import { provideStore } from '@ngxs/store';
import { NetworkState } from '../backend/network/network.state';
import { ZentorIntegrationState } from '../backend/tracker/zentor-integration.state';
import { AppSettingsState } from '../core/app-settings/app-settings.state';
import { APP_STATE, AppState } from '../core/app-state/app.state';
import { ContentLoadingState } from '../core/content-loading/content-loading.state';
import { GeopositionState } from '../core/geoposition/geoposition.state';
import { ModifiersState } from '../ordering/modifiers/modifiers.state';
import { OrderParamsPaymentsState } from '../ordering/payment-memory/order-params-payments.state';
import { OrderParamsUserInfoState } from '../ordering/contact/order-params-user-info.state';
import { guestChanges } from '../ordering/guest-changes';
import { ORDER_STATE, OrderState } from '../ordering/table/order.state';
import { StateStorageEngine } from '../core/storage/state-storage.engine';
import { StyleState } from '../core/style/style.state';
import { UnreadMessagesState } from '../core/unread-messages/unread-messages.state';
import { VariablesState } from '../core/variables/variables.state';

/** Every named state of the app. */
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
  NavigationState,
];

/** The organization and the table survive a restart of the app, everything else begins with its defaults. */
const persisted: readonly PersistedState[] = [
  { name: APP_STATE.getName(), load: (stored) => new LoadAppState(stored) },
  {
    name: ORDER_STATE.getName(),
    // A stored value enters the state through an action, so the state's own handler decides what
    // becomes of it.
    load: (stored) => new LoadOrderState(stored),
    // Only the order state has a way to be forgotten; the entry for the app state above offers
    // none.
    forget: () => new ResetOrderState(),
  },
];

export function provideRootStore(): EnvironmentProviders {
  // The order matters: Angular takes the last provider of a token, so the engine named below must
  // follow the storage plugin. `useExisting` shares the one `StateStorageEngine` that others
  // inject, where `useClass` would create a second instance.
  return makeEnvironmentProviders([
    provideStore(
      ROOT_STATES,
      { developmentMode: isDevMode() },
      withNgxsStoragePlugin({ keys: [APP_STATE, ORDER_STATE] }),
    ),
    { provide: STORAGE_ENGINE, useExisting: StateStorageEngine },
    { provide: PERSISTED_STATES, useValue: persisted },
    { provide: GUEST_CHANGES, useValue: guestChanges },
  ]);
}
