/*
 * Checks where BlockTapService sends a tap: to a navigation action, a content sheet, a widget or
 * nowhere. The setUp function builds the real service over one shared set of spies, and the tests
 * drive its run method and then read back the spies they care about. The tap and request helpers
 * build a matching pair, the input and the action expected from it, so the table of cases lists
 * just what differs.
 */
import { TestBed } from '@angular/core/testing';
import { AuthService } from '../../backend/auth.service';
import { WidgetService } from '../../backend/widget.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import { OrderService } from '../../ordering/cart/order.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { type BlockTapOptions, BlockTapService } from './block-tap.service';

/**
 * What the order check resolves with. False stops the tap before anything opens, except for a
 * link, which skips the check.
 */
function setUp(mayOrder = true) {
  // One object stands in for six services. That works because the methods the service calls on
  // them have different names, so no spy answers for two.
  const spies = {
    openModal: vi.fn().mockResolvedValue('answer'),
    show: vi.fn(),
    doAction: vi.fn(),
    findDeliveryType: vi.fn().mockResolvedValue(mayOrder),
    isLogged: vi.fn().mockReturnValue(false),
    suggestLoginIfUnlogged: vi.fn(),
    changeFlagToUpdateNow: vi.fn(),
  };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(AuthService, spies),
      provide(MainPageUpdateService, spies),
      provide(NavService, spies),
      provide(WidgetService, spies),
      provide(NavigationActionService, spies),
      provide(DeliveryOverrideService, spies),
      provide(OrderService, {}),
      provide(CartStore, { orderType: () => null }),
    ],
  });
  return { ...spies, taps: TestBed.inject(BlockTapService) };
}

const tap = (code: string) => ({ code, param: '7', title: 'Завтраки', showcaseId: 'main' });
const request = (action: string) => ({
  action,
  action_param: '7',
  title: 'Завтраки',
  showCaseId: 'main',
});

describe('BlockTapService', () => {
  // With keepShowcase the title is dropped, and the showcase stays for the code "shop" alone:
  // "shop_group" goes out with just its action and param.
  it.each<[string, BlockTapOptions, object]>([
    ['shop_group', {}, request('shop_group')],
    ['content_item', { contentAsPage: true }, request('content_item')],
    ['shop_group', { keepShowcase: true }, { action: 'shop_group', action_param: '7' }],
    ['shop', { keepShowcase: true }, { action: 'shop', action_param: '7', showCaseId: 'main' }],
  ])('%s with %j becomes a navigation action', async (code, options, expected) => {
    const { taps, doAction } = setUp();
    await taps.run(tap(code), options);
    expect(doAction).toHaveBeenCalledExactlyOnceWith(expected);
  });

  it('opens a content item as a sheet and hands its answer back', async () => {
    const { taps, openModal, doAction } = setUp();
    expect(await taps.run(tap('content_item'), { closeAll: true })).toBe('answer');
    expect(openModal).toHaveBeenCalledWith('ContentShowModal', {
      itemId: '7',
      closeAll: true,
    });
    expect(doAction).not.toHaveBeenCalled();
  });

  it.each([
    ['signs in, and the page with him', true, 1],
    ['does not want to', undefined, 0],
  ])('a guest who %s goes on once the offer is closed', async (_, answer, reloads) => {
    const { taps, suggestLoginIfUnlogged, changeFlagToUpdateNow, doAction } = setUp();
    // The expectation sits inside the mock because the order matters: it runs while the offer is
    // open, when no action may have started yet. Checked after the run, it could no longer tell
    // which came first.
    suggestLoginIfUnlogged.mockImplementation(() => {
      expect(doAction).not.toHaveBeenCalled();
      return Promise.resolve(answer);
    });
    await taps.run(tap('shop_product'), { offerLogin: true });
    expect(changeFlagToUpdateNow).toHaveBeenCalledTimes(reloads);
    expect(doAction).toHaveBeenCalledOnce();
  });

  it('shows a widget', async () => {
    const { taps, show } = setUp();
    await taps.run(tap('zentor_widget'));
    expect(show).toHaveBeenCalledExactlyOnceWith('7', null);
  });

  it('stops when the order may not go on, and does nothing without an action', async () => {
    const { taps, doAction } = setUp(false);
    expect(await taps.run(tap('shop_product'))).toBe(false);
    // A tap without a code ends before the order check.
    await taps.run({ param: '7' });
    expect(doAction).not.toHaveBeenCalled();
  });

  it('opens a link within the tap, as web views demand', () => {
    const { taps, doAction } = setUp(false);
    // Deliberately not awaited: an async method runs synchronously up to its first await, so the
    // action must have been called by the time run returns. An await ahead of it would make the
    // next line fail.
    void taps.run(tap('url_external'));
    expect(doAction).toHaveBeenCalled();
  });
});
