import { MENU } from './menu.mts';

const dishesOf = (category: string) =>
  MENU.filter(({ id }) => id === category).flatMap(({ dishes }) => dishes.map(({ id }) => id));

/** Stamp cards: a stamp for every dish bought, and the last place on the card is a gift. */
export const PROMOTIONS = [
  {
    id: 'coffee',
    dishes: dishesOf('coffee'),
    gift: 'cappuccino',
    max_value: 6,
    texts: {
      promotion_title: 'Шестой кофе в подарок',
      promotion_description:
        'Покупайте любой кофе и собирайте штампики. За пятью чашками следует шестая — за наш счёт.',
      logo: 'coffee-cup',
      surprise_logo: 'surprise1',
    },
  },
  {
    id: 'croissant',
    dishes: ['croissant'],
    gift: 'croissant',
    max_value: 4,
    texts: {
      promotion_title: 'Круассан в подарок',
      promotion_description: 'Три круассана — и четвёртый мы положим в пакет просто так.',
      logo: 'kruasan',
      surprise_logo: 'surprise1',
    },
  },
];
