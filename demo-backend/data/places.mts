/** Cities with a café, and the cafés themselves. */
export const CITIES: Record<string, string> = {
  spb: 'Санкт-Петербург',
  msk: 'Москва',
};

export const WEEK = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

function schedule(from: string, till: string, weekendFrom = from): string {
  const start = (day: string) => (day === 'sun' || day === 'sat' ? weekendFrom : from);
  const map = (pick: (day: string) => string) => Object.fromEntries(WEEK.map((day) => [day, pick(day)]));
  return JSON.stringify({
    in_work: map(() => '1'),
    time_start_hours: map((day) => start(day).slice(0, 2)),
    time_start_minutes: map((day) => start(day).slice(3)),
    time_end_hours: map(() => till.slice(0, 2)),
    time_end_minutes: map(() => till.slice(3)),
  });
}

interface Place {
  id: string;
  city: string;
  name: string;
  address: string;
  about: string;
  latitude: number;
  longitude: number;
  hours: [from: string, till: string, weekendFrom?: string];
  phone: string;
}

const PLACES: Place[] = [
  {
    id: 'rubinshteina',
    city: 'spb',
    name: 'На Рубинштейна',
    address: 'ул. Рубинштейна, 15',
    about: 'Наша первая кофейня: печь стоит прямо в зале, и к девяти утра пахнет корицей.',
    latitude: 59.9302,
    longitude: 30.3444,
    hours: ['08:00', '23:00', '09:00'],
    phone: '78120000015',
  },
  {
    id: 'petrogradskaya',
    city: 'spb',
    name: 'На Петроградской',
    address: 'Большой пр. П.С., 48',
    about: 'Два этажа, большие окна и детский уголок. По субботам варим кофе на пробу.',
    latitude: 59.9627,
    longitude: 30.3093,
    hours: ['08:00', '22:00', '09:00'],
    phone: '78120000048',
  },
  {
    id: 'novaya-gollandiya',
    city: 'spb',
    name: 'У Новой Голландии',
    address: 'наб. Адмиралтейского канала, 2',
    about: 'Летом — терраса у воды, зимой — камин и какао с зефиром.',
    latitude: 59.9296,
    longitude: 30.2899,
    hours: ['09:00', '23:00'],
    phone: '78120000002',
  },
  {
    id: 'pokrovka',
    city: 'msk',
    name: 'На Покровке',
    address: 'ул. Покровка, 27',
    about: 'Завтраки до четырёх и тихий двор, где можно поработать.',
    latitude: 55.7596,
    longitude: 37.6483,
    hours: ['08:00', '23:00', '09:00'],
    phone: '74950000027',
  },
  {
    id: 'patriarshie',
    city: 'msk',
    name: 'На Патриарших',
    address: 'Малая Бронная ул., 30',
    about: 'Маленький зал на двадцать мест и самая длинная витрина с десертами.',
    latitude: 55.7637,
    longitude: 37.5925,
    hours: ['09:00', '23:00'],
    phone: '74950000030',
  },
];

const SERVED = {
  delivery: true,
  takeaway: true,
  preorder: true,
  in_institution: true,
};

export const SALE_POINTS = PLACES.map((place) => ({
  id: place.id,
  city_id: place.city,
  name: place.name,
  address_street: place.address,
  short_description: place.about,
  mobile_app_description: `<p>${place.about}</p><p>Wi-Fi, розетки у каждого стола, можно с собакой.</p>`,
  phone_number: place.phone,
  latitude: place.latitude,
  longitude: place.longitude,
  address_coord: `(${place.longitude},${place.latitude})`,
  brand_logo: '/pictures/map-pin.svg',
  order_types_payment: SERVED,
  order_time: schedule(...place.hours),
  order_time_additional: null,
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
      content_style: '',
      content_images: JSON.stringify([`/pictures/interior-${place.id}.svg`]),
      content_images_preview: JSON.stringify([`/pictures/interior-${place.id}.svg`]),
      image_ratio: 1.6,
      video_url: '',
      content_title: place.name,
      content_text: `<p>${place.about}</p>`,
    },
  ],
}));

export type SalePoint = (typeof SALE_POINTS)[number];

export function salePoint(id: unknown): SalePoint | undefined {
  return SALE_POINTS.find((point) => point.id === id);
}

/** Delivery area: an eight-cornered ring of about three kilometres. */
function ringAround(latitude: number, longitude: number): { latitude: number; longitude: number }[] {
  return Array.from({ length: 8 }, (_, corner) => {
    const angle = (corner * Math.PI) / 4;
    return {
      latitude: latitude + 0.027 * Math.sin(angle),
      longitude: longitude + 0.05 * Math.cos(angle),
    };
  });
}
