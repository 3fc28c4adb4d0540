/*
 * Runs the slider against a small menu and checks which tab is marked and where the page is asked
 * to scroll. open builds the component with stubbed services, waits until loading has ended and
 * returns handles: scroll feeds a report through SliderHelperService as the page would, tap clicks
 * a tab, and asked collects the offsets that onChange emits. Expected offsets are multiples of
 * ROW.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { ProductEntry } from '../../backend/types/catalog';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { CategorySliderComponent, type ScrollSliderParams } from './category-slider.component';
import { ShopCategoryListModel } from './shop-category-list.loader';
import { SliderHelperService } from './slider-helper.service';

/**
 * With two products to a line, the rows are a name and two lines for Завтраки, then the same for
 * Кофе. So Кофе begins at 600 and the list ends at 1200; Пусто and Скоро have no rows at all.
 */
const SIZES: Record<string, number> = { Завтраки: 3, Пусто: 0, Кофе: 4, Скоро: 0 };
/** As high as every row counts where nothing is laid out. */
const ROW = 200;

const productsOf = (category: string): ProductEntry[] =>
  Array.from({ length: SIZES[category] ?? 0 }, (_, index) => {
    const id = `${category}-${index}`;
    return { id, name: id, price: 100 };
  });

/**
 * failing names the category whose product request is rejected.
 */
async function open(params: ScrollSliderParams = {}, failing = '') {
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ApiService,
        useValue: {
          shopProductListPage: async ({ category_id: id }: { category_id: string }) => {
            if (id === failing) {
              throw new Error('offline');
            }
            return { product_list: productsOf(id) };
          },
        },
      },
      { provide: AppSettingsStateService, useValue: {} },
      { provide: AddToCartService, useValue: {} },
      { provide: CartStore, useValue: { showCaseId: () => null } },
      { provide: NavService, useValue: {} },
      { provide: OrderService, useValue: { getOrderParams: () => ({}) } },
      {
        provide: ShopCartService,
        useValue: { saveModifiersDataInfo: () => undefined, countProduct: () => 0 },
      },
      { provide: ShopSettingsStore, useValue: { hide_inactive_products: () => false } },
    ],
  });
  const model = new ShopCategoryListModel();
  model.categoryList.set(Object.keys(SIZES).map((name) => ({ id: name, name })));
  const slider = TestBed.createComponent(CategorySliderComponent);
  const asked: number[] = [];
  slider.componentInstance.onChange.subscribe(({ to }) => asked.push(to));
  slider.componentRef.setInput('data', model);
  slider.componentRef.setInput('scrollSliderParams', params);
  const host = slider.nativeElement as HTMLElement;
  const strip = host.getElementsByClassName('strip');
  Element.prototype.scrollTo = () => undefined;
  await slider.whenStable();
  // Before the loading sign goes there are no rows whose offsets a test could use.
  await vi.waitFor(() => expect(host.querySelector('app-loading')).toBeNull());
  const active = async () => {
    await slider.whenStable();
    return strip[0]?.querySelector('.active')?.textContent?.trim();
  };
  const { scrolledInfo } = TestBed.inject(SliderHelperService);
  return {
    host,
    asked,
    active,
    scroll: (top: number, isBottom = false) => (scrolledInfo.next([top, isBottom]), active()),
    tap: (index: number) => strip[0]!.querySelectorAll('button')[index]!.click(),
  };
}

it('marks the category in view, never an empty one on the way', async () => {
  const { scroll } = await open();
  // A name and two rows of products
  expect(await scroll(3 * ROW - 1)).toBe('Завтраки');
  // 599 still lies in the third row, which ends at 600; 600 opens the fourth, the name of Кофе.
  expect(await scroll(3 * ROW)).toBe('Кофе');
  expect(await scroll(0)).toBe('Завтраки');
  // The end of the page beats the offset: 10 lies in Завтраки, yet the last category is marked.
  expect(await scroll(10, true)).toBe('Скоро');
});

it('goes to a tapped category, and the scrolling that causes moves no tab', async () => {
  const { tap, asked, scroll, active } = await open();
  tap(2);
  expect([asked, await active()]).toEqual([[3 * ROW], 'Кофе']);
  // The first report after the tap is taken for the jump itself and dropped, though it says 0; the
  // next one counts.
  expect(await scroll(0)).toBe('Кофе');
  expect(await scroll(0)).toBe('Завтраки');
});

it('goes to the place of a category without products', async () => {
  const { tap, asked, active } = await open();
  // Пусто has no row, so the first row of a later category serves: Кофе at 600. After Скоро
  // nothing follows, and the end of the list, 1200, is taken.
  tap(1);
  expect([asked, await active()]).toEqual([[3 * ROW], 'Пусто']);
  tap(3);
  expect([asked.at(-1), await active()]).toEqual([6 * ROW, 'Скоро']);
});

it('begins with the category it was opened for', async () => {
  const { asked } = await open({ isNeedInitialScroll: true, scrollToCategoryId: 'Кофе' });
  // The first jump waits for a timer of 100 ms after the products have come.
  await vi.waitFor(() => expect(asked).toEqual([3 * ROW]));
});

// One rejected request fails the whole load, so the rows of the other categories are missing too.
it('shows the bar alone when a category fails', async () => {
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  const { host } = await open({}, 'Кофе');
  expect(host.querySelector('app-row-window')).toBeNull();
  expect(warning).toHaveBeenCalled();
});
