import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { PopoverController } from '@ionic/angular/popover-controller';

/** Small cards in the middle of the screen that ask or tell one thing. */
@Injectable({ providedIn: 'root' })
export class PopoverCtrlService {
  private readonly injector = inject(Injector);

  /** Resolves once the card has closed, with what it closed with under `data`. */
  async createPopover<T>(
    component: Type<unknown>,
    props: Record<string, unknown> = {},
  ): Promise<{ data?: T }> {
    const popovers = await this.toolkit();
    const popover = await popovers.create({
      component,
      componentProps: props,
      cssClass: 'centered-popover',
      arrow: false,
    });
    await popover.present();
    return popover.onDidDismiss<T>();
  }

  async closePopover(result?: unknown): Promise<void> {
    await (await this.toolkit()).dismiss(result);
  }

  /** Comes with the first card: the app's first screen shows none. */
  private async toolkit(): Promise<PopoverController> {
    const { PopoverController } = await import('@ionic/angular/popover-controller');
    return this.injector.get(PopoverController);
  }
}
