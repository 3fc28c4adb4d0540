import type { MainPageContent } from '../../core/main-page/main-page.model';

type Content = Partial<Pick<MainPageContent, 'name' | 'group' | 'card' | 'payment_amount'>>;

/** The usual buyer, where the address names none. */
export const contentName = (name?: string): string => name || 'usual';

/** What the cards of the gallery are tried with. Without a group each card gets one that its brand has. */
export const CONTENTS: Readonly<Record<string, Content>> = {
  usual: {
    name: 'Анна',
    card: { balance_total: 860, balance_accumulated: 410, balance_action: 700, balance_present: 450 },
    payment_amount: 18400,
  },
  long: {
    name: 'Александра-Виктория Константинопольская',
    group: 'Постоянный гость и друг заведения 10%',
    card: {
      balance_total: 123456,
      balance_accumulated: 123456,
      balance_action: 123456,
      balance_present: 123456,
    },
    payment_amount: 1234567.89,
  },
  empty: { name: '', group: '', card: {}, payment_amount: null },
};
