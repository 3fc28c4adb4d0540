import { Injectable, type Type } from '@angular/core';
import { injectLater } from '../inject-later';
import { holdTaps } from './hold-taps';

/** Small cards in the middle of the screen that ask or tell one thing. */
@Injectable({ providedIn: 'root' })
export class PopoverCtrlService {
  private readonly toolkit = injectLater(() =>
    import('@ionic/angular/popover-controller').then((m) => m.PopoverController),
  );

  private readonly open = new Set<Type<unknown>>();

  /**
   * Resolves once the card has closed, with what it closed with under `data`. One that is open already, or
   * on its way, doesn't open twice: the second opener gets no answer.
   */
  async createPopover<T>(
    component: Type<unknown>,
    props: Record<string, unknown> = {},
  ): Promise<{ data?: T }> {
    if (this.open.has(component)) {
      return {};
    }
    this.open.add(component);
    try {
      const toolkit = await this.toolkit();
      const popover = await toolkit.create({
        component,
        componentProps: props,
        cssClass: 'centered-popover',
        arrow: false,
      });
      // The second of two quick taps falls beside it, and would close it unread.
      popover.addEventListener('ionBackdropTap', (tap) => tap.stopPropagation(), true);
      holdTaps(popover);
      await popover.present();
      return await popover.onDidDismiss<T>();
    } finally {
      this.open.delete(component);
    }
  }

  async closePopover(result?: unknown): Promise<void> {
    await (await this.toolkit()).dismiss(result);
  }
}
