import { InjectionToken } from '@angular/core';
import type { PurchaseItem } from '../../backend/types/purchase';
import { inHundredths, priceLine } from '../../ordering/prices';
import type { HistoryDisplayType } from './purchase-history.service';

/** How the receipts of a history are worded. */
export interface HistoryLook {
  /** The two histories, in the order of their buttons. */
  readonly filters: readonly { type: HistoryDisplayType; label: string }[];
  readonly emptyText: string;
  /** Stands before the status. */
  readonly statusLabel?: string;
  /** Says of a purchase at the till that it is done. */
  readonly tillText?: string;
  /** A sign in place of the word "Повторить". */
  readonly repeatIcon?: string;
  priceOf(item: PurchaseItem): string;
}

const ALL = { type: 'all', label: 'profile.order-history.all-orders' } as const;
const IN_APP = { type: 'mobile', label: 'profile.order-history.mobile-app' } as const;

export const USUAL_LOOK: HistoryLook = {
  filters: [ALL, IN_APP],
  emptyText: 'Заказов пока не было',
  statusLabel: 'Статус заказа:',
  priceOf: priceLine,
};

export const TERSE_LOOK: HistoryLook = {
  filters: [IN_APP, ALL],
  emptyText: 'Пока заказов не было',
  tillText: 'Покупка совершена',
  repeatIcon: 'app-icon-repeat',
  priceOf: ({ quantity, price }) => {
    const count = Number(quantity) > 1 ? `${inHundredths(quantity)} x ` : '';
    return price === undefined ? '' : `${count}${inHundredths(price)} ₽`;
  },
};

/** The look for everything inside; a screen with another one provides it. */
export const HISTORY_LOOK = new InjectionToken<HistoryLook>('HISTORY_LOOK', {
  providedIn: 'root',
  factory: () => USUAL_LOOK,
});
