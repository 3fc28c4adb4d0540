/*
 * Tests two rules of the pickup sheet: which brand it asks the backend for, and when it closes
 * after several taps. `open` builds the sheet over stubbed services and returns the handles that
 * the tests steer and inspect. The choice of a point stays pending until a test resolves it, which
 * lets the tests set the order of the answers.
 */
import { TestBed } from '@angular/core/testing';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { BrowserDevice } from '../../platform/browser-device';
import { YandexMapsService } from '../map/yandex-maps.service';
import { OrderSalePointListModal } from './order-sale-point-list.modal';
import { SalePointsView } from './sale-points-view';

/** Opens the list over a cart of brand "a", after a banner of brand "b". */
async function open(count = 0) {
  // One resolver for each choice, in the order of the taps.
  const answers: (() => void)[] = [];
  const selfSalePointList = vi.fn(async (_: object) => ({ sale_point_list: [] }));
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiService, { selfSalePointList }),
      provide(AlertService, {}),
      provide(NavService, {}),
      provide(BrowserDevice, {}),
      provide(YandexMapsService, recorder('maps', [])),
      provide(ChooseAddressService, {
        setSalePoint: () => new Promise<void>((resolve) => answers.push(resolve)),
      }),
      provide(ShopSettingsStore, {
        getBrandIdByShowCaseId: () => 'b',
        is_individual_delivery_payment: () => false,
        delivery_payment_groups: () => [],
      }),
      provide(CartStore, {
        showCaseIdFromBtn: 'menu b',
        brandId: () => 'a',
        cityId: () => null,
        orderType: () => null,
        count: () => count,
      }),
    ],
  });
  // Two bare links replace the real template; their clicks bubble up to the sheet's host listener
  // and are matched by `sale-point-id`. The view holds two points, because a single one would be
  // chosen without a tap.
  TestBed.overrideComponent(OrderSalePointListModal, {
    set: {
      template:
        '<a class="choose-sale-point" sale-point-id="1"></a><a class="choose-sale-point" sale-point-id="2"></a>',
      providers: [
        provide(SalePointsView, { list: () => [{ id: 1 }, { id: 2 }], setPoints: () => undefined }),
      ],
    },
  });
  const fixture = TestBed.createComponent(OrderSalePointListModal);
  const dismiss = vi.fn();
  // Stands in for the Ionic modal, so a test can see when the sheet closes and with what answer.
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  await fixture.whenStable();
  const points = (fixture.nativeElement as HTMLElement).querySelectorAll('a');
  return { answers, dismiss, points, asked: selfSalePointList.mock.lastCall?.[0] };
}

// The banner's showcase leads to brand "b" and the cart's own brand is "a", so the brand in the
// request tells which of them won.
it.each([
  ['an empty cart follows the banner', 0, 'b'],
  ['a full cart is collected from its own brand', 2, 'a'],
])('%s', async (_, count, brand_id) => {
  expect((await open(count)).asked).toEqual({ brand_id });
});

it('lets a second tap correct the first', async () => {
  const { answers, dismiss, points } = await open();
  // A timer fires after the pending promise callbacks, so whatever the sheet does on an answer has
  // been done by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  points.forEach((point) => point.click());
  // The first choice is answered when the second tap has already been made, so it mustn't close
  // the sheet.
  answers[0]!();
  await settled();
  expect(dismiss).not.toHaveBeenCalled();
  answers[1]!();
  await settled();
  expect(dismiss).toHaveBeenCalledWith(true);
});
