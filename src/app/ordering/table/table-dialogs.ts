import { inject, InjectionToken, type Type } from '@angular/core';
import { PopoverCtrlService } from '../../core/sheets/popover-ctrl.service';

export type TablePopover =
  | 'RegDeskAcceptedOrderPopoverComponent'
  | 'RegDeskAddToCartPopoverComponent'
  | 'RegDeskClearCartPopoverComponent'
  | 'RegDeskClosingTimePopoverComponent'
  | 'RegDeskExitImpossiblePopoverComponent'
  | 'RegDeskExitSubmitPopoverComponent'
  | 'RegDeskPreorderPopoverComponent'
  | 'RegDeskSubmitCartPopoverComponent'
  | 'RegDeskTimeErrorPopoverComponent'
  | 'RegDeskUnavailableDeskPopoverComponent';

/** How to load the pop-ups of a table; the shell says it. */
export const TABLE_POPOVERS = new InjectionToken<() => Promise<Record<TablePopover, Type<unknown>>>>(
  'TABLE_POPOVERS',
  { factory: () => () => Promise.reject(new Error('No table has pop-ups here')) },
);

/** How a guest at a table is asked and told about it and his order. */
export const TABLE_DIALOGS = new InjectionToken('TABLE_DIALOGS', {
  providedIn: 'root',
  factory: () => {
    const popovers = inject(PopoverCtrlService);
    const load = inject(TABLE_POPOVERS);

    const tell = async (name: TablePopover, inputs?: Record<string, unknown>) =>
      (await popovers.createPopover((await load())[name], inputs)).data;
    let questions = 0;
    /** A pop-up that closes without an answer says no. */
    const ask = async (name: TablePopover) => {
      questions++;
      try {
        return (await tell(name)) === true;
      } finally {
        questions--;
      }
    };

    return {
      /** Takes the open question away, as at a table that has been closed. */
      withdraw: async () => {
        if (questions) {
          // One that is only just opening can't be taken away yet.
          await popovers.closePopover().catch(() => undefined);
        }
      },
      /** Whether the kitchen may begin. */
      confirmOrder: () => ask('RegDeskSubmitCartPopoverComponent'),
      orderAccepted: () => tell('RegDeskAcceptedOrderPopoverComponent'),
      clearCart: () => ask('RegDeskClearCartPopoverComponent'),
      addedToCart: (productName: string) => tell('RegDeskAddToCartPopoverComponent', { productName }),
      noBillYet: () => tell('RegDeskPreorderPopoverComponent'),
      confirmLeaving: () => ask('RegDeskExitSubmitPopoverComponent'),
      /** Neither the table nor the app can be left before that. */
      payFirst: () => tell('RegDeskExitImpossiblePopoverComponent'),
      unavailable: (warningText = '') => tell('RegDeskUnavailableDeskPopoverComponent', { warningText }),
      closed: (hasDishes: boolean) =>
        tell('RegDeskUnavailableDeskPopoverComponent', {
          warningText: hasDishes
            ? 'Этот стол уже закрыт. Блюда остались в корзине: проверьте, как и где вы их получите'
            : 'Этот стол уже закрыт',
        }),
      /** Orders are taken until `closedTime`, HH:MM. */
      lastOrders: (closedTime: string) => tell('RegDeskClosingTimePopoverComponent', { closedTime }),
      tooLate: () => tell('RegDeskTimeErrorPopoverComponent'),
    };
  },
});
