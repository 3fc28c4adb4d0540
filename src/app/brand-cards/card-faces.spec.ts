/*
 * Draws the loyalty cards of the editions against mocked services and checks their texts and what
 * a tap on them leads to. setUp builds one card around a real MainPageModel and returns the mocks;
 * the tests then switch between guest and member by calling fill and await whenStable, so that the
 * card has redrawn before they look at it. Tables drive most tests, with a row for an edition and
 * what its card should do or say. The tests at the end cover cards with behaviour of their own and
 * the default card's buttons.
 */
import { signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Edition, EDITIONS, type EditionName } from '../../editions/editions';
import { AuthService } from '../backend/auth.service';
import type { BalanceBlock } from '../backend/types/main-page';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { ImageService } from '../core/image.service';
import { NavService } from '../core/nav/nav.service';
import { OrgService } from '../core/org/org.service';
import { StorageService } from '../core/storage/storage.service';
import { StyleStateService } from '../core/style/style-state.service';
import { EMPTY_PAGE, MainPageModel } from '../core/main-page/main-page.model';
import { CartStore } from '../ordering/cart/cart.store';
import { OrderParamsAndPageService } from '../ordering/order-params/order-params-and-page.service';
import { OrderType } from '../ordering/shop-settings/order-type';
import { PlatformService } from '../platform/platform.service';
import { CARD_BLOCKS } from './card-blocks';
import { DefaultCardBlockComponent } from './default/default-card-block.component';
import { TarnovelCardBlockComponent } from './editions/tarnovel-card-block.component';
import type { CardBlockBase } from './frame/card-block-base';

/**
 * The balances differ from each other so that a text shows which of them it was made from: 11 can
 * only be 5 + 6, and 12 only 5 + 7.
 */
const member = {
  name: 'Анна',
  phone: '79000000001',
  group: 'Друг 7%',
  payment_amount: 0,
  card: { balance_total: 1234567, balance_accumulated: 5, balance_present: 6, balance_action: 7 },
};

/**
 * Creates the card as a guest sees it. `params` are the settings of the balance block, `edition`
 * is what the card finds in OrgService, and `orderTypes` are the ways of ordering that the cart
 * offers. Nothing is drawn for certain until the test awaits whenStable.
 */
function setUp(
  card: Type<CardBlockBase>,
  params: BalanceBlock['params'] = {},
  edition: Partial<Edition> = {},
  orderTypes: readonly OrderType[] = [],
) {
  // FontFace and document.fonts have to exist before the card is created, so that a card which
  // adds a font of its own can run in a DOM without a font API.
  vi.stubGlobal('FontFace', class {});
  Object.assign(document, { fonts: { add: vi.fn() } });
  const nav = { openModal: vi.fn(), profileView: vi.fn(), purchaseList: vi.fn(), shopProductList: vi.fn() };
  // Real signals, so that a card that reads them redraws when a test sets them.
  const cart = { correctOrderTypes: signal(orderTypes), orderType: signal<OrderType | null>(null) };
  const orderParams = { changeOrderType: vi.fn<(type: OrderType) => Promise<void>>() };
  const auth = { suggestLoginIfUnlogged: vi.fn() };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(NavService, nav),
      provide(AuthService, auth),
      provide(CartStore, cart),
      provide(OrderParamsAndPageService, orderParams),
      provide(OrgService, { edition }),
      provide(AppSettingsStateService, { common_code_type: 3, card_payment_code_type: 2 }),
      provide(PlatformService, { width: 375 }),
      provide(ImageService, {
        // Hands the address back as it is, so no picture service is needed.
        resizeCoverH: ({ url }: { url: string }) => url,
        resizeCoverW: ({ url }: { url: string }) => url,
      }),
      provide(StorageService, { get: () => Promise.resolve({ value: undefined }) }),
      provide(StyleStateService, {
        getBlockBalanceHorizontalMargin: () => 16,
        getBlockBalanceVerticalMargin: () => 0,
        getMainMenuButtonsOpacity: () => undefined,
      }),
    ],
  });
  const model = new MainPageModel();
  // Each call starts from EMPTY_PAGE again, so nothing of an earlier fill remains. For a guest the
  // spread of `false` adds nothing and `values` are ignored. The merge is shallow: a `card` in
  // `values` replaces all the balances, which is why rows that change one of them spread
  // `member.card` first.
  const fill = (isLoggedIn: boolean, values: Partial<typeof member> = {}) =>
    model.fill({ ...EMPTY_PAGE, ...(isLoggedIn && { ...member, ...values }), isLoggedIn });
  // The model holds a guest's page before the component exists, so a card never starts on an
  // unfilled model.
  fill(false);
  const fixture = TestBed.createComponent(card);
  fixture.componentRef.setInput('data', model);
  fixture.componentRef.setInput('block', { type: 'balance', params });
  const host = fixture.nativeElement as HTMLElement;
  return { auth, cart, nav, orderParams, model, fill, fixture, host };
}

/**
 * An edition without a card of its own gets the default one, as the row that expects "Баланс: 0"
 * does.
 */
const cardOf = (name: EditionName) => (CARD_BLOCKS[name] ?? CARD_BLOCKS.default)();

/** What the parts of a member's card do, in their order on the card. */
const TAPS: readonly [EditionName, ...('profile' | 'code' | 'deposit')[]][] = [
  ['zelvo', 'profile', 'code'],
  ['parnix', 'profile'],
  ['virelli'],
  ['olmedra', 'profile', 'profile', 'profile', 'code'],
  ['quentova', 'code'],
  ['harfeld', 'code'],
  ['dromsel', 'profile'],
  ['skarvia', 'code'],
  ['tillavo', 'profile', 'code', 'code'],
  ['brenik', 'profile'],
  ['yostra', 'profile'],
  ['felmaro', 'code'],
  ['custeva', 'code'],
  ['nordaki', 'code'],
  ['ambrelt', 'profile', 'profile', 'code'],
  ['pexora', 'profile', 'code'],
  ['gavreloGroup', 'code'],
  ['lumisk', 'profile'],
  ['ostravel', 'profile', 'deposit'],
  ['kelvora', 'code'],
  ['brovink', 'profile', 'profile', 'profile', 'code'],
  ['brovinkKz', 'profile', 'profile', 'profile', 'code'],
  ['brovinkBy', 'profile', 'profile', 'profile', 'code'],
  ['sorvane', 'code'],
  ['sorvaneUz', 'code'],
  ['teplarn', 'code', 'profile'],
  ['kavrel', 'profile'],
  ['misvalt', 'profile'],
  ['wistral', 'code'],
  ['penvira', 'code'],
  ['grelmont', 'profile'],
  ['vonnik', 'code', 'code'],
  ['talvesa', 'code'],
  ['rumbold', 'profile'],
  ['kestrava', 'profile', 'profile', 'code'],
  ['molvik', 'profile'],
  ['brastel', 'code'],
  ['jorvel', 'code'],
  ['faldren', 'code'],
  ['nuvelo', 'profile'],
  ['prastov', 'code'],
  ['selvik', 'code'],
  ['tarnovel', 'code'],
  ['quorvik', 'code'],
];

// Goes from guest to member and back on one and the same component, so a card that reads the model
// only once fails here. A row with no taps after the name means that the member's card has no part
// to tap.
it.each(TAPS)('%s turns with the model, and its parts lead where they should', async (name, ...taps) => {
  const { auth, nav, fill, fixture, host } = setUp(await cardOf(name), {}, EDITIONS[name]);
  const parts = () => [...host.querySelectorAll<HTMLElement>('.card-tap')];
  await fixture.whenStable();
  // When the card has no tappable part, the click is skipped and the expectation below fails, so a
  // guest's card needs at least one.
  parts()[0]?.click();
  expect(auth.suggestLoginIfUnlogged).toHaveBeenCalledOnce();

  fill(true);
  await fixture.whenStable();
  const done: string[] = [];
  // The three mocks write into one list, which keeps the order across them; separate call counts
  // would lose it. A name is noted while click() is still running, so a handler that waits for
  // something before it navigates would be missing from the list.
  nav.profileView.mockImplementation(async () => done.push('profile'));
  nav.openModal.mockImplementation(async () => done.push('code'));
  nav.shopProductList.mockImplementation(async () => done.push('deposit'));
  // The parts are collected once, before the first click, in document order.
  for (const part of parts()) {
    part.click();
  }
  expect(done).toEqual(taps);

  fill(false);
  await fixture.whenStable();
  parts()[0]?.click();
  // Two calls in all: one for each guest tap, and none from the member's taps in between.
  expect(auth.suggestLoginIfUnlogged).toHaveBeenCalledTimes(2);
});

// Each row gives the edition, the member's values that differ, the texts that must appear and, if
// set, one that must not. "Бонусы: 11" is 5 + 6, the accumulated and present balances; "Баланс
// бонусов 12" is 5 + 7, the accumulated and action ones. 1999.99 has to read 1999, so it is cut
// and not rounded. A blank at the start of `group` is deliberate: ' Друг 7%' is split into status
// and cashback, while 'Друг 7%' stays whole.
it.each<[EditionName, Partial<typeof member>, texts: string[], missing?: string]>([
  ['zelvo', { group: ' Друг 7%' }, ['статус Друг', 'кэшбэк 7%']],
  ['zelvo', { group: 'Друг 7%' }, ['статус Друг 7%'], 'кэшбэк 7%'],
  ['quentova', { group: ' Золотая карта' }, ['Бонусы: 11', 'Фишки: 7', 'Золотая карта']],
  ['quentova', { group: 'Золотая карта' }, ['Статус:'], 'Золотая карта'],
  ['virelli', {}, ['1234567 баллов', 'Анна']],
  ['harfeld', { name: 'Анна Мария Петрова' }, ['Анна Мария', '+7 900 000 00 01'], 'Петрова'],
  ['dromsel', { group: 'Карта 3%' }, ['Статус: Карта 3%']],
  ['dromsel', { group: '5%' }, ['Статус: Карта 5%']],
  ['tillavo', { card: { ...member.card, balance_action: 1049 } }, ['Баланс 11', 'Забрать 2']],
  ['tillavo', { card: { ...member.card, balance_action: 0 } }, ['Баланс 11'], 'Забрать'],
  ['ambrelt', { group: 'ЗОЛОТОЙ СТАТУС друга' }, ['Золотой СТАТУС'], 'друга'],
  ['custeva', { payment_amount: 1999.99 }, ['БАЛАНС 1234567Р', 'ОБЩАЯ СУММА 1999 Р']],
  ['pexora', { name: '' }, ['не указано']],
  ['ostravel', {}, ['1234560', '7']],
  ['teplarn', { group: 'Дисконт 10%' }, ['Скидка 10%'], 'Карта'],
  ['teplarn', { group: 'Дисконт 25%(Персонал)' }, ['Скидка 25%'], 'ал)'],
  ['teplarn', { group: 'Золотая' }, ['Карта Золотая'], 'Скидка'],
  ['kavrel', { group: 'Стандартная группа 10%' }, ['Статус: Карта 10%']],
  ['misvalt', { group: 'Дисконт 25%(Персонал)' }, ['Скидка 25%'], 'Карта 3%'],
  ['wistral', { group: 'Скидка 15%' }, ['Карта 15 %']],
  ['penvira', { group: 'Стандартная группа' }, ['Карта 5%'], 'Бонусы'],
  ['vonnik', { group: 'Золотой 10%' }, ['Статус карты 10%', 'Баланс бонусов 12', 'Забрать 0']],
  [
    'vonnik',
    { group: 'Золотой 7.5%', card: { ...member.card, balance_accumulated: 10.1, balance_action: 5.2 } },
    ['Статус карты 7.5%', 'Баланс бонусов 15.3'],
  ],
  ['talvesa', { group: '5% Золотой' }, ['Статус Золотой 5%', '0001']],
  ['kestrava', { group: 'Золотой' }, ['Уточняется'], 'Золотой'],
  ['brastel', { name: '' }, ['Заполни профиль']],
  ['dasmero', { card: {} as typeof member.card }, ['Баланс: 0']],
  ['selvik', { group: 'Лейтенант 5%' }, ['Лейтенант 5% 40000₽', 'Коммандер 7% от 150000₽']],
])('%s tells %j as %j', async (name, values, texts, missing) => {
  const { fill, fixture, host } = setUp(await cardOf(name), {}, EDITIONS[name]);
  fill(true, values);
  await fixture.whenStable();
  const shown = wordsOf(host);
  texts.forEach((text) => expect(shown).toContain(text));
  // Rows without a fourth entry skip this check.
  if (missing) {
    expect(shown).not.toContain(missing);
  }
});

/** Words of different elements stand apart, as they do on the screen. */
function wordsOf(element: HTMLElement): string {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let text = '';
  while (walker.nextNode()) {
    // The blank before each text node is what textContent lacks: a label "Баланс" and a number
    // "11" in neighbouring elements would come out as "Баланс11".
    text += ` ${walker.currentNode.textContent}`;
  }
  // Line breaks, indents and no-break spaces of the templates shrink to one plain blank, so the
  // expected texts can be written with ordinary blanks.
  return text.replace(/\s+/g, ' ');
}

it('Molvik orders in the way that was tapped last, and then asks for the rest', async () => {
  const { cart, nav, orderParams, fill, fixture, host } = setUp(await cardOf('molvik'), {}, {}, [
    new OrderType(10, 'Доставка'),
    new OrderType(20, 'Самовывоз'),
  ]);
  fill(true);
  await fixture.whenStable();
  // Where it goes is still being looked up.
  orderParams.changeOrderType.mockImplementation((type) => {
    // The type is set at once while the returned promise never settles. The sheet expected below
    // can therefore open only if the card doesn't wait for that promise.
    cart.orderType.set(type);
    return new Promise(() => undefined);
  });
  // Both tabs are tapped without a pause, so the second tap comes while the first change is still
  // pending; code 20, the last one tapped, has to win.
  host.querySelectorAll<HTMLElement>('.tab').forEach((tab) => tab.click());
  await vi.waitFor(() => expect(nav.openModal).toHaveBeenCalledWith('OrderParamsModal', { isSmall: true }));
  expect(cart.orderType()?.code).toBe(20);
  // The rest of this card leads to the profile, so a tap on a tab must not count as a tap on the
  // card too.
  expect(nav.profileView).not.toHaveBeenCalled();
});

describe('Tarnovel card', () => {
  it('is a picture that signs in, then a card that shows the code', async () => {
    const { auth, nav, model, fill, fixture, host } = setUp(TarnovelCardBlockComponent, {
      balance_generate_code: true,
    });
    // The spy still runs the real reload and only counts the calls.
    const reload = vi.spyOn(model, 'reload');
    await fixture.whenStable();
    const guest = host.querySelector<HTMLElement>('.card-tap')!;
    // Read from the inline style, since a test DOM may do no layout. setUp fixes the screen width
    // at 375 and the side margin at 16, which keeps a computed height the same in each run; two
    // digits allow a difference below 0.005.
    expect(parseFloat(guest.style.height)).toBeCloseTo(93.98, 2);
    guest.click();
    expect(auth.suggestLoginIfUnlogged).toHaveBeenCalledOnce();
    // The reload follows the login only after a promise has settled, so it can't be expected right
    // after the click.
    await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());

    fill(true);
    await fixture.whenStable();
    expect(host.textContent).toContain('+79000000001');
    host.querySelector<HTMLElement>('.total')!.click();
    // `commonCodeEnabled` comes from `balance_generate_code` in the block's params, and the code
    // types 3 and 2 from the app settings in setUp. Payment by card isn't set in the params, so
    // its two fields stay undefined.
    expect(nav.openModal).toHaveBeenLastCalledWith('OrderCodePage', {
      cardPaymentEnabled: undefined,
      commonCodeEnabled: true,
      cardPaymentSelected: undefined,
      codeTypeCommon: 3,
      codeTypePayment: 2,
    });
  });
});

describe('default card', () => {
  const generate = { balance_generate_code: true };
  const pay = { balance_card_payment_code: true };

  it.each([
    [{}, []],
    [generate, ['Показать код']],
    [pay, ['Код для оплаты на кассе']],
    [{ ...generate, ...pay }, ['Показать код', 'Оплатить картой']],
  ])('with %j offers %j to a member only', async (params, labels) => {
    const { nav, fill, fixture, host } = setUp(DefaultCardBlockComponent, params);
    const buttons = () => [...host.querySelectorAll<HTMLElement>('.balance-button-block-new button')];
    await fixture.whenStable();
    // A guest gets no buttons, even where the params switch them on.
    expect(buttons()).toEqual([]);

    fill(true);
    await fixture.whenStable();
    expect(buttons().map(({ textContent }) => textContent?.trim())).toEqual(labels);
    // With both buttons the last is the one for payment by card, so only that case expects
    // `cardPaymentSelected` to be true. A single button leaves it undefined, also when it is the
    // payment one. With no buttons nothing is clicked.
    buttons().at(-1)?.click();
    if (labels.length) {
      expect(nav.openModal.mock.lastCall?.[1]).toMatchObject({
        cardPaymentSelected: labels.length === 2 ? true : undefined,
      });
    }
  });
});

it.each([
  ['askType', 'OrderCodeTypePage'],
  ['profile', undefined],
] as const)('for "%s" the code is behind %s', async (tillCode, sheet) => {
  const { nav, fixture } = setUp(DefaultCardBlockComponent, {}, { tillCode });
  // Called directly, without drawing the card, because only the edition's `tillCode` decides here.
  await fixture.componentInstance.showPaymentCode({});
  // For "profile" no sheet opens at all: lastCall is then undefined, which equals the `undefined`
  // in the row, and the profile is opened once instead.
  expect(nav.openModal.mock.lastCall?.[0]).toBe(sheet);
  expect(nav.profileView).toHaveBeenCalledTimes(sheet ? 0 : 1);
});

it.each<EditionName>(['nuvelo', 'quorvik', 'tarnovel'])(
  '%s writes no lone plus for a phone',
  async (name) => {
    const { fill, fixture, host } = setUp(await cardOf(name), {}, EDITIONS[name]);
    fill(true);
    await fixture.whenStable();
    expect(host.textContent).toContain('+79000000001');
    // The same card is refilled with an empty phone, so the number drawn before has to go, and its
    // plus with it.
    fill(true, { phone: '' });
    await fixture.whenStable();
    // Looks for a plus anywhere in the card, so no other text on these cards may contain one.
    expect(host.textContent).not.toContain('+');
  },
);
