/** What a guest can add to a dish, with the name and price of every addition. */
export interface Extras {
  /**
   * A single addition has only its own limits; one in a group also counts towards the limits of
   * the group.
   */
  modifiers: { single: Modifier[]; groups: ModifierGroup[] };
  /**
   * Keyed by the id of the modifier. Each id used above, alone or in a group, needs its entry
   * here, since a modifier itself carries neither name nor price.
   */
  info: Record<string, { name: string; price: number }>;
}

/**
 * The default lies between the least and the most. Where all three are 1, as with the dill, the
 * addition is a fixed part of the dish.
 */
interface Modifier {
  id: string;
  minAmount: number;
  maxAmount: number;
  defaultAmount: number;
}

/**
 * The amounts are for all members together. Syrups have 0 to 2 with up to 2 of each, so two
 * vanillas fit, or a vanilla and a caramel, but not two of both.
 */
interface ModifierGroup {
  id: string;
  name: string;
  minAmount: number;
  maxAmount: number;
  childRestrictions: boolean;
  modifiers: Modifier[];
}

/**
 * Makes an addition that can be left out, as the least is always 0. A default of 1 means it is
 * there until the guest removes it; one that can't be removed has to be written in full, like the
 * dill in SAUCES.
 */
const upTo = (id: string, maxAmount: number, defaultAmount = 0): Modifier => ({
  id,
  minAmount: 0,
  maxAmount,
  defaultAmount,
});

/**
 * The group of milks asks for exactly one, and the ordinary milk is there by default at no charge,
 * so an untouched coffee already meets the rule. Oat milk with two vanilla syrups adds 60 + 2 * 40
 * = 140. Changing the default to 0 would leave the group short of its least amount.
 */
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

/**
 * None is there by default, and each can be taken twice, so the most that these add is 2 * (40 +
 * 90 + 40) = 340. The groups stay as an empty list because the type requires them.
 */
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

/** A thin or a thick edge: either, or none. */
export const PIZZA_EXTRAS: Extras = {
  modifiers: {
    single: [upTo('extra-cheese', 1), upTo('chili', 1)],
    groups: [
      {
        id: 'edge',
        name: 'Бортик',
        minAmount: 0,
        maxAmount: 1,
        childRestrictions: true,
        modifiers: [upTo('edge-cheese', 1), upTo('edge-sausage', 1)],
      },
    ],
  },
  info: {
    'extra-cheese': { name: 'Двойной сыр', price: 90 },
    chili: { name: 'Острый перец', price: 0 },
    'edge-cheese': { name: 'С сыром', price: 120 },
    'edge-sausage': { name: 'С колбасками', price: 140 },
  },
};

/** As many sauces as one likes, four at most; sour cream comes with the dish. */
export const SAUCES: Extras = {
  modifiers: {
    single: [{ id: 'dill', minAmount: 1, maxAmount: 1, defaultAmount: 1 }],
    groups: [
      {
        id: 'sauce',
        name: 'Соусы',
        minAmount: 0,
        maxAmount: 4,
        childRestrictions: false,
        modifiers: [upTo('sauce-cream', 4, 1), upTo('sauce-mustard', 4), upTo('sauce-adjika', 4)],
      },
    ],
  },
  info: {
    dill: { name: 'Свежий укроп', price: 0 },
    'sauce-cream': { name: 'Сметана', price: 0 },
    'sauce-mustard': { name: 'Горчица', price: 30 },
    'sauce-adjika': { name: 'Аджика', price: 40 },
  },
};

/** What is in the burger can be left out; one or two sides come with it. */
export const BURGER_EXTRAS: Extras = {
  modifiers: {
    single: [upTo('onion', 1, 1), upTo('pickles', 1, 1), upTo('bacon', 2)],
    groups: [
      {
        id: 'side',
        name: 'Гарнир, один или два',
        minAmount: 1,
        maxAmount: 2,
        childRestrictions: true,
        modifiers: [upTo('fries', 1, 1), upTo('wedges', 1), upTo('coleslaw', 1)],
      },
    ],
  },
  info: {
    onion: { name: 'Красный лук', price: 0 },
    pickles: { name: 'Солёные огурчики', price: 0 },
    bacon: { name: 'Бекон', price: 80 },
    fries: { name: 'Картофель фри', price: 0 },
    wedges: { name: 'Картофель по-деревенски', price: 20 },
    coleslaw: { name: 'Салат коулсло', price: 40 },
  },
};
