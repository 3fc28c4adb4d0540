/*
 * Holds the menu as categories with their dishes, and the details that make a dish special: sizes,
 * additions, sets, limits by café. A dish is written once, in one category; others, and the
 * choices of a set, point to it by id. A short helper builds each dish from its basic fields and
 * optional details. The menu on offer is chosen once, when the module loads, and is either this
 * one or an enlarged copy filled up with repeated dishes.
 */
import {
  BREAKFAST_EXTRAS,
  BURGER_EXTRAS,
  COFFEE_EXTRAS,
  PIZZA_EXTRAS,
  SAUCES,
  type Extras,
} from './extras.mts';

/** What the kitchen sells. */
export interface Dish extends DishDetails {
  /**
   * Must be unique in the whole menu, not just in its category, since also, set and picture find a
   * dish by it. The seeded purchases and the recommended dishes of the main page use these ids
   * too, so renaming one means changing it there as well.
   */
  id: string;
  name: string;
  about: string;
  /**
   * For the ordinary size and without additions. For a set it is the price of the whole, whichever
   * dishes are chosen.
   */
  price: number;
  /** Weight or volume as written in the menu. */
  size: string;
}

/**
 * Everything is optional, so a plain dish needs no details at all.
 */
interface DishDetails {
  /**
   * The price before a reduction, higher than the present one: the honey cake has 390 here and 340
   * as its price.
   */
  oldPrice?: number;
  badge?: 'new' | 'hit';
  /** Surcharge for the large cup. */
  large?: number;
  /**
   * The price then belongs to the amount in size: the cookies are 140 for 100 g.
   */
  isByWeight?: boolean;
  /**
   * Dishes share one object, they have no copies of their own. A change to COFFEE_EXTRAS reaches
   * every drink that uses it.
   */
  extras?: Extras;
  /** Choices of a set. */
  set?: { name: string; from: string[] }[];
  /** Why the dish can't be ordered now. */
  off?: string;
  /** Not to be advertised: it goes without its badge. */
  isHidden?: boolean;
  /** Whether it is back tomorrow. */
  isSoldOutToday?: boolean;
  /** The dish whose picture it shows, if not its own. */
  picture?: string;
  /** The only cafés that have it, with what is left there; null where nobody has counted, and there is none. */
  onlyAt?: { id: string; amount?: number | null }[];
}

/**
 * Categories can be nested through parts, so code that needs all of them has to go down the tree.
 * The lunch category shows it: soups and mains are its parts, and mains has a part in turn.
 */
export interface Category {
  id: string;
  name: string;
  description: string;
  /**
   * Holds the dishes themselves, while also holds only ids. The soups are written in the lunch
   * category and the part for soups just names them; writing them in both would give two dishes
   * with one id.
   */
  dishes: Dish[];
  /** Dishes of other categories that belong here as well. */
  also?: string[];
  /** Categories within this one. */
  parts?: Category[];
  /** Leads to a page of its own instead. */
  link?: string;
  /** Has none; the app borrows one from its dishes. */
  hasNoPicture?: boolean;
}

/**
 * Slides of the main page that lead into the shop carry this id unless they name another showcase.
 */
export const SHOWCASE = {
  id: 'main-menu',
  client_organization_brand_id: 'kitchen',
  city_ids: ['spb', 'msk'],
};
/** The bakery sells its own part of the menu, where it is a brand beside the kitchen. */
export const SHOWCASE_OF_BAKERY = 'bakery-menu';
/** What is made for a day of the guest's choice. */
export const SHOWCASE_TO_ORDER = 'to-order';

/**
 * Keeps the menu below to a line for most dishes. The details are spread into the dish itself, so
 * a badge given there ends up beside the name and the price.
 */
const dish = (
  id: string,
  name: string,
  about: string,
  price: number,
  size: string,
  details: DishDetails = {},
): Dish => ({ id, name, about, price, size, ...details });

/**
 * For drinks that come in a large cup and take the coffee additions: a large latte is 250 + 50 =
 * 300. Drinks with a badge spread it beside the badge. The flat white takes only the additions,
 * and the cocoa only the large cup.
 */
const coffee = { large: 50, extras: COFFEE_EXTRAS };

// prettier-ignore
const CAFE_MENU: Category[] = [
  {
    id: 'breakfast', name: 'Завтраки', description: 'Весь день',
    dishes: [
      dish('syrniki', 'Сырники с малиной', 'Из фермерского творога, со сметаной', 390, '240 г', { badge: 'hit', extras: BREAKFAST_EXTRAS }),
      dish('pancakes', 'Панкейки с ягодами', 'Пышные, с кленовым сиропом', 420, '260 г', { extras: BREAKFAST_EXTRAS }),
      dish('omelette', 'Омлет с томатами', 'С сыром, зеленью и тостом', 360, '230 г'),
      dish('porridge', 'Овсянка с ягодами', 'На миндальном молоке, с орехами', 290, '280 г', { badge: 'new' }),
      dish('avocado-toast', 'Тост с авокадо', 'Яйцо пашот и цельнозерновой хлеб', 450, '220 г'),
      dish('shakshuka', 'Шакшука', 'Три яйца в густом томатном соусе', 430, '320 г', { badge: 'hit' }),
      dish('granola', 'Гранола с йогуртом', 'Запекаем сами, с мёдом и орехами', 320, '250 г'),
      dish('salmon-bagel', 'Бейгл с лососем', 'Сливочный сыр, каперсы и красный лук', 490, '210 г'),
    ],
  },
  {
    id: 'coffee', name: 'Кофе', description: 'Обжарка этой недели',
    also: ['iced-latte'],
    dishes: [
      dish('cappuccino', 'Капучино', 'Двойной эспрессо и бархатное молоко', 230, '250 мл', { badge: 'hit', ...coffee }),
      dish('latte', 'Латте', 'Мягкий, с высокой шапкой пены', 250, '300 мл', coffee),
      dish('flat-white', 'Флэт уайт', 'Для тех, кто любит покрепче', 260, '200 мл', { extras: COFFEE_EXTRAS }),
      dish('espresso', 'Эспрессо', 'Бразилия и Эфиопия, нотка вишни', 160, '40 мл'),
      dish('americano', 'Американо', 'Чистый вкус, без лишнего', 180, '250 мл'),
      dish('raf', 'Раф лавандовый', 'На сливках, с лавандой', 310, '300 мл', { badge: 'new', ...coffee }),
      dish('mocha', 'Мокко', 'С горьким шоколадом и сливками', 320, '300 мл', coffee),
      dish('matcha-latte', 'Матча латте', 'Японский чай вместо кофе', 330, '300 мл', coffee),
      dish('cold-brew', 'Колд брю', 'Настаиваем холодным восемнадцать часов', 290, '300 мл', { onlyAt: [{ id: 'rubinshteina', amount: 12 }, { id: 'petrogradskaya', amount: null }] }),
    ],
  },
  {
    id: 'bakery', name: 'Выпечка', description: 'Из печи каждые два часа',
    dishes: [
      dish('croissant', 'Круассан', 'На сливочном масле, 27 слоёв', 180, '80 г', { badge: 'hit' }),
      dish('almond-croissant', 'Круассан с миндалём', 'С миндальным кремом и лепестками', 260, '110 г'),
      dish('cinnamon-roll', 'Булочка с корицей', 'С ванильной глазурью', 210, '120 г'),
      dish('cheese-bun', 'Булочки с сыром', 'Три штуки, прямо из печи', 190, '150 г'),
      dish('muffin', 'Маффин с черникой', 'Целая горсть ягод внутри', 190, '110 г'),
      dish('cherry-pie', 'Пирог с вишней', 'Песочное тесто и вишня без косточек', 280, '160 г', { badge: 'new' }),
      dish('bread', 'Хлеб на закваске', 'Пшенично-ржаной, печём ночью', 260, '500 г', { badge: 'hit', isHidden: true }),
      dish('cookie', 'Печенье с шоколадом', 'На развес, с морской солью', 140, '100 г', { isByWeight: true }),
    ],
  },
  {
    id: 'desserts', name: 'Десерты', description: 'К чаю и просто так',
    dishes: [
      dish('honey-cake', 'Медовик', 'Двенадцать коржей и сметанный крем', 340, '150 г', { oldPrice: 390 }),
      dish('cheesecake', 'Чизкейк с вишней', 'Запечённый, на песочной основе', 360, '140 г'),
      dish('chocolate-cake', 'Шоколадный торт', 'Без муки, с тёмным шоколадом', 380, '130 г', { badge: 'new' }),
      dish('tiramisu', 'Тирамису', 'На маскарпоне, с крепким эспрессо', 370, '140 г', { badge: 'hit' }),
      dish('eclair', 'Эклеры', 'Шоколадный и клубничный', 290, '2 шт'),
      dish('macarons', 'Макарон', 'Пять вкусов в одной коробке', 450, '5 шт', { oldPrice: 520 }),
      dish('donut', 'Пончик с глазурью', 'Клубничная глазурь и посыпка', 170, '80 г'),
    ],
  },
  {
    id: 'lunch', name: 'Супы и горячее', description: 'С 12:00 до 22:00',
    parts: [
      { id: 'soups', name: 'Супы', description: 'Варим каждое утро', dishes: [], also: ['pumpkin-soup', 'tomato-soup', 'borsch'] },
      {
        id: 'mains', name: 'Горячее', description: 'С пылу с жару', dishes: [], also: ['pasta', 'burger', 'pizza', 'salmon', 'dumplings'],
        parts: [{ id: 'lent', name: 'Постное меню', description: 'Вернётся весной', dishes: [], hasNoPicture: true }],
      },
    ],
    dishes: [
      dish('pumpkin-soup', 'Тыквенный суп', 'Со сливками и семечками', 350, '300 г', { badge: 'hit' }),
      dish('tomato-soup', 'Томатный суп', 'С базиликом и гренками', 340, '300 г'),
      dish('borsch', 'Борщ с говядиной', 'Со сметаной и чесночной булочкой', 390, '350 г'),
      dish('pasta', 'Паста с грибами', 'Белые грибы и пармезан', 490, '280 г'),
      dish('burger', 'Бургер с говядиной', 'Чеддер, огурчики, булочка бриошь', 520, '320 г', { extras: BURGER_EXTRAS }),
      dish('pizza', 'Пицца Маргарита', 'Моцарелла, томаты и свежий базилик', 540, '420 г', { extras: PIZZA_EXTRAS }),
      dish('salmon', 'Лосось на гриле', 'С лимоном и зелёным салатом', 790, '260 г'),
      dish('dumplings', 'Домашние пельмени', 'Лепим вручную, говядина и свинина', 420, '300 г', { extras: SAUCES }),
    ],
  },
  {
    id: 'salads', name: 'Салаты', description: 'Свежие и хрустящие',
    dishes: [
      dish('caesar', 'Цезарь с курицей', 'Романо, пармезан, гренки', 430, '240 г'),
      dish('greek', 'Греческий салат', 'Сыр фета, оливки, орегано', 390, '250 г'),
      dish('nicoise', 'Салат с тунцом', 'Яйцо, оливки и печёный картофель', 470, '260 г'),
      dish('burrata', 'Буррата с томатами', 'Сладкие томаты, базилик и песто', 590, '240 г', { badge: 'new' }),
      dish('beetroot', 'Салат со свёклой', 'Козий сыр и грецкий орех', 380, '220 г', { off: 'Сегодня закончился, вернётся завтра' }),
    ],
  },
  {
    id: 'drinks', name: 'Холодные напитки', description: 'Много льда',
    dishes: [
      dish('lemonade', 'Лимонад домашний', 'Лимон, мята и много льда', 240, '400 мл'),
      dish('berry-lemonade', 'Ягодный лимонад', 'Малина, смородина, лёд', 260, '400 мл'),
      dish('iced-latte', 'Айс-латте', 'Эспрессо, молоко и лёд', 280, '350 мл', { extras: COFFEE_EXTRAS }),
      dish('iced-tea', 'Холодный чай с персиком', 'Чёрный чай, персик и мята', 250, '400 мл'),
      dish('smoothie', 'Ягодный смузи', 'Клубника, черника и банан', 320, '300 мл', { isSoldOutToday: true }),
      dish('orange-juice', 'Апельсиновый сок', 'Отжимаем при вас', 290, '250 мл'),
    ],
  },
  {
    id: 'tea', name: 'Чай и какао', description: 'Греют с первого глотка',
    dishes: [
      dish('tea-buckthorn', 'Облепиховый чай', 'С мёдом и розмарином', 270, '400 мл'),
      dish('tea-ginger', 'Имбирный чай', 'С лимоном и мятой', 260, '400 мл'),
      dish('tea-green', 'Зелёный чай', 'Сенча с жасмином', 220, '400 мл'),
      dish('tea-black', 'Чёрный чай с чабрецом', 'Крупный лист из Краснодара', 220, '400 мл'),
      dish('mulled-juice', 'Вишнёвый глинтвейн', 'Без алкоголя, с корицей и бадьяном', 290, '300 мл', { badge: 'new' }),
      dish('cocoa', 'Какао с зефиром', 'Густое, на молоке', 260, '300 мл', { large: 50 }),
    ],
  },
  {
    id: 'sets', name: 'Выгодные наборы', description: 'Вместе дешевле', hasNoPicture: true,
    dishes: [
      dish('morning-set', 'Доброе утро', 'Завтрак и кофе на ваш выбор', 520, 'набор', {
        badge: 'hit',
        set: [
          { name: 'Завтрак', from: ['syrniki', 'omelette', 'porridge'] },
          { name: 'Кофе', from: ['cappuccino', 'latte', 'flat-white'] },
        ],
      }),
      dish('coffee-break', 'Кофе-пауза', 'Кофе и выпечка из печи', 340, 'набор', {
        set: [
          { name: 'Кофе', from: ['cappuccino', 'latte'] },
          { name: 'Выпечка', from: ['croissant', 'cinnamon-roll', 'muffin'] },
        ],
      }),
      dish('lunch-for-two', 'Обед на двоих', 'Два горячих и два напитка', 1190, 'набор', {
        oldPrice: 1390,
        set: [
          { name: 'Первое блюдо', from: ['pasta', 'burger', 'pizza', 'dumplings'] },
          { name: 'Второе блюдо', from: ['pasta', 'burger', 'pizza', 'dumplings'] },
          { name: 'Первый напиток', from: ['lemonade', 'berry-lemonade', 'iced-latte'] },
          { name: 'Второй напиток', from: ['lemonade', 'berry-lemonade', 'iced-latte'] },
        ],
      }),
    ],
  },
  { id: 'gift-cards', name: 'Подарочные карты', description: 'Для тех, у кого всё есть', dishes: [], link: '/pages/gift-cards' },
];

/** What is on offer; `DEMO_MENU=big` makes a thousand dishes of it, to see how the app bears that. */
export const MENU: Category[] = process.env['DEMO_MENU'] === 'big' ? enlarge(CAFE_MENU, 40, 25) : CAFE_MENU;

/** The same dishes again and again, as one place after the other would cook them. */
function enlarge(menu: Category[], categories: number, dishes: number): Category[] {
  // Looks at the top categories only. That finds every dish as long as the parts have none of
  // their own and merely name them in also.
  const all = menu.flatMap((category) => category.dishes);
  // Only the missing categories are made: the menu has 10, so 40 asks for 30 more. If the menu
  // already had more than that, the length would be negative, which Array.from takes as 0.
  const copies = Array.from({ length: categories - menu.length }, (_, index): Category => {
    // The remainder goes through the menu again and again. A copy takes just these three fields,
    // so it has no parts, link or also, and even a copy of the gift cards becomes an ordinary
    // category with dishes.
    const { id, name, description } = menu[index % menu.length]!;
    // Starts at 2 because the original counts as the first. Index 13 is the fourth category in
    // round 13 / 10, rounded down, + 2 = 3, so its id is "desserts-3".
    const round = Math.floor(index / menu.length) + 2;
    return { id: `${id}-${round}`, name: `${name} ${round}`, description, dishes: [] };
  });
  // Originals are filled up as well as copies. They keep their own dishes in front and get only as
  // many more as are missing: breakfast has 8 and receives 17. With 25 in each of 40 categories
  // that makes 1000.
  return [...menu, ...copies].map((category, index) => ({
    ...category,
    dishes: [
      ...category.dishes,
      ...Array.from({ length: dishes - category.dishes.length }, (_, place) => {
        // Each category starts 7 dishes further on than the one before, so neighbours don't open
        // with the same dish. Index 10 and place 0 give 70 % 60 = 10, the flat white. No model
        // comes twice among the dishes added to one category, because at most 25 are taken from
        // 60.
        const model = all[(index * 7 + place) % all.length]!;
        // The copy gets a new id below, so it has to name the dish whose picture it borrows.
        // Clearing onlyAt frees copies of the cold brew from the two cafés of the original. Price,
        // badge, additions and the choices of a set stay as they were.
        const copy = { ...model, picture: model.id, onlyAt: undefined };
        // The category's id and the place keep the new id unique. The number in the name is that
        // of the category, so all the dishes added to one category have the same number.
        return { ...copy, id: `${category.id}-${place}`, name: `${model.name} № ${index + 1}` };
      }),
    ],
  }));
}
