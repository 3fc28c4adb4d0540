/** What a guest can add to a dish, with the name and price of every addition. */
export interface Extras {
  modifiers: { single: Modifier[]; groups: ModifierGroup[] };
  info: Record<string, { name: string; price: number }>;
}

interface Modifier {
  id: string;
  minAmount: number;
  maxAmount: number;
  defaultAmount: number;
}

interface ModifierGroup {
  id: string;
  name: string;
  minAmount: number;
  maxAmount: number;
  childRestrictions: boolean;
  modifiers: Modifier[];
}

const upTo = (id: string, maxAmount: number, defaultAmount = 0): Modifier => ({
  id,
  minAmount: 0,
  maxAmount,
  defaultAmount,
});

export const COFFEE_EXTRAS: Extras = {
  modifiers: {
    single: [upTo('cinnamon', 1), upTo('extra-shot', 2)],
    groups: [
      {
        id: 'milk',
        name: 'Молоко',
        minAmount: 1,
        maxAmount: 1,
        childRestrictions: true,
        modifiers: [upTo('milk-cow', 1, 1), upTo('milk-oat', 1), upTo('milk-almond', 1)],
      },
      {
        id: 'syrup',
        name: 'Сироп',
        minAmount: 0,
        maxAmount: 2,
        childRestrictions: true,
        modifiers: [upTo('syrup-vanilla', 2), upTo('syrup-caramel', 2), upTo('syrup-nut', 2)],
      },
    ],
  },
  info: {
    cinnamon: { name: 'Корица', price: 0 },
    'extra-shot': { name: 'Ещё один эспрессо', price: 60 },
    'milk-cow': { name: 'Обычное', price: 0 },
    'milk-oat': { name: 'Овсяное', price: 60 },
    'milk-almond': { name: 'Миндальное', price: 70 },
    'syrup-vanilla': { name: 'Ваниль', price: 40 },
    'syrup-caramel': { name: 'Карамель', price: 40 },
    'syrup-nut': { name: 'Лесной орех', price: 40 },
  },
};

export const BREAKFAST_EXTRAS: Extras = {
  modifiers: {
    single: [upTo('sour-cream', 2), upTo('berries', 2), upTo('condensed-milk', 2)],
    groups: [],
  },
  info: {
    'sour-cream': { name: 'Сметана', price: 40 },
    berries: { name: 'Свежие ягоды', price: 90 },
    'condensed-milk': { name: 'Сгущёнка', price: 40 },
  },
};
