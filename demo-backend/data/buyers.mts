/*
 * Makes the two buyers that the server starts with, one with a full account and one with little
 * more than a name. The long history isn't written out: a fixed list of visits is repeated for
 * several rounds, and each visit is priced into a purchase and, where it has a type, an order.
 * Dates are counted in days back from today, so the data keeps its age whenever it is made.
 * Purchases, orders, addresses and reviews refer to one another by id or by equal text, and have
 * to be changed together.
 */
import { randomUUID } from 'node:crypto';
import { daysAgo } from '../dates.mts';
import { newBuyer } from '../state/buyer.mts';
import { itemOfLine, priceLine } from '../state/pricing.mts';
import type { Buyer, Message, Order, Purchase } from '../state/types.mts';

/** The people whom the venue already knows when the server starts for the first time. */
export function seedBuyers(): Buyer[] {
  return [regular(), friend()];
}

/** A regular guest with a long history, the one to sign in with to see everything. */
function regular(): Buyer {
  // Both lists must come from the same call: the ids that tie an order to its purchase are random
  // and differ the next time.
  const { purchases, orders } = history();
  // A negative number of days lies ahead: what came 1 day ago and expires at -179 lasts 180 days,
  // while the 150 of 4 days ago last 4 + 26 = 30. The reviews of 21 and 64 days ago stand in
  // messages() too, with the same time, text and rating, so edit both places.
  return {
    ...newBuyer('79000000001', {
      name: 'Анна',
      surname: 'Смирнова',
      email: 'anna@example.com',
      gender: 'female',
      birth_date: '1992-05-14',
      child1_name: 'Миша',
      child1_birth_date: '2018-09-03',
      child1_gender: 'male',
    }),
    balance: { accumulated: 486, action: 150, present: 100 },
    transactions: [
      { sum: 38, at: daysAgo(1, 9, 12), expireAt: daysAgo(-179) },
      { sum: 150, at: daysAgo(4, 12, 0), expireAt: daysAgo(-26) },
      { sum: -120, at: daysAgo(6, 19, 40) },
      { sum: 61, at: daysAgo(6, 19, 41), expireAt: daysAgo(-174) },
      { sum: 100, at: daysAgo(13, 15, 5), expireAt: daysAgo(-167) },
      { sum: 45, at: daysAgo(15, 8, 50), expireAt: daysAgo(-165) },
      { sum: -200, at: daysAgo(22, 20, 15) },
      { sum: 72, at: daysAgo(22, 20, 16), expireAt: daysAgo(-158) },
      { sum: 200, at: daysAgo(240, 11, 0) },
    ],
    purchases,
    orders,
    stamps: {
      coffee: [{ sale_point_id: 'rubinshteina', value: 4 }],
      croissant: [
        { sale_point_id: 'rubinshteina', value: 2 },
        { sale_point_id: 'petrogradskaya', value: 1 },
      ],
    },
    cards: [
      {
        id: 'card-1',
        card_type: 'mir',
        card_number: '2200********4417',
        is_recurrent: true,
      },
      {
        id: 'card-2',
        card_type: 'visa',
        card_number: '4276********1083',
        is_recurrent: true,
      },
    ],
    addresses: [
      {
        id: 'home',
        city: 'Санкт-Петербург',
        street: 'ул. Ломоносова',
        house: '14',
        apartment: '27',
        porch: '2',
        level: '5',
        door_phone: '27',
      },
      {
        id: 'work',
        city: 'Санкт-Петербург',
        street: 'Невский проспект',
        house: '88',
        bld: '2',
        apartment: '',
        porch: '1',
        level: '3',
        door_phone: '',
      },
    ],
    messages: messages(),
    gifts: ['croissant', 'cappuccino'],
    reviews: [
      {
        date: daysAgo(21, 10, 0),
        sale_point_id: 'rubinshteina',
        rating: 5,
        message: 'Лучшие булочки с корицей в городе, и бариста помнит, что я люблю.',
        images: [],
      },
      {
        date: daysAgo(64, 14, 0),
        sale_point_id: 'petrogradskaya',
        rating: 4,
        message: 'Уютно и вкусно, но в субботу пришлось подождать столик.',
        images: [],
      },
    ],
    referralCode: 'ANNA27',
    amountReferrals: 3,
  };
}

/** Newest first; four of the last month, and older ones. */
function messages(): Message[] {
  // The id is made of the days alone, so no two messages may share a day. What is in rest comes
  // last and wins, which is how a message becomes unread in spite of the default.
  const note = (days: number, time: [number, number], message: string, rest: Partial<Message> = {}) => ({
    id: `message-${days}`,
    created_at: daysAgo(days, ...time),
    read: true,
    message,
    ...rest,
  });
  // Nothing sorts this list, so a new message has to be put in its place by age. Pictures of a
  // message are a JSON string, unlike the plain array in a review.
  return [
    note(0, [9, 30], 'Доброе утро, Анна! Сегодня до 12:00 круассан к любому кофе за 90 ₽.', {
      read: false,
      push_image_url: '/pictures/banner-croissant.svg',
      push_button_title: 'Выбрать кофе',
      push_button_action_code: 'shop_group',
      push_button_action_params: 'coffee',
    }),
    note(4, [12, 0], 'Начислили 150 бонусов к празднику.\nУспейте потратить до конца января!', {
      read: false,
      push_button_title: 'Мои покупки',
      push_button_action_code: 'purchase_history',
    }),
    note(12, [17, 20], 'У Новой Голландии горит камин: пледы, игры и второе какао за полцены.', {
      push_image_url: '/pictures/interior-novaya-gollandiya.svg',
      push_button_title: 'Читать',
      push_button_action_code: 'content_item',
      push_button_action_params: 'fireside',
    }),
    note(21, [10, 0], 'Лучшие булочки с корицей в городе, и бариста помнит, что я люблю.', {
      rating: 5,
      images: JSON.stringify(
        ['cinnamon-roll', 'cappuccino', 'interior-rubinshteina'].map((picture) => ({
          src: `/pictures/${picture}.svg`,
          width: 600,
          height: 400,
        })),
      ),
    }),
    note(35, [11, 0], 'Спасибо за отзыв! Передали пекарям, они улыбаются до сих пор.'),
    note(44, [18, 0], 'Открылись у Новой Голландии. Приходите греться у воды.'),
    note(64, [14, 0], 'Уютно и вкусно, но в субботу пришлось подождать столик.', { rating: 4 }),
    note(65, [12, 10], 'Анна, простите за ожидание. В субботу теперь работают двое бариста.'),
    note(90, [16, 0], 'Осеннее меню: тыква, груша и пряности. Вопросы — на hello@example.com.'),
    note(240, [11, 0], 'Добро пожаловать! Дарим 200 бонусов на первый кофе.'),
  ];
}

function friend(): Buyer {
  // All but the name, surname and referral code is left as newBuyer makes it.
  const buyer = newBuyer('79000000002', { name: 'Пётр', surname: 'Волков' });
  return { ...buyer, referralCode: 'PETR02' };
}

/** One week of visits: how the food was ordered, where from, and what. */
const VISITS: [type: string, salePointId: string, dishes: string[]][] = [
  ['', 'rubinshteina', ['cappuccino', 'croissant']],
  ['delivery', 'rubinshteina', ['pumpkin-soup', 'caesar', 'lemonade', 'honey-cake']],
  ['takeaway', 'petrogradskaya', ['flat-white', 'cinnamon-roll', 'bread']],
  ['', 'petrogradskaya', ['pancakes', 'latte']],
  ['delivery', 'rubinshteina', ['burger', 'pasta', 'berry-lemonade', 'berry-lemonade']],
  ['preorder', 'novaya-gollandiya', ['syrniki', 'omelette', 'raf', 'orange-juice']],
  ['', 'novaya-gollandiya', ['espresso', 'cookie']],
];
/**
 * Six rounds of seven visits make 42 purchases, and the four visits with a type in each round make
 * 24 orders.
 */
const ROUNDS = 6;

/** Some nine months, newest first: every purchase made in the app has its order. */
function history(): { purchases: Purchase[]; orders: Order[] } {
  const purchases: Purchase[] = [];
  const orders: Order[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const [index, [type, sale_point_id, dishes]] of VISITS.entries()) {
      // Counts on through all the rounds and sets date and code. Round 2, index 3 is visit 17: 1 +
      // 17 * 6 = 103 days ago, at 15:41, since 17 * 13 = 221 leaves 41 minutes, with the code 4187
      // - 17 * 31 = 3660. A higher number is always an older visit, which keeps the lists newest
      // first.
      const visit = round * VISITS.length + index;
      // Deliveries cost 150 here, and the second visit of each round pays 120 of its bill with
      // bonuses.
      const purchase: Purchase = {
        ...bill(dishes, type === 'delivery' ? 150 : 0, index === 1 ? 120 : 0),
        id: randomUUID(),
        date: daysAgo(1 + visit * 6, 9 + index * 2, (visit * 13) % 60),
        code: String(4187 - visit * 31),
        type,
        sale_point_id,
        completed: true,
      };
      purchases.push(purchase);
      // A visit with an empty type remains a purchase without order_id.
      if (!type) {
        continue;
      }
      // The two point at each other by id. The purchase is already in its list, but the list holds
      // the same object, so the order_id set below still shows there.
      const order: Order = { id: randomUUID(), purchase_id: purchase.id, readyAt: purchase.date };
      if (type === 'delivery') {
        // Has to be the id of one of the addresses in regular().
        order.address_id = 'home';
      }
      purchase.order_id = order.id;
      orders.push(order);
    }
  }
  return { purchases, orders };
}

function bill(dishes: string[], delivery_cost: number, write_off_bonus: number) {
  // The set leaves one line for each dish, in the order of first mention, and the count comes from
  // the full list: two berry lemonades become one line with a count of 2. A dish that priceLine
  // knows nothing of drops out of the bill without an error.
  const items = [...new Set(dishes)]
    .map((id) => priceLine({ id, count: dishes.filter((dish) => dish === id).length }))
    .filter((line) => line !== undefined)
    .map(itemOfLine);
  // Dishes for 1000 with delivery for 150 and 120 bonuses spent come to 1030, and 7% of that,
  // 72.1, is rounded to 72 new bonuses. Delivery therefore earns bonuses too, and spent bonuses
  // earn none.
  const payment_amount = items.reduce((sum, { amount }) => sum + amount, 0) + delivery_cost - write_off_bonus;
  const write_on_bonus = Math.round(payment_amount * 0.07);
  return { items, delivery_cost, discount: 0, write_off_bonus, write_on_bonus, payment_amount };
}
