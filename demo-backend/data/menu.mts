import { COFFEE_EXTRAS, BREAKFAST_EXTRAS, type Extras } from './extras.mts';

/** What the kitchen sells. A row says what a guest reads; the rest follows from it. */
interface Dish {
  id: string;
  name: string;
  about: string;
  price: number;
  /** Weight or volume as written in the menu. */
  size: string;
  old_price?: number;
  badge?: 'new' | 'hit';
  /** Larger cup for this much more. */
  large?: number;
  extras?: Extras;
  /** Choices of a set, by category. */
  set?: { name: string; from: string[] }[];
  /** Reason why the dish can't be ordered. */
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

export const MENU: Category[] = [
  {
    id: 'breakfast',
    name: 'Завтраки',
    description: 'Весь день',
    dishes: [
      {
        id: 'syrniki',
        name: 'Сырники с малиной',
        about: 'Из фермерского творога, со сметаной',
        price: 390,
        size: '240 г',
        badge: 'hit',
        extras: BREAKFAST_EXTRAS,
      },
      {
        id: 'pancakes',
        name: 'Панкейки с ягодами',
        about: 'Пышные, с кленовым сиропом',
        price: 420,
        size: '260 г',
        extras: BREAKFAST_EXTRAS,
      },
      {
        id: 'omelette',
        name: 'Омлет с томатами',
        about: 'С сыром, зеленью и тостом',
        price: 360,
        size: '230 г',
      },
      {
        id: 'porridge',
        name: 'Овсянка с грушей',
        about: 'На миндальном молоке, с орехами',
        price: 290,
        size: '280 г',
        badge: 'new',
      },
      {
        id: 'avocado-toast',
        name: 'Тост с авокадо',
        about: 'Яйцо пашот и цельнозерновой хлеб',
        price: 450,
        size: '220 г',
      },
    ],
  },
  {
    id: 'coffee',
    name: 'Кофе',
    description: 'Обжарка этой недели',
    dishes: [
      {
        id: 'cappuccino',
        name: 'Капучино',
        about: 'Двойной эспрессо и бархатное молоко',
        price: 230,
        size: '250 мл',
        badge: 'hit',
        large: 50,
        extras: COFFEE_EXTRAS,
      },
      {
        id: 'latte',
        name: 'Латте',
        about: 'Мягкий, с высокой шапкой пены',
        price: 250,
        size: '300 мл',
        large: 50,
        extras: COFFEE_EXTRAS,
      },
      {
        id: 'flat-white',
        name: 'Флэт уайт',
        about: 'Для тех, кто любит покрепче',
        price: 260,
        size: '200 мл',
        extras: COFFEE_EXTRAS,
      },
      {
        id: 'espresso',
        name: 'Эспрессо',
        about: 'Бразилия и Эфиопия, нотка вишни',
        price: 160,
        size: '40 мл',
      },
      {
        id: 'raf',
        name: 'Раф лавандовый',
        about: 'На сливках, с лавандой',
        price: 310,
        size: '300 мл',
        badge: 'new',
        large: 60,
        extras: COFFEE_EXTRAS,
      },
    ],
  },
  {
    id: 'bakery',
    name: 'Выпечка',
    description: 'Из печи каждые два часа',
    dishes: [
      {
        id: 'croissant',
        name: 'Круассан',
        about: 'На сливочном масле, 27 слоёв',
        price: 180,
        size: '80 г',
        badge: 'hit',
      },
      {
        id: 'cinnamon-roll',
        name: 'Булочка с корицей',
        about: 'С ванильной глазурью',
        price: 210,
        size: '120 г',
      },
      {
        id: 'muffin',
        name: 'Маффин с черникой',
        about: 'Целая горсть ягод внутри',
        price: 190,
        size: '110 г',
      },
      {
        id: 'bread',
        name: 'Хлеб на закваске',
        about: 'Пшенично-ржаной, печём ночью',
        price: 260,
        size: '500 г',
      },
      {
        id: 'cookie',
        name: 'Печенье с шоколадом',
        about: 'Тёплое, с морской солью',
        price: 130,
        size: '70 г',
      },
    ],
  },
  {
    id: 'desserts',
    name: 'Десерты',
    description: 'К чаю и просто так',
    dishes: [
      {
        id: 'honey-cake',
        name: 'Медовик',
        about: 'Двенадцать коржей и сметанный крем',
        price: 340,
        size: '150 г',
        old_price: 390,
      },
      {
        id: 'cheesecake',
        name: 'Чизкейк с вишней',
        about: 'Запечённый, на песочной основе',
        price: 360,
        size: '140 г',
      },
      {
        id: 'chocolate-cake',
        name: 'Шоколадный торт',
        about: 'Без муки, с бельгийским шоколадом',
        price: 380,
        size: '130 г',
        badge: 'new',
      },
      {
        id: 'donut',
        name: 'Пончик с глазурью',
        about: 'Клубничная глазурь и посыпка',
        price: 170,
        size: '80 г',
      },
    ],
  },
  {
    id: 'lunch',
    name: 'Супы и горячее',
    description: 'С 12:00 до 22:00',
    dishes: [
      {
        id: 'pumpkin-soup',
        name: 'Тыквенный суп',
        about: 'Со сливками и семечками',
        price: 350,
        size: '300 г',
        badge: 'hit',
      },
      {
        id: 'tomato-soup',
        name: 'Томатный суп',
        about: 'С базиликом и гренками',
        price: 340,
        size: '300 г',
      },
      {
        id: 'pasta',
        name: 'Паста с грибами',
        about: 'Белые грибы и пармезан',
        price: 490,
        size: '280 г',
      },
      {
        id: 'burger',
        name: 'Бургер с говядиной',
        about: 'Чеддер, огурчики, булочка бриошь',
        price: 520,
        size: '320 г',
      },
    ],
  },
  {
    id: 'salads',
    name: 'Салаты',
    description: 'Свежие и хрустящие',
    dishes: [
      {
        id: 'caesar',
        name: 'Цезарь с курицей',
        about: 'Романо, пармезан, гренки',
        price: 430,
        size: '240 г',
      },
      {
        id: 'greek',
        name: 'Греческий салат',
        about: 'Сыр фета, оливки, орегано',
        price: 390,
        size: '250 г',
      },
      {
        id: 'beetroot',
        name: 'Салат со свёклой',
        about: 'Козий сыр и грецкий орех',
        price: 380,
        size: '220 г',
        off: 'Сегодня закончился, вернётся завтра',
      },
    ],
  },
  {
    id: 'drinks',
    name: 'Холодные напитки',
    description: 'Без сахара или с ним',
    dishes: [
      {
        id: 'lemonade',
        name: 'Лимонад домашний',
        about: 'Лимон, мята и много льда',
        price: 240,
        size: '400 мл',
      },
      {
        id: 'berry-lemonade',
        name: 'Ягодный лимонад',
        about: 'Малина, смородина, лёд',
        price: 260,
        size: '400 мл',
      },
      {
        id: 'iced-latte',
        name: 'Айс-латте',
        about: 'Эспрессо, молоко и лёд',
        price: 280,
        size: '350 мл',
        extras: COFFEE_EXTRAS,
      },
      {
        id: 'orange-juice',
        name: 'Апельсиновый сок',
        about: 'Отжимаем при вас',
        price: 290,
        size: '250 мл',
      },
    ],
  },
  {
    id: 'tea',
    name: 'Чай и какао',
    description: 'Греют с первого глотка',
    dishes: [
      {
        id: 'tea-buckthorn',
        name: 'Облепиховый чай',
        about: 'С мёдом и розмарином',
        price: 270,
        size: '500 мл',
      },
      {
        id: 'tea-green',
        name: 'Зелёный чай',
        about: 'Сенча с жасмином',
        price: 220,
        size: '500 мл',
      },
      {
        id: 'cocoa',
        name: 'Какао с зефиром',
        about: 'Густое, на молоке',
        price: 260,
        size: '300 мл',
        large: 50,
      },
    ],
  },
  {
    id: 'sets',
    name: 'Выгодные наборы',
    description: 'Вместе дешевле',
    dishes: [
      {
        id: 'morning-set',
        name: 'Доброе утро',
        about: 'Завтрак и кофе на ваш выбор',
        price: 520,
        size: '1 набор',
        badge: 'hit',
        set: [
          { name: 'Завтрак', from: ['syrniki', 'omelette', 'porridge'] },
          { name: 'Кофе', from: ['cappuccino', 'latte', 'flat-white'] },
        ],
      },
      {
        id: 'coffee-break',
        name: 'Кофе-пауза',
        about: 'Капучино и выпечка из печи',
        price: 340,
        size: '1 набор',
        set: [
          { name: 'Кофе', from: ['cappuccino', 'latte'] },
          { name: 'Выпечка', from: ['croissant', 'cinnamon-roll', 'muffin'] },
        ],
      },
    ],
  },
];

const DISHES = new Map(MENU.flatMap(({ dishes }) => dishes).map((dish) => [dish.id, dish]));

/** A dish as the catalog sends it. */
export function product(id: string) {
  const dish = DISHES.get(id);
  return dish && describe(dish);
}

export type Product = NonNullable<ReturnType<typeof product>>;

export function productsOf(categoryId: string): Product[] {
  const category = MENU.find(({ id }) => id === categoryId);
  return (category?.dishes ?? []).map(describe);
}

export function allProducts(): Product[] {
  return [...DISHES.values()].map(describe);
}

function describe(dish: Dish) {
  const picture = `/pictures/${dish.id}.svg`;
  const [amount, unit] = dish.size.split(' ');
  const features = dish.large
    ? [
        {
          feature_id: 'regular',
          name: dish.size,
          is_default: true,
          price_diff: 0,
        },
        {
          feature_id: 'large',
          name: `${Number(amount) + 100} ${unit}`,
          is_default: false,
          price_diff: dish.large,
        },
      ]
    : [];
  return {
    id: dish.id,
    external_id: `till-${dish.id}`,
    name: dish.name,
    short_description: `${dish.about} · ${dish.size}`,
    description: `<p>${dish.about}.</p><p>${dish.size}</p>`,
    price: dish.price,
    old_price: dish.old_price ?? 0,
    price_factor: 0,
    price_unit: '',
    unit: 'шт',
    quantity_min: 1,
    quantity_increment: 1,
    image_url: picture,
    images_url: [picture],
    full_image_url: picture,
    features: Object.fromEntries(features.map((feature) => [feature.feature_id, feature])),
    modifiers: dish.extras?.modifiers ?? {},
    modifiers_info: dish.extras?.info ?? {},
    ...(dish.set && { kit: { groups: dish.set.map(kitGroup) } }),
    badge_name: dish.badge === 'new' ? 'Новинка' : dish.badge === 'hit' ? 'Хит' : '',
    badge_image: dish.badge ? `/pictures/badge-${dish.badge}.svg` : '',
    badge_is_active: Boolean(dish.badge),
    badge_style: '',
    active: !dish.off,
    hidden: false,
    available_today: !dish.off,
    error_message: dish.off ?? '',
    allowed_physical_sale_points: [] as { id: string }[],
    product_showcase_id: SHOWCASE.id,
    element_code: `product-${dish.id}`,
  };
}

function kitGroup({ name, from }: { name: string; from: string[] }, index: number): object {
  return {
    id: `choice-${index + 1}`,
    name,
    required: true,
    items: from.map((id) => product(id)),
  };
}
