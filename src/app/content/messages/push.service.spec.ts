import { TestBed } from '@angular/core/testing';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { NavService } from '../../core/nav/nav.service';
import { ToastControllerService } from '../../core/toast/toast-controller.service';
import { MessagesService } from './messages.service';
import { PlatformService } from '../../platform/platform.service';
import { PushDevice } from '../../platform/push-device';
import { PushService } from './push.service';

/** A phone whose owner answers the question for the permission with `answer`. */
function startPhone(platform: Partial<PlatformService>, asked: string, answer = asked) {
  const log: string[] = [];
  const listeners: Record<string, (event: object) => void> = {};
  const plugin = recorder('push', log, {
    checkPermissions: async () => ({ receive: asked }),
    requestPermissions: async () => ({ receive: answer }),
    addListener: async (name: string, listener: (event: object) => void) => {
      listeners[name] = listener;
    },
  });
  const phone = { ready: async () => undefined, isNativePlatform: () => true, ...platform };
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: phone },
      { provide: PushDevice, useValue: { plugin } },
      { provide: ApiService, useValue: {} },
      { provide: NavService, useValue: recorder('nav', log) },
      { provide: MessagesService, useValue: recorder('messages', log) },
      { provide: ToastControllerService, useValue: { showPushToast: async () => 'info' } },
    ],
  });
  return { service: TestBed.inject(PushService), log, listeners };
}

it.each<[string, Partial<PlatformService>, string, string, string[]]>([
  ['a browser', { isNativePlatform: () => false }, 'granted', 'granted', []],
  ['a phone that has refused before', {}, 'denied', 'granted', []],
  ['a phone that refuses now', {}, 'prompt', 'denied', []],
  ['an iPhone that agrees', { isIos: true }, 'prompt', 'granted', ['push.register()']],
])('registers %s only with a permission', async (_, platform, asked, answer, calls) => {
  const { service, log } = startPhone(platform, asked, answer);
  await service.init();
  expect(log).toEqual(calls);
});

it('has its Android channel before it registers', async () => {
  const { service, log } = startPhone({ isAndroid: true }, 'granted');
  await service.init();
  expect(log[0]).toContain('push.createChannel({"id":"ru.kavrel.norr.default"');
  expect(log[1]).toBe('push.register()');
});

it('leads to the messages, but not to a second list', async () => {
  const { service, log, listeners } = startPhone({}, 'granted');
  await service.init();
  const fire = async (event: string) => {
    log.length = 0;
    listeners[event]?.({});
    await new Promise((resolve) => setTimeout(resolve));
    return log;
  };
  expect(await fire('pushNotificationActionPerformed')).toEqual([
    'nav.openModal("MessagesListModal", {"fromPush":true})',
    'messages.setUnreadMessages()',
  ]);
  const received = ['push.removeAllDeliveredNotifications()', 'messages.setUnreadMessages()'];
  expect(await fire('pushNotificationReceived')).toEqual([...received, 'nav.openModal("MessagesListModal")']);
  service.isMessageComponentOpened = true;
  expect(await fire('pushNotificationReceived')).toEqual(received);
});
