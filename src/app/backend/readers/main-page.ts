/*
 * Describes the main page and the menus around it. A block is read by the shape that `BLOCKS` has
 * for its `type`, and those shapes spread `frame` for what blocks have in common, except the
 * widget, which needs nothing but its hash. The rest of the page is the buyer's data, the
 * countries and the progress between client groups. Fields that something can't be drawn without
 * stand bare, the others are wrapped in `maybe`, `or` or `orEmpty`.
 */
import type { GroupTransition, GroupTransitions, TransitionLeftover } from '../types/loyalty';
import type {
  BalanceBlock,
  BlockStyle,
  BonusCard,
  ButtonsBlock,
  CountryInfo,
  ImageSize,
  ImageWithButtonsBlock,
  MainPageAnswer,
  MainPageBlock,
  SliderBlock,
  SliderOptions,
  StampsBlock,
  StampsCount,
  TextBlock,
  TillProduct,
  WidgetBlock,
} from '../types/main-page';
import type { MainMenuAnswer, MenuItem } from '../types/menu';
import {
  amount,
  byKey,
  each,
  either,
  filled,
  flag,
  id,
  list,
  maybe,
  or,
  orEmpty,
  record,
  type Shape,
  text,
  variant,
} from './shapes';

/** What blocks of any type may have. */
const frame = {
  id: maybe(id),
  title: maybe(text),
  style: maybe(
    record<BlockStyle>(
      each(
        maybe(amount),
        'marginVertical',
        'marginHorizontal',
        'borderWidthVertical',
        'borderWidthHorizontal',
        'height',
        'buttonHeight',
        'buttonInnerSpacing',
        'buttonOuterSpacing',
        'buttonOpacity',
      ),
    ),
  ),
  image_param: maybe(record<ImageSize>({ width: or(amount, 0), height: or(amount, 0) })),
};

/**
 * The picture is the slide; name and price are extras.
 */
const slide = record<SliderBlock['slider_content'][number]>({
  file: text,
  name: maybe(text),
  price: maybe(amount),
});

/**
 * The id is read as `text` here and not as `id`, unlike most ids of the backend.
 */
export const tillProduct = record<TillProduct>({
  id: text,
  name: or(text, ''),
  price: maybe(amount),
  images_url: list(text),
});

/**
 * Options go through `orEmpty`, so the page can ask for `loop` or `pager` without a check.
 * `autoplay` may be a flag or a number, and code that uses it has to tell the two apart.
 */
export const slider = record<SliderBlock>({
  ...frame,
  slider_options: orEmpty(
    record<SliderOptions>({
      autoplay: maybe(either(flag, amount)),
      ...each(maybe(flag), 'loop', 'pager', 'free_mode', 'show_slide_name'),
    }),
  ),
  slider_content: list(slide),
  cashbox_products: filled(tillProduct),
});

/**
 * The value is required, because a count without it says nothing; the name of the place may be
 * empty.
 */
const stampsCount = record<StampsCount>({ sale_point_name: or(text, ''), value: amount });

/** What the blocks of each type can't be drawn without. */
const BLOCKS: Partial<Record<MainPageBlock['type'], Shape<MainPageBlock>>> = {
  balance: record<BalanceBlock>({
    ...frame,
    params: orEmpty(
      record<BalanceBlock['params']>(
        each(maybe(flag), 'balance_detailed', 'balance_generate_code', 'balance_card_payment_code'),
      ),
    ),
  }),
  image_with_buttons: record<ImageWithButtonsBlock>(frame),
  slider,
  text: record<TextBlock>({ ...frame, text_content: maybe(record({ text: or(text, '') })) }),
  block_with_buttons: record<ButtonsBlock>({ ...frame, block_content: list(record({ file: text })) }),
  shtamps: record<StampsBlock>({
    ...frame,
    shtamps_options: orEmpty(record({})),
    counter: maybe(record({ max_value: amount })),
    counter_value: list(stampsCount),
    hide_block_on_main: maybe(flag),
  }),
  widget: record<WidgetBlock>({ widget_hash: text }),
};

/** A block of an unknown type is left to the page, which draws nothing. */
const block = variant<MainPageBlock>(({ type }) => BLOCKS[type]);

/**
 * The code identifies a country and is required. Without a `mask` the field stays absent, and
 * whoever formats a phone number must do without one.
 */
const country = record<CountryInfo>({
  code: text,
  name: or(text, ''),
  phone_code: or(text, ''),
  mask: maybe(text),
  image_url: maybe(text),
});

/**
 * The same word stands on several levels. A number is found at
 * `leftover_data.leftover.data[key].leftovers[0].leftover`, where the outer two belong to the
 * wrapper and `data` has open keys.
 */
const leftover = record<TransitionLeftover['leftover_data']['leftover']>({
  days_till_transition_ability: maybe(amount),
  data: maybe(byKey(record({ leftovers: list(record({ leftover: amount })) }))),
});

const transitionLeftover = record<TransitionLeftover>({
  leftover_data: record({ leftover }),
});

/**
 * Limits and names of both groups are required in each transition, so a step of the ladder is
 * either complete or not usable. The ways up and down share one shape, and an absent way stays
 * distinct from an empty list.
 */
const groupTransitions = record<GroupTransitions>({
  client_group_transitions_list: list(
    record<GroupTransition>({
      order_from: amount,
      order_to: amount,
      buyer_group_from_name: text,
      buyer_group_to_name: text,
      transition_condition_list: orEmpty(record({})),
    }),
  ),
  transition_up: maybe(list(transitionLeftover)),
  transition_down: maybe(list(transitionLeftover)),
  max_level_achieved: maybe(flag),
});

/**
 * Hardly anything is required, since the page is also shown with gaps. Balances are left absent
 * instead of becoming 0, which would look like an empty account. `balance_total` and
 * `balanceTotal` are read side by side and not merged, so a reader of the card has to look at
 * both.
 */
export const mainPage = record<MainPageAnswer>({
  name: maybe(text),
  phone: maybe(text),
  group: maybe(text),
  card: maybe(
    record<BonusCard>({
      balance_total: maybe(amount),
      balance_accumulated: maybe(amount),
      balance_action: maybe(amount),
      balance_present: maybe(amount),
      balanceTotal: maybe(amount),
    }),
  ),
  payment_amount: maybe(amount),
  logo_raw: maybe(text),
  brand_name: maybe(text),
  card_number: maybe(text),
  fill_profile_message: maybe(text),
  ...each(maybe(flag), 'profile_filled', 'is_agreed_receive_electronic_receipt', 'has_unread_messages'),
  country_code: or(text, ''),
  countries: list(country),
  client_group_transition_leftover: maybe(groupTransitions),
  blocks: list(block),
});

/**
 * The shape of the title is a parameter because it is the one difference between the two menus. An
 * action is required in both: an entry without it would lead nowhere.
 */
const menuItem = (title: Shape<string>) =>
  record<MenuItem>({
    title,
    action: text,
    action_param: maybe(text),
    is_unusual_icon: maybe(flag),
    ...each(
      maybe(amount),
      'unusual_img_width',
      'unusual_img_height',
      'unusual_border_width',
      'unusual_border_radius',
    ),
  });

/**
 * Beside the menu an entry needs its words, so the title is passed as plain `text`.
 */
export const mainMenu = record<MainMenuAnswer>({
  side_menu: list(menuItem(text)),
  // A button below may be all picture.
  bottom_menu: list(menuItem(or(text, ''))),
});
