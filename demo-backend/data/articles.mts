import { interiorOf, SALE_POINTS } from './places.mts';

interface Article {
  id: string;
  title: string;
  lead: string;
  picture: string;
  text: string;
  button?: { text: string; action: string; param?: string };
}

/** News, offers and stories of the venue. */
export const ARTICLES: Article[] = [
  {
    id: 'croissant-deal',
    title: 'Круассан за 90 ₽ к любому кофе',
    lead: 'Каждый день до 12:00',
    picture: 'banner-croissant',
    text: '<p>Утро начинается с хруста. До полудня берите любой кофе — и круассан из первой партии обойдётся вдвое дешевле.</p><p>Предложение работает во всех наших кафе и в приложении.</p>',
    button: { text: 'Выбрать кофе', action: 'shop_group', param: 'coffee' },
  },
  {
    id: 'winter-menu',
    title: 'Зимнее меню',
    lead: 'Тыквенный суп, облепиховый чай и какао',
    picture: 'banner-winter',
    text: '<p>Три блюда, от которых теплеет: густой тыквенный суп со сливками, облепиховый чай с розмарином и какао с зефиром.</p><p>Готовим до конца февраля.</p>',
    button: { text: 'Открыть меню', action: 'shop' },
  },
  {
    id: 'bread-story',
    title: 'Как мы печём хлеб',
    lead: 'Закваске уже семь лет, и у неё есть имя',
    picture: 'news-bread',
    text: '<p>Нашу закваску зовут Марфа. Пекари кормят её мукой дважды в день, а тесто зреет восемнадцать часов — поэтому корочка хрустит, а мякиш остаётся влажным.</p><p>Первый хлеб выходит из печи в семь утра.</p>',
    button: { text: 'Выпечка', action: 'shop_group', param: 'bakery' },
  },
  {
    id: 'barista-class',
    title: 'Мастер-класс бариста',
    lead: 'По субботам в 12:00',
    picture: 'news-barista',
    text: '<p>Научим взбивать молоко, рисовать сердце и варить кофе дома так, чтобы не хотелось уходить. Группа — до шести человек, фартук подарим.</p>',
    button: { text: 'Записаться', action: 'signup' },
  },
  {
    id: 'new-cafe',
    title: 'Открылись у Новой Голландии',
    lead: 'Камин, терраса и завтраки весь день',
    picture: 'news-opening',
    text: '<p>Наша третья кофейня в Петербурге стоит у самой воды. В первый месяц угощаем какао каждого, кто пришёл с коньками.</p>',
    button: { text: 'Как добраться', action: 'sale_point_map' },
  },
];

const ABOUT: Article = {
  id: 'about',
  title: 'О кафе',
  lead: 'Кофе, завтраки и своя пекарня',
  picture: 'interior',
  text: '<p>Мы открылись в 2017 году с одной печью и четырьмя столиками. Печей теперь пять, а правило осталось прежним: готовить так, как готовили бы дома для друзей.</p><p>Зёрна обжариваем сами, ягоды берём у фермеров Ленинградской области, вчерашний хлеб отдаём приюту.</p>',
  button: { text: 'Наши кафе', action: 'sale_point_list' },
};

const PLACES: Article[] = SALE_POINTS.map((point) => ({
  id: `place-${point.id}`,
  title: point.name,
  lead: point.address_street,
  picture: interiorOf(point.id),
  text: point.mobile_app_description,
}));

export function article(id: string): Article | undefined {
  return [...ARTICLES, ABOUT, ...PLACES].find((known) => known.id === id);
}
