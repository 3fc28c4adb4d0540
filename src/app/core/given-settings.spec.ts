/*
 * Runs two settings services against a real store to check how a later, partial answer changes
 * what an earlier one set. Null takes a value back to its default, while a field left out keeps
 * its value.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngxs/store';
import { AppSettingsStateService } from './app-settings/app-settings-state.service';
import { AppSettingsState } from './app-settings/app-settings.state';
import { StyleStateService } from './style/style-state.service';
import { StyleState } from './style/style.state';

it('forgets what the organization takes back, and keeps what it doesn’t mention', () => {
  TestBed.configureTestingModule({ providers: [provideStore([AppSettingsState, StyleState])] });
  const settings = TestBed.inject(AppSettingsStateService);
  const style = TestBed.inject(StyleStateService);
  settings.setData({ major_app_version: 9, sms_invite_text: 'Привет', menu_view: 2 });
  style.setStyle({ backgroundImage: 'a.png', elementTextColor: '#123456', appMaxWidth: 500 });

  // This answer leaves out menu_view, and the next one appMaxWidth, so 2 and 500 have to survive.
  settings.setData({ major_app_version: null, sms_invite_text: null });
  style.setStyle({ backgroundImage: null, elementTextColor: null });

  expect(settings).toMatchObject({ major_app_version: null, sms_invite_text: '', menu_view: 2 });
  expect(style.getStyleStateInstance()).toMatchObject({ elementTextColor: '#fff', appMaxWidth: 500 });
  // Its default is undefined, so the null itself must not be stored.
  expect(style.getStyleStateInstance().backgroundImage).toBeUndefined();
});
