import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { AuthService } from '../../backend/auth.service';
import { ApiService } from '../../backend/api.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { keyOf } from '../../ordering/cart/cart';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { ModifiersValue } from '../../ordering/catalog/choices';
import { defaultFeature, toProduct } from '../../ordering/catalog/product';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { provideRootStore } from '../../shell/root-states';
import { ShopProductViewModal } from './shop-product-view.modal';

/**
 * With a greatest amount of 1 the milk is a radio group, and oat is its default. The members have
 * no names or prices of their own; those come from modifiers_info, so an untouched latte costs 250
 * + 49.9 = 299.9.
 */
const LATTE: ProductEntry = {
  id: 'latte',
  name: 'Латте',
  price: 250,
  modifiers: {
    groups: [
      {
        id: 'milk',
        name: 'Молоко',
        minAmount: 1,
        maxAmount: 1,
        modifiers: [{ id: 'cow' }, { id: 'oat', defaultAmount: 1 }],
      },
    ],
  },
  modifiers_info: { cow: { name: 'Коровье', price: 0 }, oat: { name: 'Овсяное', price: 49.9 } },
};
/**
 * The full choice names the unchosen member too, with a 0.
 */
const OAT: ModifiersValue = { single: {}, groups: { milk: { cow: 0, oat: 1 } } };

interface Opening {
  inCart?: number;
  /** Of which variant; the default one when left out. */
  variant?: string;
  inputs?: object;
  hidesCart?: boolean;
  signsIn?: boolean;
  canOrder?: boolean;
  knowsBrand?: boolean;
}

/**
 * Builds a cart line to match the options, opens the sheet on it and waits until it has settled.
 * The defaults describe a guest who may order and has nothing in the cart.
 */
async function open(
  entry: ProductEntry,
  {
    inCart = 0,
    variant,
    inputs,
    hidesCart,
    signsIn = true,
    canOrder = true,
    knowsBrand = true,
  }: Opening = {},
) {
  const product = toProduct(entry);
  // Without a variant, or with one that the product lacks, the line holds the default feature.
  const feature = product.features[variant ?? ''] ?? defaultFeature(product);
  const line = {
    product,
    features: { [feature.feature_id]: { feature, count: inCart, sum: 0 } },
    count: inCart,
  };
  const cart = {
    countFeature: (_: string, id: string) => (id === feature.feature_id ? inCart : 0),
    // A count of 0 must give a cart without the line, not a line with nothing in it.
    getCart: () => ({ products: inCart ? { [keyOf(product)]: line } : {} }),
    // Null means no stored choice, so the sheet starts from the modifiers' defaults.
    getModifiersForProductId: () => null,
    saveModifiersDataInfo: vi.fn(),
    setModifiersForProductId: vi.fn(),
    setKitGroupsForProductId: vi.fn(),
    add: vi.fn(),
    handleAddItem: vi.fn(),
    remove: vi.fn(),
    remoteCalcCart: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: {} },
      { provide: AuthService, useValue: { isLogged: () => false } },
      { provide: MetricaService, useValue: { openProductCard: vi.fn() } },
      { provide: ModalCtrlService, useValue: {} },
      { provide: NavService, useValue: {} },
      {
        provide: OrderService,
        useValue: {
          login: async () => signsIn,
          setupOrderType: async () => canOrder,
          knowsBrand: async () => knowsBrand,
        },
      },
      { provide: ShopCartService, useValue: cart },
      {
        provide: ShopSettingsStore,
        useValue: { hide_mobile_app_cart: signal(!!hidesCart), ownDeliveryType: signal('') },
      },
    ],
  });
  const sheet = TestBed.createComponent(ShopProductViewModal);
  const dismiss = vi.fn(async () => true);
  sheet.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  // The inputs must be set before the first wait: that is when the sheet is first rendered, and a
  // required input without a value would throw. Extra inputs come last and may replace the
  // product.
  for (const [name, value] of Object.entries({ product, ...inputs })) {
    sheet.componentRef.setInput(name, value);
  }
  await sheet.whenStable();
  const host = sheet.nativeElement as HTMLElement;
  // Waits after the click, so the next expectation sees the finished handlers and the redrawn
  // sheet. A selector that matches nothing fails the test here.
  const tap = async (selector: string) => {
    host.querySelector<HTMLElement>(selector)!.click();
    await sheet.whenStable();
  };
  return {
    host,
    cart,
    dismiss,
    // Destroying the component stands for a swipe, which closes the sheet without any of its
    // buttons.
    swipeAway: () => sheet.destroy(),
    tap,
    // Runs of whitespace, which includes non-breaking spaces, become one plain space, so texts can
    // be compared literally. Without a footer button the result is undefined.
    footer: () => host.querySelector('app-footer-button')?.textContent?.replace(/\s+/g, ' ').trim(),
  };
}

const BUY = 'app-footer-button ion-button';
const MORE = '.checkout [aria-label="Больше"]';
const LESS = '.checkout [aria-label="Меньше"]';

// Two lattes cost 2 × 299.9 = 599.8. They reach the cart as two calls with a count of 1 each, not
// as one call with 2.
it('names the price of everything chosen, and puts that into the cart', async () => {
  const { cart, dismiss, tap, footer } = await open(LATTE);
  expect(footer()).toBe('В корзину за 299.9 ₽');
  await tap(MORE);
  expect(footer()).toContain('599.8');
  await tap(BUY);
  expect(cart.handleAddItem.mock.calls).toMatchObject([
    [{ count: 1, modifiers: OAT }],
    [{ count: 1, modifiers: OAT }],
  ]);
  expect(cart.handleAddItem.mock.calls[0]![0].kit).toBeUndefined();
  expect(dismiss).toHaveBeenCalledWith(undefined);
});

// Going from 3 to 2 must remove once and add nothing. The extra add with a count of 0 carries the
// choice of milk to the line without changing its quantity.
it('takes out what is one too many', async () => {
  const { cart, tap } = await open(LATTE, { inCart: 3 });
  await tap(LESS);
  await tap(BUY);
  expect([cart.remove, cart.handleAddItem].map((step) => step.mock.calls.length)).toEqual([1, 0]);
  // What is left has the milk that the button named.
  expect(cart.add).toHaveBeenCalledWith(expect.objectContaining({ count: 0, modifiers: OAT }));
});

// A large one costs 250 + 40 = 290, so two make 580. The one added is of the default size at 250,
// which gives 830. Two taps on less then leave a single large one from the cart, at 290.
it('names the price of the size in the cart, and that of another one for what is added', async () => {
  const features = {
    small: { feature_id: 'small', is_default: true },
    large: { feature_id: 'large', price_diff: 40 },
  };
  const inCart = { inCart: 2, variant: 'large' };
  const { footer, tap } = await open({ ...LATTE, features, modifiers: {} }, inCart);
  expect(footer()).toContain('за 580 ₽');
  await tap(MORE);
  expect(footer()).toContain('за 830 ₽');
  await tap(LESS);
  await tap(LESS);
  expect(footer()).toContain('за 290 ₽');
});

// The two in the cart are still priced, 2 × 299.9 = 599.8, but both quantity buttons are disabled,
// and buying neither adds nor removes.
it('of what a promo code has brought shows the price, and adds none', async () => {
  const { cart, footer, host, tap } = await open({ ...LATTE, is_promotional: true }, { inCart: 2 });
  expect(footer()).toContain('за 599.8 ₽');
  expect(host.querySelectorAll('.checkout app-quantity-incrementer button:disabled')).toHaveLength(2);
  await tap(BUY);
  expect([cart.remove, cart.handleAddItem].map((step) => step.mock.calls.length)).toEqual([0, 0]);
});

// The count in the cart decides: closing by a swipe asks for a calculation only if the product has
// a line there.
it.each([
  ['in the cart has its new choice calculated', 1, 1],
  ['not in the cart changes nothing', 0, 0],
])('swiped away, a product %s', async (_, inCart, times) => {
  const { cart, swipeAway } = await open(LATTE, { inCart });
  swipeAway();
  expect(cart.remoteCalcCart).toHaveBeenCalledTimes(times);
});

// The sheet opens at 2, hence 2 × 250 = 500. One tap on less goes straight to 0 and not to 1.5,
// which would be below the least amount.
it('begins with the least amount, and less than that is none', async () => {
  const { footer, tap } = await open({ ...LATTE, quantity_min: 2, quantity_increment: 0.5, modifiers: {} });
  expect(footer()).toContain('500');
  await tap(LESS);
  expect(footer()).toContain('за 0 ₽');
});

// The quantity counts portions of 100 g: 2 of them are shown as 0.2 kg, while the price stays 2 ×
// 250 = 500.
it('weighs what is priced by the hundred grams', async () => {
  const weight = { unit: 'кг', price_unit: 'г', price_factor: 100, quantity_min: 2 };
  const { host, footer } = await open({ ...LATTE, ...weight, modifiers: {} });
  expect(host.querySelector('.checkout .value')?.textContent?.trim()).toBe('0.2 кг');
  expect(footer()).toContain('500');
});

// In each case one of the order service's answers is false. Buying must then stop before the cart
// is touched, and the sheet must not close.
it.each<[string, Opening]>([
  ['who orders', { signsIn: false, inputs: { fromMainRecommendation: true } }],
  ['how the order is made', { canOrder: false }],
  ['whose food it is', { knowsBrand: false, inputs: { fromMainRecommendation: true } }],
])('stays open until it is known %s', async (_, opening) => {
  const { cart, dismiss, tap } = await open(LATTE, opening);
  await tap(BUY);
  expect([cart.handleAddItem, dismiss].map((step) => step.mock.calls.length)).toEqual([0, 0]);
});

// Within a kit there is no quantity to set, and the button hands the choice to the opener through
// dismiss. Writing it to the cart would change the modifiers kept there for the same product.
it('answers with the modifiers of a part of a kit, and leaves the cart alone', async () => {
  const { cart, dismiss, tap, host } = await open(LATTE, { inputs: { fromKit: true } });
  expect(host.querySelector('.checkout')).toBeNull();
  await tap(BUY);
  expect(dismiss).toHaveBeenCalledWith(OAT);
  expect(cart.setModifiersForProductId).not.toHaveBeenCalled();
});

// The footer stays and says why, but the quantity control is gone.
it("doesn't sell what a banner has led to and the kitchen has run out of", async () => {
  const { host, footer } = await open({ ...LATTE, available_today: false });
  expect(footer()).toBe('Сегодня закончилось');
  expect(host.querySelector('.checkout')).toBeNull();
});

// Here the footer button goes as well, unlike for a product that has run out.
it('is only to be read in a shop without a cart', async () => {
  const { host } = await open(LATTE, { hidesCart: true });
  expect(host.querySelector('.checkout, app-footer-button')).toBeNull();
});
