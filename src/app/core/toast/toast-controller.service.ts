import { Injectable } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { exhaustMap, Subject } from 'rxjs';
import { NetworkStatus } from '../../platform/network-status';
import { injectLater } from '../inject-later';

const NETWORK_NOTICES: Partial<Record<NetworkStatus, string>> = {
  [NetworkStatus.Error]: 'Проверьте стабильность подключения к интернету',
  [NetworkStatus.Slow]: 'Медленное соединение с интернетом',
};

/** Short notices that go away by themselves. */
@Injectable({ providedIn: 'root' })
export class ToastControllerService {
  private readonly toolkit = injectLater(() =>
    import('@ionic/angular/toast-controller').then((m) => m.ToastController),
  );

  /** Takes a network status other than Ok and tells the buyer, one notice at a time. */
  readonly apiErrMessage$ = new Subject<NetworkStatus>();

  /** What dialogs are saying: a notice would only repeat it. */
  private readonly told: string[] = [];
  private current?: HTMLIonToastElement;

  constructor() {
    this.apiErrMessage$.pipe(exhaustMap((status) => this.show(NETWORK_NOTICES[status] ?? ''))).subscribe();
  }

  /** Shows a text for a few seconds; resolves with the role of a tapped button, if any. */
  async show(message: string, options: ToastOptions = {}): Promise<string | undefined> {
    const toolkit = await this.toolkit();
    const toast = await toolkit.create({ message, duration: 3500, position: 'top', ...options });
    if (this.told.includes(message)) {
      toast.remove();
      return undefined;
    }
    this.current = toast;
    await toast.present();
    return (await toast.onDidDismiss()).role;
  }

  /** Keeps a notice away while a dialog says the same. */
  async leaveTo<T>(dialog: Promise<T>, message: string): Promise<T> {
    this.told.push(message);
    if (this.current?.message === message) {
      void this.current.dismiss();
    }
    try {
      return await dialog;
    } finally {
      this.told.splice(this.told.indexOf(message), 1);
    }
  }

  /** Tells of a message that came while the app is open; "info" when the buyer wants to see it. */
  showPushToast(): Promise<string | undefined> {
    return this.show('У вас новое сообщение', {
      duration: 6000,
      buttons: [{ text: 'Показать', role: 'info' }],
    });
  }
}
