/** Cities with a café, and the cafés themselves. */
export const CITIES: Record<string, string> = {
  spb: 'Санкт-Петербург',
  msk: 'Москва',
};

/** ".element" is the card that shows the text. */
const CARD_STYLE = `.element .where { color: #7c6a5d; margin-bottom: 12px; }
  .element .buttons { display: flex; flex-wrap: wrap; gap: 8px; margin: 20px 0; }
  .element .button { flex: 1 1 40%; box-sizing: border-box; padding: 14px 12px; border-radius: 16px;
    background: var(--c-brand); color: var(--c-on-brand); font-weight: 600; text-align: center; text-decoration: none; }
  .element .button.order-delivery { flex-basis: 100%; }
  .element .quiet { background: var(--c-brand-soft); color: var(--c-brand); }`;

/** Reach of a café's couriers in degrees of latitude: about three kilometres. */
const ZONE = 0.027;

/**
 * Sunday comes first because TODAY uses the result of getDay(), which is 0 for Sunday, as an index
 * here. Another order would shift the day off to a wrong weekday.
 */
export const WEEK = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

/**
 * Both times are "HH:MM" strings, or "--" for a café that never closes.
 */
type Hours = [from: string, till: string];

/** The days of the week, each with its hours; a day that is left out is a day off. */
export function schedule(hoursOf: (day: string) => Hours | undefined): string {
  // A day without hours yields an empty array, which flatMap drops, so a day off is absent from
  // all five maps below, in_work included.
  const days = WEEK.flatMap((day) => {
    const hours = hoursOf(day);
    return hours ? [{ day, hours }] : [];
  });
  // Runs over the same filtered days each time, which keeps the keys of the five maps identical.
  const map = (pick: (hours: Hours) => string) =>
    Object.fromEntries(days.map(({ day, hours }) => [day, pick(hours)]));
  // The first two and last two characters are taken, so "08:30" gives "08" and "30". The mark "--"
  // is two characters long, so both cuts return it whole and a round-the-clock café carries "--"
  // in all four time maps.
  return JSON.stringify({
    in_work: map(() => '1'),
    time_start_hours: map(([from]) => from.slice(0, 2)),
    time_start_minutes: map(([from]) => from.slice(-2)),
    time_end_hours: map(([, till]) => till.slice(0, 2)),
    time_end_minutes: map(([, till]) => till.slice(-2)),
  });
}

/**
 * Expects the short names from WEEK.
 */
const isWeekend = (day: string) => day === 'sat' || day === 'sun';

/** The same times every day, as a further stretch after a break. */
function everyDay(...[from, till]: Hours): string {
  // Wraps each value in an array of one, unlike schedule, which stores bare strings. For 16:00 to
  // 22:00 the start hours become { sun: ['16'], mon: ['16'], ... }.
  const map = (value: string) => Object.fromEntries(WEEK.map((day) => [day, [value]]));
  return JSON.stringify({
    in_work: map('1'),
    time_start_hours: map(from.slice(0, 2)),
    time_start_minutes: map(from.slice(-2)),
    time_end_hours: map(till.slice(0, 2)),
    time_end_minutes: map(till.slice(-2)),
  });
}

interface Place {
  /**
   * Must be unique, since lookups take the first match. It also names the picture of the room when
   * room is left out.
   */
  id: string;
  city: string;
  name: string;
  /** A house of the drawn city; the coordinates are its own. */
  address: string;
  about: string;
  latitude: number;
  longitude: number;
  /**
   * The optional third time replaces the opening time on Saturday and Sunday; the closing time
   * stays the same. "--" as the first time marks a café open round the clock.
   */
  hours: [from: string, till: string, weekendFrom?: string];
  /** Open again after a break. */
  evening?: Hours;
  /** Closed on the weekday on which the server was started. */
  isOffToday?: boolean;
  /**
   * Eleven digits with the country code first and no plus sign: cardOf adds the plus and splits
   * the digits into groups by position.
   */
  phone: string;
  /** The room that its picture shows, if not its own. */
  room?: string;
}

const PLACES: Place[] = [
  {
    id: 'rubinshteina',
    city: 'spb',
    name: 'На Рубинштейна',
    address: 'ул. Рубинштейна, 15',
    about: 'Наша первая кофейня: печь стоит прямо в зале, и к девяти утра пахнет корицей.',
    latitude: 59.921907,
    longitude: 30.339537,
    hours: ['08:00', '23:00', '09:00'],
    phone: '78120000015',
  },
  {
    id: 'petrogradskaya',
    city: 'spb',
    name: 'На Петроградской',
    address: 'Большой пр. П.С., 48',
    about: 'Два этажа, большие окна и детский уголок. По субботам варим кофе на пробу.',
    latitude: 59.967219,
    longitude: 30.28109,
    hours: ['08:00', '22:00', '09:00'],
    phone: '78120000048',
  },
  {
    id: 'novaya-gollandiya',
    city: 'spb',
    name: 'У Новой Голландии',
    address: 'наб. Адмиралтейского канала, 2',
    about: 'Летом — терраса у воды, зимой — камин и какао с зефиром.',
    latitude: 59.916068,
    longitude: 30.268806,
    hours: ['09:00', '23:00'],
    phone: '78120000002',
  },
  {
    id: 'liteyny',
    city: 'spb',
    name: 'На Литейном',
    address: 'Литейный проспект, 28',
    about: 'Открыто всю ночь: для тех, кто встречает рассвет на мосту.',
    latitude: 59.951339,
    longitude: 30.313252,
    hours: ['--', '--'],
    phone: '78120000028',
    room: 'rubinshteina',
  },
  {
    id: 'marata',
    city: 'spb',
    name: 'Пекарня на Марата',
    address: 'ул. Марата, 30',
    about: 'Днём печём, а к вечеру снова открываем двери.',
    latitude: 59.923204,
    longitude: 30.346786,
    hours: ['08:00', '13:00'],
    evening: ['16:00', '22:00'],
    phone: '78120000030',
    room: 'novaya-gollandiya',
  },
  {
    id: 'kamennoostrovsky',
    city: 'spb',
    name: 'На Каменноостровском',
    address: 'Каменноостровский проспект, 14',
    about: 'Маленькая кофейня во дворе, под старой липой.',
    latitude: 59.962636,
    longitude: 30.330621,
    hours: ['09:00', '21:00'],
    isOffToday: true,
    phone: '78120000014',
    room: 'petrogradskaya',
  },
  {
    id: 'pokrovka',
    city: 'msk',
    name: 'На Покровке',
    address: 'ул. Покровка, 27',
    about: 'Завтраки до четырёх и тихий двор, где можно поработать.',
    latitude: 55.752925,
    longitude: 37.649046,
    hours: ['08:00', '23:00', '09:00'],
    phone: '74950000027',
  },
  {
    id: 'patriarshie',
    city: 'msk',
    name: 'На Патриарших',
    address: 'Малая Бронная ул., 30',
    about: 'Маленький зал на двадцать мест и самая длинная витрина с десертами.',
    latitude: 55.766143,
    longitude: 37.594389,
    hours: ['09:00', '23:00'],
    phone: '74950000030',
  },
  {
    id: 'pyatnitskaya',
    city: 'msk',
    name: 'На Пятницкой',
    address: 'Пятницкая ул., 25',
    about: 'Кофе навынос быстрее, чем загорится зелёный.',
    latitude: 55.725452,
    longitude: 37.63946,
    hours: ['08:00', '22:00'],
    phone: '74950000025',
    room: 'pokrovka',
  },
];

/**
 * One object shared by all the points, so a change made through one of them would show in the
 * others.
 */
const SERVED = {
  delivery: true,
  takeaway: true,
  preorder: true,
  booking: true,
  in_institution: true,
};

/**
 * Worked out once at load, in the server's local time zone. It doesn't move on at midnight, so a
 * process that runs for days keeps the same day off.
 */
const TODAY = WEEK[new Date().getDay()];

/**
 * This map runs while the module loads. The helper functions further down are hoisted and can be
 * used already, but constants such as WEEK, ZONE, CARD_STYLE, SERVED and TODAY have to stay above
 * it, or loading fails with a ReferenceError.
 */
export const SALE_POINTS = PLACES.map((place) => {
  // Without a third time the weekend opens as weekdays do. For '08:00', '23:00', '09:00' Monday
  // runs from 08:00 to 23:00 and Saturday from 09:00 to 23:00.
  const [from, till, weekendFrom = from] = place.hours;
  // A JSON string that holds an array of one path, not an array itself.
  const picture = JSON.stringify([`/pictures/${interiorOf(place.id)}.svg`]);
  // Mind the order in address_coord: longitude comes first there, whereas the separate fields and
  // the rings name each value.
  return {
    id: place.id,
    city_id: place.city,
    name: place.name,
    address_street: place.address,
    short_description: `${place.address}<br>${timesOf(place)}`,
    mobile_app_description: `<p>${place.about}</p><p>Wi-Fi, розетки у каждого стола, можно с собакой.</p>`,
    phone_number: place.phone,
    latitude: place.latitude,
    longitude: place.longitude,
    address_coord: `(${place.longitude},${place.latitude})`,
    brand_logo: '/pictures/map-pin.svg',
    order_types_payment: SERVED,
    order_time: schedule((day) =>
      place.isOffToday && day === TODAY ? undefined : [isWeekend(day) ? weekendFrom : from, till],
    ),
    order_time_additional: place.evening ? everyDay(...place.evening) : null,
    delivery_zone: [ringAround(place.latitude, place.longitude)],
    delivery_zones: [
      {
        name: 'Доставка 60 минут',
        coordinates: ringAround(place.latitude, place.longitude),
      },
    ],
    mobile_app_content_items: [
      {
        id: `place-${place.id}`,
        content_style: CARD_STYLE,
        content_images: picture,
        content_images_preview: picture,
        image_ratio: 1.6,
        video_url: '',
        content_title: place.name,
        content_text: cardOf(place),
      },
    ],
  };
});

export type SalePoint = (typeof SALE_POINTS)[number];

/**
 * Takes any value, so a caller can pass an id that it hasn't checked. The comparison is strict: a
 * value that isn't a string, or an id that isn't known, gives undefined.
 */
export function salePoint(id: unknown): SalePoint | undefined {
  return SALE_POINTS.find((point) => point.id === id);
}

/** When a café is open, in words. */
export function openingHoursOf(id: string): string {
  // Searches PLACES because the raw hours that timesOf needs aren't kept as such in SALE_POINTS.
  const place = PLACES.find((known) => known.id === id);
  return place ? timesOf(place) : '';
}

/** Name of the picture of a café's room. */
export function interiorOf(id: string): string {
  // A café that borrows a room gets that picture: 'liteyny' gives "interior-rubinshteina". An
  // unknown id doesn't fail but is put into the name as it is.
  return `interior-${PLACES.find((place) => place.id === id)?.room ?? id}`;
}

/** The point that brings orders to a place: the nearest one with the place in its zone, or in part of it. */
export function deliveringPoint(
  place: { latitude: number; longitude: number },
  part = 1,
): SalePoint | undefined {
  // A degree of longitude is half as long here as one of latitude.
  const away = ({ latitude, longitude }: SalePoint) =>
    Math.hypot(latitude - place.latitude, (longitude - place.longitude) / 2);
  // toSorted returns a copy, so the shared SALE_POINTS keep their order.
  const [nearest] = SALE_POINTS.toSorted((one, other) => away(one) - away(other));
  // If the nearest point is too far, so are the others, and one check is enough. The limit is
  // strict, and part scales it: 0.5 leaves a reach of 0.0135 degrees.
  return nearest && away(nearest) < ZONE * part ? nearest : undefined;
}

/** A soft ring around a café. */
function ringAround(latitude: number, longitude: number): { latitude: number; longitude: number }[] {
  // Makes 24 corners, 15 degrees apart, starting due east and going through north. The first
  // corner isn't repeated at the end.
  return Array.from({ length: 24 }, (_, corner) => {
    const angle = (corner * Math.PI) / 12;
    // The longitude offset is doubled to match the halving in deliveringPoint, so the ring drawn
    // and the reach tested there agree. Corner 0 lies 0.054 degrees of longitude to the east,
    // corner 6 lies 0.027 degrees of latitude to the north.
    return {
      latitude: latitude + ZONE * Math.sin(angle),
      longitude: longitude + 2 * ZONE * Math.cos(angle),
    };
  });
}

function timesOf({ hours: [from, till, weekendFrom], evening, isOffToday }: Place): string {
  if (from === '--') {
    // Returns before the parts below, so a café open round the clock shows no evening, weekend or
    // day-off note.
    return 'Круглосуточно';
  }
  // Parts that don't apply spread an empty array and leave no stray comma. 'marata' gives
  // "08:00–13:00, 16:00–22:00".
  return [
    `${from}–${till}`,
    ...(evening ? [evening.join('–')] : []),
    ...(weekendFrom ? [`в выходные с ${weekendFrom}`] : []),
    ...(isOffToday ? ['сегодня выходной'] : []),
  ].join(', ');
}

/**
 * The class names where, buttons, button, order-delivery and quiet are the ones that CARD_STYLE
 * styles, so rename them in both places.
 */
function cardOf(place: Place): string {
  const { address, about, phone } = place;
  // Splits the digits 1, 3, 3, 2 and 2: 78120000015 becomes "+7 812 000-00-15". With fewer than
  // eleven digits nothing matches, and the number is shown unchanged, without the plus.
  const number = phone.replace(/(\d)(\d{3})(\d{3})(\d\d)(\d\d)/, '+$1 $2 $3-$4-$5');
  return `<p class="where">${address}<br>${timesOf(place)}</p><p>${about}</p>
    <div class="buttons">
      <a class="button order-delivery">Заказать</a>
      <a class="button quiet route">Как добраться</a>
      <a class="button quiet yandex-taxi">Такси</a>
    </div>
    <p><a class="telephone" href="tel:+${phone}">${number}</a></p>`;
}
