/*
 * Turns a backend category entry into the shape the shop's screens read, with the flags `active`
 * and `hidden` renamed.
 */
import type { CategoryEntry } from '../backend/types/catalog';

/** A category as the catalog's screens use it. */
export type Category = Omit<CategoryEntry, 'active' | 'hidden'> & {
  is_active?: boolean;
  is_hidden?: boolean;
};

/**
 * An optional field newly added to `CategoryEntry` is dropped silently until it is listed here.
 */
export function toCategory(entry: CategoryEntry): Category {
  return {
    id: entry.id,
    name: entry.name,
    description: entry.description,
    raw_image_url: entry.raw_image_url,
    is_external_url: entry.is_external_url,
    external_url: entry.external_url,
    external_id: entry.external_id,
    is_active: entry.active,
    is_hidden: entry.hidden,
    error_message: entry.error_message,
    image_url: entry.image_url,
  };
}
