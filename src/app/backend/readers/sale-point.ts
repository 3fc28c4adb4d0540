/*
 * Describes how a café's place, opening hours and delivery zones are read. Fields of a point are
 * optional, so one bad field costs the point only that field.
 */
import type { GeoPoint, NamedZone, SalePoint, SalePointContentItem } from '../types/place';
import type { WorkSchedule } from '../types/work-schedule';
import { amount, byKey, either, fromJson, id, list, maybe, record, text } from './shapes';

/**
 * A text is tried first, so 9 becomes '9'. Null ends as an empty list, which keeps its weekday in
 * the record.
 */
const times = byKey(either(text, list(text)));

export const schedule = fromJson(
  record<WorkSchedule>({
    in_work: maybe(record({})),
    time_start_hours: maybe(times),
    time_start_minutes: maybe(times),
    time_end_hours: maybe(times),
    time_end_minutes: maybe(times),
  }),
);

/**
 * Both coordinates are needed: `{}` leaves the ring, while a null ring stays as an empty one.
 */
const ring = list(record<GeoPoint>({ latitude: amount, longitude: amount }));

export const salePoint = record<SalePoint>({
  id: maybe(id),
  name: maybe(text),
  address_street: maybe(text),
  short_description: maybe(text),
  phone_number: maybe(text),
  latitude: maybe(amount),
  longitude: maybe(amount),
  address_coord: maybe(text),
  order_time: maybe(schedule),
  order_time_additional: maybe(schedule),
  delivery_zone: maybe(either(text, list(ring))),
  delivery_zones: maybe(list(record<NamedZone>({ name: maybe(text), coordinates: ring }))),
  mobile_app_content_items: maybe(
    list(record<SalePointContentItem>({ id: maybe(id), content_style: maybe(text), video_url: maybe(text) })),
  ),
});
