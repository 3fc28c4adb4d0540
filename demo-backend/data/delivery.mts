import type { Address } from '../state/types.mts';
import { findAddress } from '../city/addresses.mts';
import { deliveringPoint } from './places.mts';

/** What bringing an order costs, and the least that is worth the way. */
export interface DeliveryZone {
  cost: number;
  freeFrom: number;
  minimum: number;
}

const NEAR: DeliveryZone = { cost: 150, freeFrom: 1500, minimum: 500 };
const FAR: DeliveryZone = { cost: 290, freeFrom: 3000, minimum: 900 };

/** Part of a café's zone that its couriers reach in a few minutes. */
const NEARBY = 0.6;

export function zoneOf({ city, street, house }: Address): DeliveryZone {
  const place = findAddress(`${city} ${street} ${house}`);
  return place && deliveringPoint(place, NEARBY) ? NEAR : FAR;
}
