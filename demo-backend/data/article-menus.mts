/*
 * Gives brands whose menu is written as articles two levels of lists: the sections of the menu,
 * then the dishes of one section. `articleMenuOf` hands out the id of the top level, and
 * `articleMenuCategory` answers that id as well as the ids of the sections. Dish entries get ids
 * that begin with `dish-`, which `article` in articles.mts turns into a page about the dish.
 */
import {
  ambreltBonusContent,
  type ContentMenu,
  kelvoraBonusContent,
  ostravelBonusContent,
} from '../../src/editions/content-menus.ts';
import { product } from './products.mts';

interface Section {
  title: string;
  /** The first one stands for the section. */
  dishes: string[];
}

interface ArticleMenu {
  title: string;
  menu: ContentMenu;
  /** One for each section of the menu, in turn. */
  sections: Section[];
}

const PROFESSIONS =
  'Бариста Пекарь Кондитер Повар Официант Бармен Сомелье Шеф Су-шеф Хостес Курьер Мясник Сыровар Садовник Обжарщик Технолог Фотограф Управляющий';
/**
 * Each Kelvora section takes four of these six, starting one further on than the section before
 * and wrapping round: index 4 gets pancakes, lemonade, cappuccino, croissant.
 */
const SPECIALITIES = ['cappuccino', 'croissant', 'honey-cake', 'burger', 'pancakes', 'lemonade'];

/** Menus that some brands write as articles, by brand. */
const MENUS: Partial<Record<string, ArticleMenu>> = {
  ostravel: {
    title: 'Меню',
    menu: ostravelBonusContent,
    sections: [
      { title: 'Бар', dishes: ['lemonade', 'berry-lemonade', 'orange-juice'] },
      { title: 'Кухня', dishes: ['burger', 'pasta', 'caesar', 'pumpkin-soup'] },
      { title: 'Напитки', dishes: ['cappuccino', 'latte', 'cocoa', 'tea-buckthorn'] },
      { title: 'Десерты', dishes: ['honey-cake', 'cheesecake', 'croissant'] },
      { title: 'Вино', dishes: ['berry-lemonade', 'lemonade'] },
      { title: 'Кальяны', dishes: ['tea-green', 'tea-buckthorn'] },
    ],
  },
  kelvora: {
    title: 'Профессии',
    menu: kelvoraBonusContent,
    sections: PROFESSIONS.split(' ').map((title, index) => ({
      title,
      dishes: SPECIALITIES.map((_, turn) => SPECIALITIES[(index + turn) % SPECIALITIES.length]!).slice(0, 4),
    })),
  },
  ambrelt: {
    title: 'Угощения',
    menu: ambreltBonusContent,
    sections: SPECIALITIES.map((dish) => ({ title: product(dish)?.name ?? '', dishes: [dish] })),
  },
};

/** Where the brand's menu of articles begins, for its side menu. */
export function articleMenuOf(edition: string): { title: string; category: string } | undefined {
  const found = MENUS[edition];
  return found && { title: found.title, category: found.menu.idMenu };
}

interface Entry {
  id: string;
  title: string;
  lead: string;
  pictures: string[];
}

/** What a category of such a menu lists: its sections, or the dishes of one. */
export function articleMenuCategory(id: string): { title: string; list: Entry[] } | undefined {
  for (const { title, menu, sections } of Object.values(MENUS).filter((known) => !!known)) {
    // Parts and sections pair up by index, so a change of order in one needs the same change in
    // the other. Without a submenu the list is empty.
    const parts = Object.values(menu.idSubMenu ?? {});
    if (menu.idMenu === id) {
      // An entry opens its part's `from`; a section without a part leads straight to its first
      // dish.
      return {
        title,
        list: sections.map((section, index) => ({
          id: parts[index]?.from ?? `dish-${section.dishes[0]}`,
          title: section.title,
          lead: '',
          pictures: section.dishes.slice(0, 1),
        })),
      };
    }
    // With no match the index is -1, so `section` is undefined and the search moves on to the next
    // brand.
    const section = sections[parts.findIndex(({ to }) => to === id)];
    if (section) {
      return {
        title: section.title,
        list: section.dishes.map((dish) => ({
          id: `dish-${dish}`,
          title: product(dish)?.name ?? '',
          lead: product(dish)?.short_description ?? '',
          pictures: [dish],
        })),
      };
    }
  }
  return undefined;
}
