import type { Address } from '../state/types.mts';
import { CITIES } from './places.mts';
import { STREETS } from './streets.mts';

/** What bringing an order costs, and the least that is worth the way. */
export interface DeliveryZone {
  cost: number;
  freeFrom: number;
  minimum: number;
}

const NEAR: DeliveryZone = { cost: 150, freeFrom: 1500, minimum: 500 };
const FAR: DeliveryZone = { cost: 290, freeFrom: 3000, minimum: 900 };

/** Streets that the address form offers lie near a café, all others further away. */
export function zoneOf({ city, street }: Address): DeliveryZone {
  const cityId = Object.keys(CITIES).find((id) => CITIES[id] === city) ?? '';
  return STREETS[cityId]?.includes(street) ? NEAR : FAR;
}
