/*
 * Holds the demo's articles and finds them by id. `newsFor` lists the news that suits a brand,
 * while `article` looks through everything: news, the page about the café, the gift, one page for
 * each sale point and, when none of these fits, a page made on the spot from a product. The fixed
 * articles and those of the places are built once, when the module loads; dish pages are built
 * anew on each call.
 */
import { product } from './products.mts';
import { interiorOf, SALE_POINTS } from './places.mts';

interface Article {
  /**
   * Shared by all kinds of article, since `article` searches them as one list and the first match
   * wins. The prefixes `place-` and `dish-` keep generated ids apart from the handwritten ones.
   */
  id: string;
  title: string;
  lead: string;
  /** The first one stands in the list; all of them above the text. */
  pictures: string[];
  /**
   * HTML, with links whose classes name what a button does, such as `order-delivery` or `booking`.
   * Articles with such a row of buttons also set `css` to `BUTTONS`, as the styles come only with
   * the article.
   */
  text: string;
  /**
   * What `param` holds depends on `action`: a category for `shop_group`, a product id for
   * `shop_product`. Other actions here go without it.
   */
  button?: { text: string; action: string; param?: string };
  /** A page that plays it. */
  video?: string;
  /** Café that the buttons inside the text are about. */
  place?: string;
  /** The brand that the café's orders go to. */
  brand?: string;
  css?: string;
  /** Parnix has buttons of its own. */
  forParnix?: boolean;
}

/**
 * Two buttons share a row: two bases of 40% and the gap fit, a third would make 120% and wraps.
 * Growing then fills the row, so a button left alone takes its full width. `main` has a basis of
 * 100% and stands on a row of its own. In the fireside article that makes one wide button above
 * two rows of two. The rules apply only inside an `.element`.
 */
const BUTTONS = `.element .buttons { display: flex; flex-wrap: wrap; gap: 8px; margin: 20px 0 4px; }
  .element .button { flex: 1 1 40%; box-sizing: border-box; padding: 14px 12px; border-radius: 16px;
    background: var(--c-brand-soft); color: var(--c-brand); font-weight: 600; text-align: center; text-decoration: none; }
  .element .button.main { flex-basis: 100%; background: var(--c-brand); color: var(--c-on-brand); }`;

/** News, offers and stories of the venue. */
const ARTICLES: Article[] = [
  {
    id: 'fireside',
    title: 'Вечера у камина',
    lead: 'До конца января: какао, пледы и настольные игры',
    pictures: ['interior-novaya-gollandiya', 'banner-winter', 'news-opening'],
    text: `<p>С шести вечера в кофейне у Новой Голландии горит камин. Пледы на каждом кресле, игры на полке, а второе какао — за полцены.</p>
      <p>Не хочется выходить на мороз? Привезём тёплый ужин домой.</p>
      <div class="buttons">
        <a class="button main order-delivery">Заказать домой</a>
        <a class="button booking">Забронировать</a>
        <a class="button menu /pages/fireside-menu">Меню вечера</a>
        <a class="button route">Как добраться</a>
        <a class="button yandex-taxi">Такси</a>
      </div>
      <p>Вопросы? <a class="telephone" href="tel:+78120000002">+7 812 000-00-02</a></p>
      <p><a class="close-window" href="#">Вернуться</a></p>`,
    place: 'novaya-gollandiya',
    css: BUTTONS,
    forParnix: false,
  },
  {
    id: 'collect-bonuses',
    title: 'Три способа накопить бонусы',
    lead: 'Друзья, соцсети и подарки',
    pictures: ['banner-friend'],
    text: `<p>Бонусы приходят не только за кофе.</p>
      <div class="buttons">
        <a class="button main earn-bonuses">Заработать в соцсетях</a>
        <a class="button invite-friend">Пригласить друга</a>
        <a class="button present-bonuses">Подарить бонусы</a>
      </div>`,
    css: BUTTONS,
    forParnix: true,
  },
  {
    id: 'croissant-deal',
    title: 'Круассан за 90 ₽ к любому кофе',
    lead: 'Каждый день до 12:00',
    pictures: ['banner-croissant'],
    text: '<p>Утро начинается с хруста. До полудня берите любой кофе — и круассан из первой партии обойдётся вдвое дешевле.</p><p>Предложение работает во всех наших кафе и в приложении.</p>',
    button: { text: 'Выбрать кофе', action: 'shop_group', param: 'coffee' },
  },
  {
    id: 'winter-menu',
    title: 'Зимнее меню',
    lead: 'Тыквенный суп, облепиховый чай и какао',
    pictures: ['banner-winter'],
    text: '<p>Три блюда, от которых теплеет: густой тыквенный суп со сливками, облепиховый чай с розмарином и какао с зефиром.</p><p>Готовим до конца февраля.</p>',
    button: { text: 'Открыть меню', action: 'shop' },
  },
  {
    id: 'bread-story',
    title: 'Как мы печём хлеб',
    lead: 'Закваске уже семь лет, и у неё есть имя',
    pictures: ['news-bread'],
    text: '<p>Нашу закваску зовут Марфа. Пекари кормят её мукой дважды в день, а тесто зреет восемнадцать часов — поэтому корочка хрустит, а мякиш остаётся влажным.</p><p>Первый хлеб выходит из печи в семь утра.</p>',
    button: { text: 'Выпечка', action: 'shop_group', param: 'bakery' },
  },
  {
    id: 'latte-art',
    title: 'Сердце на капучино: урок за минуту',
    lead: 'Смотрите и повторяйте дома',
    pictures: ['news-barista'],
    text: '<p>Питчер держим низко, струю ведём от середины, а в конце быстро проводим линию. Первые десять сердец похожи на яблоки — это нормально.</p>',
    button: { text: 'Записаться на мастер-класс', action: 'signup' },
    video: '/pages/latte-art',
  },
  {
    id: 'marata-bakery',
    title: 'Вечерний хлеб на Марата',
    lead: 'Последняя партия выходит из печи в 18:00',
    pictures: ['news-bread', 'banner-croissant'],
    text: `<p>Пекарня на Марата открывается после перерыва в четыре, а к шести готов ржаной на закваске. Отложим буханку, если заказать заранее.</p>
      <div class="buttons"><a class="button main order-delivery">Заказать</a></div>`,
    place: 'marata',
    brand: 'bakery',
    css: BUTTONS,
    forParnix: false,
  },
  {
    id: 'barista-class',
    title: 'Мастер-класс бариста',
    lead: 'По субботам в 12:00',
    pictures: ['news-barista'],
    text: '<p>Научим взбивать молоко, рисовать сердце и варить кофе дома так, чтобы не хотелось уходить. Группа — до шести человек, фартук подарим.</p>',
    button: { text: 'Записаться', action: 'signup' },
  },
  {
    id: 'new-cafe',
    title: 'Открылись у Новой Голландии',
    lead: 'Камин, терраса и завтраки весь день',
    pictures: ['news-opening'],
    text: '<p>Наша третья кофейня в Петербурге стоит у самой воды. В первый месяц угощаем какао каждого, кто пришёл с коньками.</p>',
    button: { text: 'Как добраться', action: 'sale_point_map' },
  },
  {
    id: 'holiday-hours',
    title: 'Как работаем в праздники',
    lead: '31 декабря до 20:00, 1 января с полудня',
    pictures: [],
    text: '<p><b>31 декабря</b> — до 20:00<br><b>1 января</b> — с 12:00<br><b>2–8 января</b> — как обычно</p><p>Доставка в новогоднюю ночь отдыхает вместе с нами.</p>',
  },
];

/**
 * Kept out of `ARTICLES` so that it never shows up in the news; it is reached only through its id.
 */
const ABOUT: Article = {
  id: 'about',
  title: 'О кафе',
  lead: 'Кофе, завтраки и своя пекарня',
  pictures: ['interior'],
  text: '<p>Мы открылись в 2017 году с одной печью и четырьмя столиками. Печей теперь пять, а правило осталось прежним: готовить так, как готовили бы дома для друзей.</p><p>Зёрна обжариваем сами, ягоды берём у фермеров Ленинградской области, вчерашний хлеб отдаём приюту.</p>',
  button: { text: 'Наши кафе', action: 'sale_point_list' },
};

/** Given out by a button in the news of the Ostravel brand. */
const GIFT: Article = {
  id: 'gift',
  title: 'Ваш подарок',
  lead: '',
  pictures: ['banner-croissant'],
  text: '<p>Покажите этот экран на кассе, и мы угостим вас круассаном.</p>',
};

/**
 * One article for each sale point, with the point's own id in `place` and the prefixed one in
 * `id`. The list is made at load time, so sale points added to the array later get no article.
 */
const PLACES: Article[] = SALE_POINTS.map((point) => ({
  id: `place-${point.id}`,
  title: point.name,
  lead: point.address_street,
  pictures: [interiorOf(point.id)],
  place: point.id,
  text: point.mobile_app_description,
}));

/** News of a brand, newest first. */
export function newsFor(edition: string): Article[] {
  // `??` binds more loosely than `===`, so an article without `forParnix` compares the brand test
  // with itself and passes for every brand. With `true` it passes for Parnix alone, with `false`
  // for all but Parnix: `collect-bonuses` is for Parnix only, `fireside` for the others. The order
  // of `ARTICLES` is kept, so a new article goes where it should appear in the list.
  return ARTICLES.filter(({ forParnix }) => (forParnix ?? edition === 'parnix') === (edition === 'parnix'));
}

export function article(id: string): Article | undefined {
  // No brand is checked here: an article that `newsFor` leaves out for a brand still opens by its
  // id. Products come last, so they are looked up only when no fixed article has the id.
  return [...ARTICLES, ABOUT, GIFT, ...PLACES].find((known) => known.id === id) ?? dishArticle(id);
}

/** A dish in a menu of articles. */
function dishArticle(id: string): Article | undefined {
  // Only a prefix at the very start is cut off; an id without one goes to the lookup unchanged.
  const dish = product(id.replace(/^dish-/, ''));
  // The second test turns down bare product ids: `dish-latte` becomes `latte`, differs from the id
  // asked for and gives a page, while plain `latte` equals the product's id and gives undefined,
  // just as an unknown dish does.
  return dish && id !== dish.id
    ? {
        id,
        title: dish.name,
        lead: dish.short_description,
        pictures: [dish.id],
        text: dish.description,
        button: { text: 'Заказать', action: 'shop_product', param: dish.id },
      }
    : undefined;
}
