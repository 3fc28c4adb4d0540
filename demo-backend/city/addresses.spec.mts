/*
 * Checks address search and tile drawing against the generated city and the real café data, so a
 * change in how streets grow or are named can fail here.
 */
import { describe, expect, it } from 'vitest';
import { CITIES, deliveringPoint, SALE_POINTS } from '../data/places.mts';
import { addressAt, findAddress, suggestAddresses } from './addresses.mts';
import { drawTile } from './tile.mts';

describe('the drawn city', () => {
  it.each(SALE_POINTS.map((point) => [point.address_street, point] as const))(
    'has a café at %s',
    (address, point) => {
      const house = addressAt(point);
      // The house nearest to the café's coordinates must bear exactly the address in its data.
      expect(`${house?.street}, ${house?.premise}`).toBe(address);
      expect(house?.city).toBe(CITIES[point.city_id]);
    },
  );

  it('finds an address however it is typed', () => {
    // Short forms are expanded, while the country and the word for house are dropped, so all three
    // mean one house.
    const lines = ['марата 30', 'улица Марата, д. 30', 'Россия, Санкт-Петербург, ул. Марата, 30'];
    for (const line of lines) {
      expect(findAddress(line)).toMatchObject({ street: 'ул. Марата', premise: '30', latitude: 59.923204 });
    }
    expect(suggestAddresses('невск')[0]).toContain('Невский проспект');
    expect(suggestAddresses('')).toEqual([]);
    expect(findAddress('Такой улицы нет 1')).toBeUndefined();
  });

  it('knows no address on the water', () => {
    expect(addressAt({ latitude: 59.9455, longitude: 30.32 })).toBeUndefined();
    expect(addressAt({ latitude: 0, longitude: 0 })).toBeUndefined();
  });

  it('delivers around the cafés only', () => {
    const pointFor = (line: string) => deliveringPoint(findAddress(line)!)?.id;
    // Being found isn't enough: Пушкин gets no delivering café.
    expect(pointFor('Невский проспект 88')).toBe('rubinshteina');
    expect(pointFor('Пушкин')).toBeUndefined();
  });

  it('draws the whole world, and the city in it', () => {
    expect(drawTile(13, 4786, 2383).length).toBeGreaterThan(20_000);
    // A tile far from the city is still drawn, but without paths.
    expect(drawTile(13, 0, 0)).not.toContain('<path');
  });
});
