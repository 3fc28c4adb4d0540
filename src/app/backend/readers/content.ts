/*
 * Describes the answers about things to read and social tasks: articles, push messages, ratings,
 * recipes and links. The exports don't depend on one another; each is a whole answer, looked up by
 * endpoint in `read-answer.ts`. Texts mostly default to an empty one and flags to false, so that
 * templates can show them unchecked. A field with neither `or` nor `maybe` around it is one that
 * its record can't do without.
 */
import type { ListAnswer } from '../types/api-response';
import type {
  BrandRating,
  BrandRatingListAnswer,
  ContentItem,
  ContentItemAnswer,
  ContentListAnswer,
  ContentListEntry,
  MessagePicture,
  PushMessage,
  RecipesAnswer,
  UnreadMessagesAnswer,
} from '../types/content';
import type {
  SocialEarnBonusItem,
  SocialEarnBonusList,
  SocialGroup,
  SocialLink,
  SocialListAnswer,
  SocialPost,
} from '../types/social';
import { amount, date, each, flag, id, list, maybe, or, orEmpty, record, text } from './shapes';

/**
 * The sale point goes through `orEmpty`, so its fields can be read without asking first whether
 * there is one. An absent video stays absent, while absent texts become empty.
 */
export const article = record<ContentItemAnswer>({
  item: record<ContentItem>({
    title: or(text, ''),
    show_title: or(flag, false),
    text: or(text, ''),
    images: list(text),
    image_ratio: or(amount, 0),
    button_text: or(text, ''),
    custom_css: or(text, ''),
    video_url: maybe(text),
    physical_sale_point: orEmpty(
      record<ContentItem['physical_sale_point']>({
        address_coord: maybe(text),
        organization_brand_ids: maybe(text),
      }),
    ),
  }),
});

/**
 * Unlike most lists with an id, an entry may lack it here and is still worth showing.
 */
export const articles = record<ContentListAnswer>({
  category: maybe(record({ title: or(text, '') })),
  list: list(
    record<ContentListEntry>({
      id: maybe(id),
      title: or(text, ''),
      text: or(text, ''),
      img: or(text, ''),
      images: list(text),
    }),
  ),
});

/**
 * A message without a rating keeps none instead of getting 0, so "not rated" can't be taken for a
 * number. An unread state is the default: what doesn't say it was read counts as unread.
 */
export const messages = record<ListAnswer<PushMessage>>({
  list: list(
    record<PushMessage>({
      id: maybe(id),
      created_at: or(date, ''),
      read: or(flag, false),
      rating: maybe(amount),
      message: or(text, ''),
      images: list(record<MessagePicture>({ src: maybe(text), width: or(amount, 0), height: or(amount, 0) })),
      push_image_url: maybe(text),
    }),
  ),
});

export const unread = record<UnreadMessagesAnswer>({ num_of_messages: or(amount, 0) });

export const ratings = record<BrandRatingListAnswer>({
  rating_list: list(
    record<BrandRating>({
      date: or(date, ''),
      sale_poin_name: or(text, ''),
      rating: maybe(amount),
      message: or(text, ''),
    }),
  ),
});

export const recipes = record<RecipesAnswer>({ list: list(record({ card_image: or(text, '') })) });

/**
 * The target is the one thing that a link must have; an icon, title or comment that is missing
 * leaves an empty text.
 */
export const socialLinks = record<SocialListAnswer>({
  is_external: or(flag, false),
  list: list(
    record<SocialLink>({
      icon_url: or(text, ''),
      title: or(text, ''),
      comment: or(text, ''),
      link_url: text,
    }),
  ),
});

/**
 * Ids are required, since a task without one can't be matched to its group or post. A task that
 * doesn't say it is done counts as open.
 */
export const socialTasks = record<SocialEarnBonusList>({
  bonus_for_group: or(amount, 0),
  bonus_for_post: or(amount, 0),
  max_bonus: or(amount, 0),
  groups: list(record<SocialGroup>({ social_id: id, done: or(flag, false) })),
  posts: list(record<SocialPost>({ post_id: id, done: or(flag, false) })),
});

export const socialTask = record<SocialEarnBonusItem>({
  social: record<SocialEarnBonusItem['social']>({
    group_bonus: or(amount, 0),
    post_bonus: or(amount, 0),
    ...each(or(flag, false), 'is_type_fb', 'is_type_od', 'is_type_vk', 'is_type_inst'),
    login_url: or(text, ''),
    group_url: or(text, ''),
    wall_post_url: or(text, ''),
  }),
});
