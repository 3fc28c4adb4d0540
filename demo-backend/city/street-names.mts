/*
 * Makes up Russian street names from a seed. The function that streetNames returns keeps the names
 * already given, a running turn and the misses of each kind, and composes candidates until one is
 * new. The turn goes into each draw of chance, so a name depends on the order of the calls as well
 * as on the seed.
 */
import { chance } from './chance.mts';

/** Stem and endings: "Кленов" with "ая улица", "ый переулок". */
const LOOKS =
  `Кленов:ый Берёзов:ый Рябинов:ый Ольхов:ый Липов:ый Дубов:ый Сиренев:ый Вишнёв:ый Яблонев:ый Орехов:ый
Садов:ый Парков:ый Лугов:ой Полев:ой Речн:ой Озёрн:ый Берегов:ой Портов:ый Лесн:ой Степн:ой Горн:ый
Мостов:ой Фонтанн:ый Колодезн:ый Мельничн:ый Кузнечн:ый Гончарн:ый Пекарн:ый Медов:ый Хлебн:ый Чайн:ый
Кофейн:ый Ярмарочн:ый Базарн:ый Почтов:ый Вокзальн:ый Театральн:ый Музейн:ый Книжн:ый Школьн:ый
Солнечн:ый Звёздн:ый Радужн:ый Снежн:ый Весенн:ий Летн:ий Осенн:ий Зимн:ий Утренн:ий Тих:ий Светл:ый
Ясн:ый Зелён:ый Красн:ый Голуб:ой Янтарн:ый Серебрян:ый Старинн:ый Широк:ий Привольн:ый Дружн:ый
Северн:ый Южн:ый Восточн:ый Западн:ый Морск:ой Корабельн:ый Якорн:ый Маячн:ый Ладожск:ий Онежск:ий
Волжск:ий Камск:ий Донск:ой Тверск:ой Тульск:ий Калужск:ий Рязанск:ий Смоленск:ий Псковск:ий`
    .split(/\s+/)
    .map((entry) => entry.split(':') as [stem: string, ending: string]);

/** "улица Строителей" */
const OF = `Строителей Пекарей Садовников Художников Музыкантов Моряков Лётчиков Учителей Врачей Печатников
Часовщиков Ткачей Гончаров Кузнецов Лодочников Рыбаков Путешественников Мечтателей Поэтов Механиков
Чехова Гоголя Пушкина Лермонтова Тургенева Некрасова Островского Крылова Гончарова Бунина Куприна
Чайковского Глинки Мусоргского Бородина Рахманинова Репина Левитана Шишкина Сурикова Серова Врубеля
Ломоносова Менделеева Попова Павлова Вавилова Вернадского Циолковского Королёва Гагарина Беринга
Крузенштерна Пржевальского Миклухо-Маклая Дежнёва Дружбы Надежды Мира Победы Согласия Радости`.split(/\s+/);

/**
 * A word listed twice is twice as likely: "проспект" holds two of four places.
 */
const KINDS = {
  main: ['проспект', 'проспект', 'бульвар', 'улица'],
  local: ['улица', 'переулок', 'проезд', 'улица', 'аллея'],
};

/** Names without end, none twice: once the plain ones run short, they carry numbers. */
export function streetNames(seed: number): (kind: keyof typeof KINDS) => string {
  const given = new Set<string>();
  const misses = { main: 0, local: 0 };
  let turn = 0;
  return (kind) => {
    for (;;) {
      // The turn moves on after a clash too, so that the next try draws afresh. Misses add up over
      // all calls for a kind: the first 400 leave the round at 0, and from then on it is 1 and
      // names begin with a number.
      const name = compose(seed, turn++, kind, Math.floor(misses[kind] / 400));
      if (!given.has(name)) {
        given.add(name);
        return name;
      }
      misses[kind]++;
    }
  };
}

function compose(seed: number, turn: number, street: keyof typeof KINDS, round: number): string {
  const kinds = KINDS[street];
  const kind = pick(kinds, chance(seed, turn, 1));
  const isShe = kind === 'улица' || kind === 'аллея';
  // Round 0 stays 0 and is dropped below; round 1 gives "2-я " before feminine words and "2-й "
  // before the others.
  const number = round && `${round + 1}-${isShe ? 'я' : 'й'} `;
  if (chance(seed, turn, 2) < 0.45) {
    return `${number || ''}${kind} ${pick(OF, chance(seed, turn, 3))}`;
  }
  const [stem, he] = pick(LOOKS, chance(seed, turn, 3));
  // Soft stems in "н" take "яя": "Весенняя", but "Тихая" and "Ладожская".
  const she = he === 'ий' && stem.endsWith('н') ? 'яя' : 'ая';
  return `${number || ''}${stem}${isShe ? she : he} ${kind}`;
}

/**
 * Needs a number from 0 up to but not including 1, and a list that isn't empty: 0.6 of four
 * entries gives index 2.
 */
function pick<T>(list: readonly T[], at: number): T {
  return list[Math.floor(at * list.length)] as T;
}

/** As it is written on the map, where room is short. */
export function shortName(name: string): string {
  // "аллея" has no short form here and stays whole.
  return name
    .replace('улица', 'ул.')
    .replace('переулок', 'пер.')
    .replace('проспект', 'просп.')
    .replace('бульвар', 'бул.')
    .replace('проезд', 'пр-д');
}
