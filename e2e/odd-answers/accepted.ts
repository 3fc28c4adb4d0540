/*
 * Holds the odd answers whose cost to the guest is taken as given, and tells whether an oddity is
 * one of them. The run asks this before it bundles oddities into trials, so an accepted one is
 * never tried on a screen. Endpoint, field and kind must all fit within a single entry.
 */
import { isHarmless, type Oddity } from './oddities';

/** What an odd answer may cost a guest, and why the app can do no better. */
interface Accepted {
  readonly endpoint: string;
  /**
   * Compared as whole strings with the names that odditiesOf builds: "cart" doesn't cover
   * "cart[].product", and "blocks[balance].type" means only blocks whose type is "balance".
   */
  readonly fields: readonly string[];
  /** Without it, whatever leaves nothing to read in the field. */
  readonly kind?: Oddity['kind'];
  readonly why: string;
}

const ACCEPTED: readonly Accepted[] = [
  {
    endpoint: 'app-start',
    fields: ['app_settings.major_app_version'],
    why: 'Whoever has an older version is asked to update.',
  },
  { endpoint: 'app-start', fields: ['style.appMaxWidth'], why: 'The brand says how wide its app is.' },
  {
    endpoint: 'content-item',
    fields: ['item', 'item.text'],
    why: 'The text is what an article consists of.',
  },
  {
    endpoint: 'copy-order',
    fields: ['cart', 'cart[].product', 'cart[].product.id'],
    why: 'A dish that nobody can name counts as sold out, and the guest is told so.',
  },
  {
    endpoint: 'copy-order',
    fields: ['cart'],
    kind: 'has a null entry',
    why: 'The same: something was there that he ordered.',
  },
  {
    endpoint: 'get-nearest-sale-point',
    fields: ['result'],
    why: 'Nobody delivers to this address, and the guest is told so.',
  },
  { endpoint: 'gift-list', fields: ['list'], why: 'Without gifts there is none to open.' },
  {
    endpoint: 'main-page',
    fields: ['blocks[balance].type'],
    why: 'Nobody can tell that this block is the loyalty card, with its way to sign in.',
  },
  { endpoint: 'purchase-info', fields: ['purchase'], why: 'There is no purchase to show.' },
  {
    endpoint: 'register-table',
    fields: ['table_id', 'table_title'],
    why: 'Food can’t be brought to a table without a number or a name.',
  },
  { endpoint: 'sale-point-list', fields: ['sale_point_list'], why: 'There is no café to choose.' },
  { endpoint: 'self-sale-point-list', fields: ['sale_point_list'], why: 'There is no café to choose.' },
  {
    endpoint: 'shop-place-order',
    fields: ['payment_url'],
    why: 'Without its address, the bank’s page can’t be opened.',
  },
  { endpoint: 'shop-product-list-page', fields: ['product_list'], why: 'There is no dish to open.' },
  { endpoint: 'shop-shipping-address-list', fields: ['list'], why: 'There is no address to choose.' },
  { endpoint: 'social-earn-bonus-item', fields: ['social'], why: 'There is no task to show.' },
];

/**
 * An entry without a kind covers the kinds that aren't harmless, and one with a kind covers just
 * that kind. For "cart" of copy-order, "is null" fits the first entry; "has a null entry" is
 * harmless, so the first one refuses it, and only the second, which names that kind, accepts it.
 */
export function isAccepted(endpoint: string, oddity: Oddity): boolean {
  return ACCEPTED.some(
    (one) =>
      one.endpoint === endpoint &&
      one.fields.includes(oddity.field) &&
      (one.kind ? one.kind === oddity.kind : !isHarmless(oddity)),
  );
}
