/*
 * Draws the small and the large café card in TestBed with stubbed services, and checks the text
 * and markup that come out. Each test goes through draw(), which configures the module, sets the
 * inputs, waits for rendering and returns the host element. The tables vary one café by spreading
 * extra fields over it, so a case names just what differs. Pressed buttons are noted in an array
 * that the tests share.
 */
import { provideZonelessChangeDetection, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PATIENCE } from '../../../testing/patience';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ContentActionsService } from '../../navigation/content-actions/content-actions.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import type { ShownSalePoint } from '../../ordering/sale-points/sale-points';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { BrowserDevice } from '../../platform/browser-device';
import { PlatformService } from '../../platform/platform.service';
import { SalePointFullInfoModal } from './sale-point-full-info.modal';
import { SalePointShortInfoModal } from './sale-point-short-info.modal';

/**
 * Has no hours, distance, telephone or page of its own, so each case adds just the field it is
 * about.
 */
const CAFE: ShownSalePoint = { id: 1, name: 'На Марата', address_street: 'ул. Марата, 30' };
/**
 * The period is the same for a closed day, so the "closed today" case proves that the card leaves
 * the hours out: "Открыто" must be missing although the period begins with it.
 */
const today = (working_today: boolean, is_all_day = false) => ({
  working_today,
  is_all_day,
  period: 'Открыто с 08:00 до 22:00',
  available_hours: false,
});

/** Draws a card and gives its text; `open` names the sheets beneath it. */
async function draw(
  card: Type<unknown>,
  inputs: object,
  { showName = true, open = [] as string[] } = {},
): Promise<HTMLElement> {
  // The loose types let a stub hold only the members that these tests reach; an empty object does
  // for a service that is injected but not called.
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideZonelessChangeDetection(),
      provide(ApiService, {
        // The last test expects this "{7}" back as brandIds in the context of a pressed button.
        contentItem: async () => ({ item: { physical_sale_point: { organization_brand_ids: '{7}' } } }),
      }),
      provide(NavService, {}),
      provide(AlertService, {}),
      provide(BrowserDevice, {}),
      provide(ChooseAddressService, {}),
      provide(ContentActionsService, { run: (_: Element, context: object) => pressed.push(context) }),
      provide(ImageService, { resizeCoverW: ({ url }: { url: string }) => url }),
      provide(PlatformService, { width: 375 }),
      provide(ModalCtrlService, { getOpenModals: () => open }),
      provide(ShopSettingsStore, { show_institution_name_in_slider: () => showName }),
    ],
  });
  // The inputs are set before the first rendering, because a required input throws when it is read
  // without a value.
  const fixture = TestBed.createComponent(card);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  // Without zones the rendering is scheduled, not immediate; the text is there once the fixture is
  // stable.
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

/**
 * Filled by the ContentActionsService stub in draw() and not emptied between tests, so a test
 * should look at the last entry and not at the length.
 */
const pressed: object[] = [];

// Each row gives the fields to add, the texts that must appear and those that must not. A distance
// of 1234 m is 1.234 km, shown with one decimal as "1.2 км".
it.each<[string, Partial<ShownSalePoint>, string[], string[]]>([
  ['open today', { working_time_today: today(true) }, ['Открыто с 08:00'], ['Сегодня не работает']],
  ['open all day', { working_time_today: today(true, true) }, [], ['Открыто', 'Сегодня']],
  ['closed today', { working_time_today: today(false) }, ['Сегодня не работает'], ['Открыто']],
  ['1234 m away', { distance: 1234 }, ['1.2 км'], []],
])('the short card of a café %s', async (_, fields, shown, hidden) => {
  const { textContent } = await draw(SalePointShortInfoModal, { currentPoint: { ...CAFE, ...fields } });
  shown.forEach((text) => expect(textContent).toContain(text));
  hidden.forEach((text) => expect(textContent).not.toContain(text));
});

it('the short card chooses a café for an order, and else tells more', async () => {
  const inputs = { currentPoint: CAFE };
  // The small card looks for this sheet name once, when it is created, so the name has to be in
  // the stub before the component exists.
  const choosing = await draw(SalePointShortInfoModal, inputs, {
    open: ['OrderSalePointListModal'],
    showName: false,
  });
  expect(choosing.textContent).toContain('Выбрать');
  expect(choosing.textContent).not.toContain('На Марата');
  // TestBed refuses a new configuration once a component has been created, and the second draw()
  // configures it again.
  TestBed.resetTestingModule();
  expect((await draw(SalePointShortInfoModal, inputs)).textContent).toContain('Подробнее');
});

// The last two columns are the class on the hours line and a text within it. "From the main map"
// sets working_today on the café itself, while the other cases have it inside working_time_today
// or not at all. A page whose pictures are "[]" counts as unwritten, so the hours still show.
it.each<[string, ShownSalePoint, string, string]>([
  ['from the list', { ...CAFE, working_time_today: today(true) }, 'unavailable', 'Открыто с 08:00'],
  ['open now', { ...CAFE, working_time_today: today(true), available_hours: true }, 'available', 'Открыто'],
  ['that never closes', { ...CAFE, working_time_today: today(true, true) }, 'available', 'Круглосуточно'],
  ['from the main map', { ...CAFE, working_today: false }, 'unavailable', 'Сегодня не работает'],
  ['without hours', CAFE, 'unavailable', 'Сегодня не работает'],
  [
    'with an empty page of its own',
    { ...CAFE, mobile_app_content_items: [{ id: 5, content_images: '[]' }] },
    'unavailable',
    'Сегодня не работает',
  ],
])('the large card of a café %s tells its hours', async (_, salePointInfo, look, text) => {
  const card = await draw(SalePointFullInfoModal, { salePointInfo });
  // Both classes must stand on one element; when none matches, the text is undefined and the
  // expectation fails.
  expect(card.querySelector(`.point-work-time.${look}`)?.textContent).toContain(text);
  // None of these cafés has a phone_number, so the button for calling must be absent.
  expect(card.textContent).not.toContain('Позвонить');
});

it('a café with a page of its own shows that, fits its video, and makes its buttons work', async () => {
  // Carries one sample for each thing the page does with such content: scoping the style,
  // preferring the video to the pictures, fitting its size, and dropping the script.
  const content = {
    id: 5,
    content_style: '.element .wide { color: red }',
    content_images: '["/a.svg"]',
    image_ratio: 1.5,
    video_url: '<iframe width="560" height="315" src="https://video.ru/1"></iframe>',
    content_text: '<a class="route">Маршрут</a><script>steal()</script>',
  };
  const salePointInfo = { ...CAFE, latitude: 1, longitude: 2, mobile_app_content_items: [content] };
  const card = await draw(SalePointFullInfoModal, { salePointInfo });
  const video = card.querySelector('iframe');
  // The frame asks for 560 by 315, but the stubbed screen is 375 wide and the ratio is 1.5: 375 /
  // 1.5 = 250.
  expect([video?.width, video?.height]).toEqual(['375', '250']);
  // The video takes the place of the pictures, and the written page takes the place of the name,
  // address and hours.
  expect(card.querySelector('app-pictures, .point-name, script')).toBeNull();
  // The ".element" in the café's style is replaced by a generated class, so the rule applies
  // inside one page only.
  expect(card.querySelector('style')?.textContent).toMatch(/\.style-\d+ \.wide/);

  // Clicks anew on each try, since the brand arrives by a separate request and an early click
  // would carry a context without it.
  await vi.waitFor(() => {
    card.querySelector<HTMLElement>('.route')?.click();
    expect(pressed.at(-1)).toMatchObject({ screen: 'salePoint', brandIds: '{7}', latitude: 1, longitude: 2 });
  }, PATIENCE);
});
