import type { ContentItem } from '../../backend/types/content';
import { type ContentContext, placeOfCoord } from '../../navigation/content-actions/content-actions';

/** What the buttons inside an article's text need to know of it. */
export function contextOf(
  { physical_sale_point: point }: Partial<ContentItem>,
  screen: ContentContext['screen'],
  close?: ContentContext['close'],
): ContentContext {
  return { screen, brandIds: point?.organization_brand_ids, ...placeOfCoord(point?.address_coord), close };
}
