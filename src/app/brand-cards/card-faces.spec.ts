import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Edition } from '../../editions/editions';
import { AuthService } from '../backend/auth.service';
import type { BalanceBlock } from '../backend/types/main-page';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { ImageService } from '../core/image.service';
import { NavService } from '../core/nav/nav.service';
import { OrgService } from '../core/org/org.service';
import { StorageService } from '../core/storage/storage.service';
import { StyleStateService } from '../core/style/style-state.service';
import { EMPTY_PAGE, MainPageModel } from '../core/main-page/main-page.model';
import { PlatformService } from '../platform/platform.service';
import { DefaultCardBlockComponent } from './default/default-card-block.component';
import { QuorvikCardBlockComponent } from './editions/quorvik-card-block.component';
import { TarnovelCardBlockComponent } from './editions/tarnovel-card-block.component';
import type { CardBlockBase } from './frame/card-block-base';

const member = {
  name: 'Анна',
  phone: '79000000001',
  group: 'Друг 7%',
  card: { balance_total: 1234567, balance_accumulated: 5, balance_present: 6, balance_action: 7 },
};

function setUp(
  card: Type<CardBlockBase>,
  params: BalanceBlock['params'] = {},
  edition: Partial<Edition> = {},
) {
  vi.stubGlobal('FontFace', class {});
  Object.assign(document, { fonts: { add: vi.fn() } });
  const nav = { openModal: vi.fn(), profileView: vi.fn(), purchaseList: vi.fn() };
  const auth = { suggestLoginIfUnlogged: vi.fn() };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(NavService, nav),
      provide(AuthService, auth),
      provide(OrgService, { edition }),
      provide(AppSettingsStateService, { common_code_type: 3, card_payment_code_type: 2 }),
      provide(PlatformService, { width: 375 }),
      provide(ImageService, { resizeCoverH: ({ url }: { url: string }) => url }),
      provide(StorageService, { get: () => Promise.resolve({ value: undefined }) }),
      provide(StyleStateService, {
        getBlockBalanceHorizontalMargin: () => 16,
        getMainMenuButtonsOpacity: () => undefined,
      }),
    ],
  });
  const model = new MainPageModel();
  const fill = (isLoggedIn: boolean) => model.fill({ ...EMPTY_PAGE, ...(isLoggedIn && member), isLoggedIn });
  fill(false);
  const fixture = TestBed.createComponent(card);
  fixture.componentRef.setInput('data', model);
  fixture.componentRef.setInput('block', { type: 'balance', params });
  const host = fixture.nativeElement as HTMLElement;
  return { auth, nav, model, fill, fixture, host };
}

describe('every card', () => {
  it.each([TarnovelCardBlockComponent, QuorvikCardBlockComponent, DefaultCardBlockComponent])(
    'turns with the model: %o',
    async (card) => {
      const { fill, fixture, host } = setUp(card);
      await fixture.whenStable();
      expect(host.textContent).not.toContain('1234567');

      fill(true);
      await fixture.whenStable();
      expect(host.textContent).toContain('1234567');

      fill(false);
      await fixture.whenStable();
      expect(host.textContent).not.toContain('1234567');
    },
  );
});

describe('Tarnovel card', () => {
  it('is a picture that signs in, then a card that shows the code', async () => {
    const { auth, nav, model, fill, fixture, host } = setUp(TarnovelCardBlockComponent, {
      balance_generate_code: true,
    });
    const reload = vi.spyOn(model, 'reload');
    await fixture.whenStable();
    const guest = host.querySelector<HTMLElement>('.card-tap')!;
    expect(parseFloat(guest.style.height)).toBeCloseTo(93.98, 2);
    guest.click();
    expect(auth.suggestLoginIfUnlogged).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());

    fill(true);
    await fixture.whenStable();
    expect(host.textContent).toContain('+79000000001');
    host.querySelector<HTMLElement>('.total')!.click();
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
    expect(buttons()).toEqual([]);

    fill(true);
    await fixture.whenStable();
    expect(buttons().map(({ textContent }) => textContent?.trim())).toEqual(labels);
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
  await fixture.componentInstance.showPaymentCode({});
  expect(nav.openModal.mock.lastCall?.[0]).toBe(sheet);
  expect(nav.profileView).toHaveBeenCalledTimes(sheet ? 0 : 1);
});
