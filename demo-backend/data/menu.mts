import { BREAKFAST_EXTRAS, COFFEE_EXTRAS, type Extras } from './extras.mts';

/** What the kitchen sells. */
export interface Dish extends DishDetails {
  id: string;
  name: string;
  about: string;
  price: number;
  /** Weight or volume as written in the menu. */
  size: string;
}

interface DishDetails {
  oldPrice?: number;
  badge?: 'new' | 'hit';
  /** Surcharge for the large cup. */
  large?: number;
  isByWeight?: boolean;
  extras?: Extras;
  /** Choices of a set. */
  set?: { name: string; from: string[] }[];
  /** Why the dish can't be ordered now. */
  off?: string;
}

interface Category {
  id: string;
  name: string;
  description: string;
  dishes: Dish[];
}

export const SHOWCASE = {
  id: 'main-menu',
  client_organization_brand_id: 'kitchen',
  city_ids: ['spb', 'msk'],
};

const dish = (
  id: string,
  name: string,
  about: string,
  price: number,
  size: string,
  details: DishDetails = {},
): Dish => ({ id, name, about, price, size, ...details });

const coffee = { large: 50, extras: COFFEE_EXTRAS };

// prettier-ignore
export const MENU: Category[] = [
  {
    id: 'breakfast', name: 'Завтраки', description: 'Весь день',
    dishes: [
      dish('syrniki', 'Сырники с малиной', 'Из фермерского творога, со сметаной', 390, '240 г', { badge: 'hit', extras: BREAKFAST_EXTRAS }),
      dish('pancakes', 'Панкейки с ягодами', 'Пышные, с кленовым сиропом', 420, '260 г', { extras: BREAKFAST_EXTRAS }),
      dish('omelette', 'Омлет с томатами', 'С сыром, зеленью и тостом', 360, '230 г'),
      dish('porridge', 'Овсянка с ягодами', 'На миндальном молоке, с орехами', 290, '280 г', { badge: 'new' }),
      dish('avocado-toast', 'Тост с авокадо', 'Яйцо пашот и цельнозерновой хлеб', 450, '220 г'),
    ],
  },
  {
    id: 'coffee', name: 'Кофе', description: 'Обжарка этой недели',
    dishes: [
      dish('cappuccino', 'Капучино', 'Двойной эспрессо и бархатное молоко', 230, '250 мл', { badge: 'hit', ...coffee }),
      dish('latte', 'Латте', 'Мягкий, с высокой шапкой пены', 250, '300 мл', coffee),
      dish('flat-white', 'Флэт уайт', 'Для тех, кто любит покрепче', 260, '200 мл', { extras: COFFEE_EXTRAS }),
      dish('espresso', 'Эспрессо', 'Бразилия и Эфиопия, нотка вишни', 160, '40 мл'),
      dish('raf', 'Раф лавандовый', 'На сливках, с лавандой', 310, '300 мл', { badge: 'new', ...coffee }),
    ],
  },
  {
    id: 'bakery', name: 'Выпечка', description: 'Из печи каждые два часа',
    dishes: [
      dish('croissant', 'Круассан', 'На сливочном масле, 27 слоёв', 180, '80 г', { badge: 'hit' }),
      dish('cinnamon-roll', 'Булочка с корицей', 'С ванильной глазурью', 210, '120 г'),
      dish('muffin', 'Маффин с черникой', 'Целая горсть ягод внутри', 190, '110 г'),
      dish('bread', 'Хлеб на закваске', 'Пшенично-ржаной, печём ночью', 260, '500 г'),
      dish('cookie', 'Печенье с шоколадом', 'На развес, с морской солью', 140, '100 г', { isByWeight: true }),
    ],
  },
  {
    id: 'desserts', name: 'Десерты', description: 'К чаю и просто так',
    dishes: [
      dish('honey-cake', 'Медовик', 'Двенадцать коржей и сметанный крем', 340, '150 г', { oldPrice: 390 }),
      dish('cheesecake', 'Чизкейк с вишней', 'Запечённый, на песочной основе', 360, '140 г'),
      dish('chocolate-cake', 'Шоколадный торт', 'Без муки, с тёмным шоколадом', 380, '130 г', { badge: 'new' }),
      dish('donut', 'Пончик с глазурью', 'Клубничная глазурь и посыпка', 170, '80 г'),
    ],
  },
  {
    id: 'lunch', name: 'Супы и горячее', description: 'С 12:00 до 22:00',
    dishes: [
      dish('pumpkin-soup', 'Тыквенный суп', 'Со сливками и семечками', 350, '300 г', { badge: 'hit' }),
      dish('tomato-soup', 'Томатный суп', 'С базиликом и гренками', 340, '300 г'),
      dish('pasta', 'Паста с грибами', 'Белые грибы и пармезан', 490, '280 г'),
      dish('burger', 'Бургер с говядиной', 'Чеддер, огурчики, булочка бриошь', 520, '320 г'),
    ],
  },
  {
    id: 'salads', name: 'Салаты', description: 'Свежие и хрустящие',
    dishes: [
      dish('caesar', 'Цезарь с курицей', 'Романо, пармезан, гренки', 430, '240 г'),
      dish('greek', 'Греческий салат', 'Сыр фета, оливки, орегано', 390, '250 г'),
      dish('beetroot', 'Салат со свёклой', 'Козий сыр и грецкий орех', 380, '220 г', { off: 'Сегодня закончился, вернётся завтра' }),
    ],
  },
  {
    id: 'drinks', name: 'Холодные напитки', description: 'Много льда',
    dishes: [
      dish('lemonade', 'Лимонад домашний', 'Лимон, мята и много льда', 240, '400 мл'),
      dish('berry-lemonade', 'Ягодный лимонад', 'Малина, смородина, лёд', 260, '400 мл'),
      dish('iced-latte', 'Айс-латте', 'Эспрессо, молоко и лёд', 280, '350 мл', { extras: COFFEE_EXTRAS }),
      dish('orange-juice', 'Апельсиновый сок', 'Отжимаем при вас', 290, '250 мл'),
    ],
  },
  {
    id: 'tea', name: 'Чай и какао', description: 'Греют с первого глотка',
    dishes: [
      dish('tea-buckthorn', 'Облепиховый чай', 'С мёдом и розмарином', 270, '400 мл'),
      dish('tea-green', 'Зелёный чай', 'Сенча с жасмином', 220, '400 мл'),
      dish('cocoa', 'Какао с зефиром', 'Густое, на молоке', 260, '300 мл', { large: 50 }),
    ],
  },
  {
    id: 'sets', name: 'Выгодные наборы', description: 'Вместе дешевле',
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
    ],
  },
];
