/*
 * Finds the shape for an endpoint and checks its answers with it. `answerReader` looks up the path
 * in `READERS`, waits for the module if it has to be loaded, and returns a function that runs
 * `read` on an answer. That function gives either the answer in its promised shape or undefined,
 * so its caller must handle undefined as "can't be used".
 */
import { flatten, safeParse } from 'valibot';
import { appStart } from './app-start';
import { mainMenu, mainPage } from './main-page';
import type { Shape } from './shapes';

/**
 * Functions and not imports at the top, so that a module is fetched only when one of its endpoints
 * is asked for. A module that is loaded already is reused by later calls.
 */
const content = () => import('./content');
const history = () => import('./history');
const loyalty = () => import('./loyalty');
const places = () => import('./places');
const shop = () => import('./shop');

/**
 * How the answer of each endpoint is read. What a start needs is at hand, the rest loads beside the first
 * request of its subject. An endpoint that isn't here answers nothing that could break a screen.
 */
const READERS: Partial<Record<string, () => Shape<object> | Promise<Shape<object>>>> = {
  'app-start': () => appStart,
  'main-menu': () => mainMenu,
  'main-page': () => mainPage,

  'content-item': () => content().then((m) => m.article),
  'content-list': () => content().then((m) => m.articles),
  'push-notification-list': () => content().then((m) => m.messages),
  'unread-messages': () => content().then((m) => m.unread),
  'get-brand-rating-list': () => content().then((m) => m.ratings),
  'recipes-list': () => content().then((m) => m.recipes),
  'social-list': () => content().then((m) => m.socialLinks),
  'social-earn-bonus-list': () => content().then((m) => m.socialTasks),
  'social-earn-bonus-item': () => content().then((m) => m.socialTask),

  'purchase-list': () => history().then((m) => m.purchaseList),
  'order-list': () => history().then((m) => m.orderList),
  'purchase-info': () => history().then((m) => m.purchaseInfo),
  'copy-order': () => history().then((m) => m.copiedOrder),

  'buyer-info': () => loyalty().then((m) => m.buyer),
  'auth-register': () => loyalty().then((m) => m.bonus),
  'buyer-update': () => loyalty().then((m) => m.bonus),
  'order-code-generate': () => loyalty().then((m) => m.orderCode),
  'transaction-package-list': () => loyalty().then((m) => m.transactions),
  'status-data': () => loyalty().then((m) => m.status),
  'referral-code-invite': () => loyalty().then((m) => m.referralCode),
  'referral-info': () => loyalty().then((m) => m.referralInfo),
  'max-bonus-for-present': () => loyalty().then((m) => m.maxPresent),
  'present-bonus': () => loyalty().then((m) => m.presentedBonus),

  'sale-point-list': () => places().then((m) => m.salePoints),
  'self-sale-point-list': () => places().then((m) => m.salePoints),
  'sale-point-info': () => places().then((m) => m.salePointInfo),
  'get-nearest-sale-point': () => places().then((m) => m.nearestSalePoint),
  'shop-shipping-address-list': () => places().then((m) => m.addresses),
  'shop-shipping-address-delete': () => places().then((m) => m.addresses),
  'iiko-city-list': () => places().then((m) => m.namedPlaces),
  'iiko-street-list': () => places().then((m) => m.namedPlaces),
  'register-table': () => places().then((m) => m.table),
  'get-table-status': () => places().then((m) => m.tableStatus),
  'get-order': () => places().then((m) => m.bill),
  'signup-page': () => places().then((m) => m.signup),

  'shop-root-category-list-page': () => shop().then((m) => m.rootCategories),
  'shop-product-list-page': () => shop().then((m) => m.productPage),
  'shop-product-search-list-page': () => shop().then((m) => m.productPage),
  'related-products-recommendation': () => shop().then((m) => m.recommendation),
  'shop-calc-cart': () => shop().then((m) => m.calculatedCart),
  'shop-place-order': () => shop().then((m) => m.placedOrder),
  'shop-edit-order': () => shop().then((m) => m.placedOrder),
  'acquiring-payment-status': () => shop().then((m) => m.paymentStatus),
  'gift-list': () => shop().then((m) => m.gifts),
  'delivery-intervals': () => shop().then((m) => m.deliveryIntervals),
  'acquiring-client-buyer-card-list': () => shop().then((m) => m.cards),
  'acquiring-card-registration-url': () => shop().then((m) => m.cardRegistration),
};

/**
 * The type parameter is a promise to the caller and isn't checked: at runtime the shape alone
 * decides.
 */
export type AnswerReader = <T>(answer: T) => T | undefined;

/** What gives an endpoint's answers the shape that their record type promises, or nothing when they can't have it. */
export async function answerReader(path: string): Promise<AnswerReader> {
  // The `try` covers the loading of the module. Checking an answer happens later, in the function
  // that is returned, and reports its trouble by itself.
  try {
    // The `await` takes both kinds of entry, a shape at hand and a promise of one. A path without
    // an entry gives undefined here.
    const shape = await READERS[path]?.();
    // Without a shape the answer goes through as it came, the same object and unchecked.
    return shape ? <T>(answer: T) => read(path, shape, answer) : (answer) => answer;
  } catch (error) {
    console.error(`[Backend] the reader of "${path}" isn't available`, error);
    // Not the same as having no entry: here a shape exists but couldn't be loaded, so letting
    // answers through would break the promise of their type. Each one is refused instead, and the
    // promise of `answerReader` still resolves.
    return () => undefined;
  }
}

function read<T>(path: string, shape: Shape<object>, answer: T): T | undefined {
  // `safeParse` reports a mismatch in its result instead of throwing, so a bad answer takes the
  // same way as a good one.
  const { success, output, issues } = safeParse(shape, answer);
  if (!success) {
    // Flattened, the issues are grouped by the field they belong to, which shows what part of the
    // answer was at fault.
    console.warn(`[Backend] can't use the answer of "${path}"`, flatten(issues));
  }
  // The output is returned and not `answer`, because defaults and conversions exist only there.
  // The cast is needed since a `Shape<object>` knows nothing of `T`; it holds as long as `READERS`
  // pairs the path with the right shape.
  return success ? (output as T) : undefined;
}
