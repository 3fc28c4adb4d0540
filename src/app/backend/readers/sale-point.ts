import type { SalePoint } from '../types/place';
import { amount, id, maybe, record, text } from './shapes';

export const salePoint = record<SalePoint>({
  id,
  name: maybe(text),
  address_street: maybe(text),
  short_description: maybe(text),
  phone_number: maybe(text),
  latitude: maybe(amount),
  longitude: maybe(amount),
  address_coord: maybe(text),
});
