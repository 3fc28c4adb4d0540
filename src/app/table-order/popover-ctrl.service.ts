import { inject, Injectable, type Type } from '@angular/core';
import { PopoverController } from '@ionic/angular';

/** Small cards in the middle of the screen that ask or tell one thing. */
@Injectable({ providedIn: 'root' })
export class PopoverCtrlService {
  private readonly popovers = inject(PopoverController);

  /** Resolves once the card has closed, with what it closed with under `data`. */
  async createPopover<T>(
    component: Type<unknown>,
    props: Record<string, unknown> = {},
  ): Promise<{ data?: T }> {
    const popover = await this.popovers.create({
      component,
      componentProps: props,
      cssClass: 'centered-popover',
      arrow: false,
    });
    await popover.present();
    return popover.onDidDismiss<T>();
  }

  async closePopover(result?: unknown): Promise<void> {
    await this.popovers.dismiss(result);
  }
}
