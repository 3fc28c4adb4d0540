import { randomUUID } from 'node:crypto';
import { daysAgo } from '../dates.mts';
import { newBuyer } from '../state/buyer.mts';
import type { Buyer, Order, Purchase } from '../state/types.mts';
import { product } from './menu.mts';
import { SALE_POINTS } from './places.mts';

/** The people whom the venue already knows when the server starts for the first time. */
export function seedBuyers(): Buyer[] {
  return [regular(), friend()];
}

/** A regular guest with a long history, the one to sign in with to see everything. */
function regular(): Buyer {
  const { purchases, orders } = history();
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
      coffee: [{ sale_point_name: SALE_POINTS[0].name, value: 4 }],
      croissant: [
        { sale_point_name: SALE_POINTS[0].name, value: 2 },
        { sale_point_name: SALE_POINTS[1].name, value: 1 },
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
    messages: [
      {
        id: 'message-4',
        created_at: daysAgo(0, 9, 30),
        read: false,
        message: 'Доброе утро! Сегодня до 12:00 круассан к любому кофе за 90 ₽.',
        push_image_url: '/pictures/banner-croissant.svg',
        push_button_title: 'Выбрать кофе',
        push_button_action_code: 'shop_group',
        push_button_action_params: 'coffee',
      },
      {
        id: 'message-3',
        created_at: daysAgo(4, 12, 0),
        read: false,
        message: 'Начислили 150 бонусов к празднику. Успейте потратить до конца января!',
        push_button_title: 'Посмотреть',
        push_button_action_code: 'purchase_history',
      },
      {
        id: 'message-2',
        created_at: daysAgo(12, 17, 20),
        read: true,
        message: 'Зимнее меню уже в кафе: тыквенный суп, облепиховый чай и какао с зефиром.',
        push_image_url: '/pictures/banner-winter.svg',
        push_button_title: 'Читать',
        push_button_action_code: 'content_item',
        push_button_action_params: 'winter-menu',
      },
      {
        id: 'message-1',
        created_at: daysAgo(20, 11, 0),
        read: true,
        message: 'Спасибо за отзыв! Передали пекарям, они улыбаются до сих пор.',
      },
      {
        id: 'message-0',
        created_at: daysAgo(26, 18, 0),
        read: true,
        message: 'Открылись у Новой Голландии. Приходите греться у камина.',
      },
    ],
    gifts: ['croissant', 'cappuccino'],
    reviews: [
      {
        date: daysAgo(21, 10, 0),
        sale_point_id: SALE_POINTS[0].id,
        rating: 5,
        message: 'Лучшие булочки с корицей в городе, и бариста помнит, что я люблю.',
        images: [],
      },
      {
        date: daysAgo(64, 14, 0),
        sale_point_id: SALE_POINTS[1].id,
        rating: 4,
        message: 'Уютно и вкусно, но в субботу пришлось подождать столик.',
        images: [],
      },
    ],
    referralCode: 'ANNA27',
    amountReferrals: 3,
  };
}

function friend(): Buyer {
  const buyer = newBuyer('79000000002', { name: 'Пётр', surname: 'Волков' });
  return { ...buyer, referralCode: 'PETR02' };
}

const BASKETS: [type: string, dishes: string[]][] = [
  ['', ['cappuccino', 'croissant']],
  ['delivery', ['pumpkin-soup', 'caesar', 'lemonade', 'honey-cake']],
  ['takeaway', ['flat-white', 'cinnamon-roll', 'bread']],
  ['', ['pancakes', 'latte']],
  ['delivery', ['burger', 'pasta', 'berry-lemonade', 'berry-lemonade']],
  ['preorder', ['syrniki', 'omelette', 'raf', 'orange-juice']],
  ['', ['espresso', 'cookie']],
];

/** Some eight months of visits: every purchase made in the app has its order. */
function history(): { purchases: Purchase[]; orders: Order[] } {
  const purchases: Purchase[] = [];
  const orders: Order[] = [];
  for (let visit = 0; visit < 34; visit++) {
    const [type, dishes] = BASKETS[visit % BASKETS.length];
    const date = daysAgo(1 + visit * 7 + (visit % 3), 9 + (visit % 11), (visit * 13) % 60);
    const point = SALE_POINTS[visit % 3];
    const items = [...new Set(dishes)].map((id) => {
      const { name, price } = product(id)!;
      const quantity = dishes.filter((dish) => dish === id).length;
      return {
        product_id: id,
        name,
        unit_type: 'piece' as const,
        quantity,
        price,
        amount: price * quantity,
      };
    });
    const sum = items.reduce((total, { amount }) => total + amount, 0);
    const delivery_cost = type === 'delivery' ? 150 : 0;
    const write_off_bonus = visit % 5 === 1 ? 120 : 0;
    const purchase: Purchase = {
      id: randomUUID(),
      date,
      code: String(4187 - visit * 31),
      type,
      sale_point_id: point.id,
      items,
      delivery_cost,
      discount: 0,
      write_off_bonus,
      write_on_bonus: Math.round((sum - write_off_bonus) * 0.07),
      payment_amount: sum + delivery_cost - write_off_bonus,
      completed: true,
    };
    if (type) {
      const order: Order = {
        id: randomUUID(),
        purchase_id: purchase.id,
        readyAt: date,
      };
      if (type === 'delivery') order.address_id = 'home';
      purchase.order_id = order.id;
      orders.push(order);
    }
    purchases.push(purchase);
  }
  return { purchases, orders };
}
