import { inject, Injectable } from '@angular/core';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { CartStore } from '../cart/cart.store';
import { pause } from '../patience';
import type { Standing } from './unfinished-order';

const PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30_000;

/** Brings news of earlier orders when there is some, and the buyer is free to hear it. */
@Injectable({ providedIn: 'root' })
export class OrderNewsService {
  private readonly cart = inject(CartStore);
  private readonly modals = inject(ModalCtrlService);

  /** How many dialogs about orders are open. */
  private talks = 0;

  /** Keeps other news waiting while `dialog` is open. */
  async talk<T>(dialog: () => Promise<T>): Promise<T> {
    this.talks++;
    try {
      return await dialog();
    } finally {
      this.talks--;
    }
  }

  isFree(isUrgent = false): boolean {
    const sheets = this.modals.getOpenModals().filter((id) => !isUrgent || id !== 'ShopPaymentModal');
    return !this.talks && !this.cart.loadingOrder() && !sheets.length;
  }

  /**
   * Asks on, ever more rarely, until somebody knows and the buyer can hear it, or until nobody cares any more.
   * Before `deadline` a payment that is due may still come. Urgent is what he had better know before he pays.
   */
  async untilKnown(
    ask: () => Promise<Standing>,
    matters: () => boolean,
    { deadline = 0, isUrgent = false } = {},
  ): Promise<Standing> {
    for (let ms = PAUSE_MS; matters(); ms = Math.min(ms * 2, LONGEST_PAUSE_MS)) {
      if (!document.hidden && this.isFree(isUrgent)) {
        const standing = await ask();
        const isKnown =
          standing.is === 'unpaid'
            ? Date.now() >= deadline
            : standing.is !== 'unknown' && standing.is !== 'missing';
        if (isKnown && matters() && this.isFree(isUrgent)) {
          return standing;
        }
      }
      await pause(ms);
    }
    return { is: 'nothing' };
  }
}
