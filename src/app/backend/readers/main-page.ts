import type { GroupTransition, GroupTransitions, TransitionLeftover } from '../types/loyalty';
import type {
  BalanceBlock,
  BonusCard,
  ButtonsBlock,
  CountryInfo,
  MainPageAnswer,
  MainPageBlock,
  SliderBlock,
  StampsBlock,
  StampsCount,
  TextBlock,
  TillProduct,
  WidgetBlock,
} from '../types/main-page';
import type { MainMenuAnswer, MenuItem } from '../types/menu';
import { amount, byKey, list, maybe, or, orEmpty, record, type Shape, text, variant } from './shapes';

const slide = record<SliderBlock['slider_content'][number]>({ file: text, name: maybe(text) });

export const tillProduct = record<TillProduct>({
  id: text,
  name: or(text, ''),
  price: maybe(amount),
  images_url: list(text),
});

export const slider = record<SliderBlock>({
  slider_options: orEmpty(record({})),
  slider_content: list(slide),
  cashbox_products: maybe(list(tillProduct)),
});

const stampsCount = record<StampsCount>({ sale_point_name: or(text, ''), value: amount });

/** What the blocks of each type can't be drawn without. */
const BLOCKS: Partial<Record<MainPageBlock['type'], Shape<MainPageBlock>>> = {
  balance: record<BalanceBlock>({ params: orEmpty(record({})) }),
  slider,
  text: record<TextBlock>({ text_content: maybe(record({ text: or(text, '') })) }),
  block_with_buttons: record<ButtonsBlock>({ block_content: list(record({ file: text })) }),
  shtamps: record<StampsBlock>({
    shtamps_options: orEmpty(record({})),
    counter: maybe(record({ max_value: amount })),
    counter_value: list(stampsCount),
  }),
  widget: record<WidgetBlock>({ widget_hash: text }),
};

/** A block of an unknown type is left to the page, which draws nothing. */
const block = variant<MainPageBlock>(({ type }) => BLOCKS[type]);

const country = record<CountryInfo>({
  code: text,
  name: text,
  phone_code: text,
  mask: maybe(text),
  image_url: maybe(text),
});

const leftover = record<TransitionLeftover['leftover_data']['leftover']>({
  days_till_transition_ability: maybe(amount),
  data: maybe(byKey(record({ leftovers: list(record({ leftover: amount })) }))),
});

const transitionLeftover = record<TransitionLeftover>({
  leftover_data: record({ leftover }),
});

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
});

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
  country_code: or(text, ''),
  countries: list(country),
  client_group_transition_leftover: maybe(groupTransitions),
  blocks: list(block),
});

const menuItem = (title: Shape<string>) =>
  record<MenuItem>({ title, action: text, action_param: maybe(text) });

export const mainMenu = record<MainMenuAnswer>({
  side_menu: list(menuItem(text)),
  // A button below may be all picture.
  bottom_menu: list(menuItem(or(text, ''))),
});
