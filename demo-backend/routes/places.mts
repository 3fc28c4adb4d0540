/*
 * Answers the requests about cafés, delivery addresses, cities and streets. The café, city and
 * street lists are read from the city data and filtered by what the request names. The address
 * book belongs to the buyer whom buyerOf finds for the call, and its handlers change that buyer
 * directly. A saved address is later named by its id, and the nearest-café lookup turns it back
 * into a place on the map.
 */
import { randomUUID } from 'node:crypto';
import { buyerOf, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { findAddress, isAmbiguousTown, streetsOf } from '../city/addresses.mts';
import { CITIES, deliveringPoint, openingHoursOf, SALE_POINTS, salePoint } from '../data/places.mts';

/**
 * The add handler spreads these keys after id and building, so listing either name here would let
 * a request overwrite it.
 */
const ADDRESS_FIELDS = ['city', 'street', 'house', 'bld', 'str', 'apartment', 'porch', 'level', 'door_phone'];

export const places: Endpoints = {
  'sale-point-list': (call) => ({ sale_point_list: pointsOf(call) }),
  'self-sale-point-list': (call) => ({ sale_point_list: pointsOf(call) }),

  'sale-point-info': ({ body }) => {
    const point = salePoint(text(body.sale_point_id));
    if (!point) {
      throw new Refusal('Кафе не найдено');
    }
    // The address stands above it.
    return { ...point, short_description: openingHoursOf(point.id) };
  },

  'get-nearest-sale-point': (call) => {
    const { addresses } = buyerOf(call);
    // An unknown id, an address that findAddress can't place and a place without a delivering café
    // all end in the same refusal.
    const address = addresses.find(({ id }) => id === text(call.body.address_id));
    const place = address && findAddress(`${address.city} ${address.street} ${address.house}`);
    const point = place && deliveringPoint(place);
    if (!point) {
      throw new Refusal('По этому адресу мы пока не доставляем');
    }
    return { result: point };
  },

  'shop-shipping-address-list': (call) => ({ list: buyerOf(call).addresses }),

  'shop-shipping-address-add': (call) => {
    const fields = ADDRESS_FIELDS.map((key) => [key, text(call.body[key]).slice(0, 100)]);
    const address = {
      id: randomUUID(),
      building: '',
      ...Object.fromEntries(fields),
    };
    // The checks come before the push, so a refused address leaves the book as it was.
    if (!address.city || !address.house) {
      throw new Refusal('Укажите город и дом');
    }
    if (isAmbiguousTown(address.city)) {
      throw new Refusal('Не удалось определить координаты по указанному адресу');
    }
    buyerOf(call).addresses.push(address);
    return { id: address.id };
  },

  'shop-shipping-address-delete': (call) => {
    const buyer = buyerOf(call);
    // An id that matches nothing just returns the unchanged list.
    buyer.addresses = buyer.addresses.filter(({ id }) => id !== text(call.body.id));
    return { list: buyer.addresses };
  },

  'iiko-city-list': ({ body }) => ({
    list: Object.entries(CITIES)
      .map(([id, name]) => ({ id, name }))
      .filter(({ name }) => includes(name, body.name)),
  }),

  'iiko-street-list': ({ body }) => ({
    list: (text(body.city_id) in CITIES ? streetsOf(text(body.city_id)) : [])
      .filter((name) => includes(name, body.name))
      .map((name) => ({ id: name, name })),
  }),
};

/** Which city they are in, only the request tells. */
function pointsOf({ body }: Call): object[] {
  // Without a city every café is listed; city_id itself is left out of the answer.
  const city = text(body.city_id);
  return SALE_POINTS.filter(({ city_id }) => !city || city_id === city).map(({ city_id, ...point }) => point);
}

/**
 * Ignores case; an empty part matches every name.
 */
function includes(name: string, part: unknown): boolean {
  return name.toLowerCase().includes(text(part).toLowerCase());
}
