import type { MenuItem } from '../backend/types/menu';

/** At a table the profile button calls the waiter; away from it, it is the profile again. */
export type SwapMode = 'waiter' | 'profile';

interface Swap {
  from: string;
  to: Pick<MenuItem, 'action' | 'class' | 'title'>;
}

export const BottomMenuButtonSwap: Readonly<Record<SwapMode, Swap>> = {
  waiter: {
    from: 'profile',
    to: { action: 'call_waiter', class: 'app-icon-dinner', title: 'Официант' },
  },
  profile: {
    from: 'call_waiter',
    to: { action: 'profile', class: 'app-icon-user', title: 'Профиль' },
  },
};

/** The entry as it is in that mode; entries with other actions come back as they are. */
export function swapButton(item: MenuItem, mode: SwapMode): MenuItem {
  const { from, to } = BottomMenuButtonSwap[mode];
  return item.action === from ? { ...item, ...to } : item;
}
