import { inject, Injector } from '@angular/core';
import type { OuterActions } from '../navigation/outer-actions';

/** What the navigation starts in rooms of screens, each loaded when it is first asked for. */
export function outerActions(): OuterActions {
  const injector = inject(Injector);
  return {
    call_waiter: async () => {
      const { WaiterCallService } = await import('../table-order/waiter/waiter-call.service');
      await injector.get(WaiterCallService).call();
    },
  };
}
