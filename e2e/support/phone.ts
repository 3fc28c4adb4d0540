import type { Page } from '@playwright/test';

/** What the phone's shell offers, apart from what a browser can do as well. */
const PLUGINS = {
  Keyboard: ['hide'],
  StatusBar: ['setBackgroundColor'],
  PushNotifications: ['checkPermissions', 'createChannel', 'register', 'removeAllDeliveredNotifications'],
};

/**
 * Makes the browser pass for an Android phone on which the app may send notifications. It was started by a
 * tap on one. Its status bar takes a colour and never says so.
 */
export async function startByNotification(page: Page): Promise<void> {
  await page.addInitScript((plugins) => {
    const events: Partial<Record<string, object>> = {
      registration: { value: 'phone-1' },
      pushNotificationActionPerformed: { actionId: 'tap' },
    };
    Object.assign(window, {
      CapacitorCustomPlatform: { name: 'android' },
      Capacitor: {
        PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
          name,
          methods: [
            ...methods.map((method) => ({ name: method, rtype: 'promise' })),
            { name: 'addListener', rtype: 'callback' },
            { name: 'removeListener', rtype: 'callback' },
          ],
        })),
        nativePromise: async (_: string, method: string, { color }: { color?: string } = {}) => {
          if (color) {
            document.documentElement.dataset['statusBar'] = color;
            await new Promise(() => undefined);
          }
          return method === 'checkPermissions' ? { receive: 'granted' } : undefined;
        },
        nativeCallback: async (
          _: string,
          method: string,
          { eventName }: { eventName: string },
          listener: (event: object) => void,
        ) => {
          const event = method === 'addListener' && events[eventName];
          if (event) {
            setTimeout(() => listener(event));
          }
          return eventName;
        },
      },
    });
  }, PLUGINS);
}
