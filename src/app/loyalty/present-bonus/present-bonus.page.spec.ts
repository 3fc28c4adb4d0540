import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { ValidateService } from '../../core/phones/validate.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { SettingsService } from '../../core/storage/settings.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PresentBonusPage } from './present-bonus.page';

const OWN = '79000000001';
const FRIEND = '79000000002';
const OTHER = '79000000003';

/** The giver's maximum, as answered for each number asked. */
let maximum: Record<string, unknown>;
let fixture: ComponentFixture<PresentBonusPage>;
let page: PresentBonusPage;

const api = {
  buyerInfo: async () => ({ phone: OWN }),
  referralInfo: vi.fn(async (phone: string): Promise<object> => ({ is_found: phone in maximum })),
  maxBonusForPresent: vi.fn(async (phone: string) => maximum[phone]),
  presentBonus: vi.fn(async (_phone: string, bonus: number) => ({ bonus_write_off: bonus })),
};

const confirm = vi.fn(async () => false);
const main = vi.fn(async () => true);

async function open(
  own: unknown = { max_bonus: 500, purchase_exists: true },
  device = new MemoryPreferences(),
): Promise<void> {
  maximum = {
    [OWN]: own,
    [FRIEND]: { max_bonus: 150.7, purchase_exists: true },
    [OTHER]: { max_bonus: 150.7, purchase_exists: true },
  };
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: api },
      { provide: PreferencesDevice, useValue: device },
      { provide: AlertService, useValue: { alert: async () => true, error: async () => true, confirm } },
      { provide: NavService, useValue: { main } },
      { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
    ],
  }).overrideComponent(PresentBonusPage, { set: { template: '', imports: [] } });
  await TestBed.inject(SettingsService).ready();
  TestBed.inject(ValidateService).setPhoneMask('+7 (***) ***-**-**');
  fixture = TestBed.createComponent(PresentBonusPage);
  page = fixture.componentInstance;
  await settle();
}

async function settle(): Promise<void> {
  await fixture.whenStable();
  await new Promise((resolve) => setTimeout(resolve));
}

async function type(text: string): Promise<void> {
  page.friendChange(text);
  await settle();
}

it.each([
  ['9000000002', FRIEND, '9000000002'],
  ['79000000002', FRIEND, '9000000002'],
  ['89000000002', FRIEND, '9000000002'],
  ['+7 (900) 000-00-02', FRIEND, '9000000002'],
  // Copied from the phone's contacts, and from a page.
  ['\u202a+7 900 000-00-02\u202c', FRIEND, '9000000002'],
  ['8 (900) 000\u201100\u221202', FRIEND, '9000000002'],
  ['29000000002', '29000000002', '29000000002'],
  ['8900000000', undefined, '8900000000'],
  ['900000000', undefined, '900000000'],
  ['+', undefined, ''],
  ['Пётр', undefined, 'Пётр'],
])('%s checks %s and leaves "%s" in the field', async (typed, checked, left) => {
  await open();
  api.referralInfo.mockClear();
  await type(typed);
  expect(api.referralInfo.mock.calls).toEqual(checked ? [[checked]] : []);
  expect(page.inputPhone()).toBe(left);
});

const country = (phone_code: string, mask?: string) => ({ code: '', name: '', phone_code, mask });
const RUSSIA = country('7', '+7 (***) ***-**-**');
const BELARUS = country('375', '+375 (**) ***-**-**');
const UZBEKISTAN = country('998', '+998 ** ***-**-**');

it.each([
  ['375291234567', [RUSSIA, BELARUS], ['375291234567']],
  ['998901234567', [UZBEKISTAN], ['998901234567']],
  // Until it goes on, it may be a Russian one.
  ['998901234567', [RUSSIA, UZBEKISTAN], ['79989012345', '998901234567']],
  ['9000000002', [UZBEKISTAN], []],
  ['79000000002', [country('7')], [FRIEND]],
])('typed digit by digit, %s is looked up once it is whole', async (typed, countries, checked) => {
  await open();
  TestBed.inject(ValidateService).setCountriesInfo(countries);
  api.referralInfo.mockClear();
  for (let length = 1; length <= typed.length; length++) {
    await type(typed.slice(0, length));
  }
  expect(api.referralInfo.mock.calls.flat()).toEqual(checked);
});

it.each(['900000000', '9000000002а', '8000000002', ''])(
  'gives nothing to the checked number once the field holds "%s"',
  async (edited) => {
    await open();
    await type('9000000002');
    page.bonusChange('100');
    expect(page.canPresent()).toBe(true);

    await type(edited);
    expect(page.canPresent()).toBe(false);
    await page.presentBonus();
    expect(api.presentBonus).not.toHaveBeenCalled();
  },
);

it('drops what it hears about an earlier number', async () => {
  await open();
  let answerLate = (_: object) => {};
  api.referralInfo.mockImplementationOnce(() => new Promise((resolve) => (answerLate = resolve)));
  await type('9000000099');
  await type('9000000002');
  answerLate({ is_found: false });
  await settle();
  expect(page.canInvited()).toBe(false);
  expect(page.canPresent()).toBe(true);
});

it('checks the amount against the maximum, which may come later', async () => {
  await open();
  let answerLate = (_: object) => {};
  api.maxBonusForPresent.mockImplementationOnce(() => new Promise((resolve) => (answerLate = resolve)));
  await type('9000000002');
  page.bonusChange('90');
  answerLate({ max_bonus: 80, purchase_exists: true });
  await settle();
  expect(page.form().maxBonusIsNotCorrect).toBe(true);

  await type('9000000003');
  expect(page.form().maxBonusLabel).toBe('Можно подарить 150 бонусов');
  for (const [amount, isWrong] of [
    ['151', true],
    ['150', false],
    ['0', true],
    ['', true],
  ] as const) {
    page.bonusChange(amount);
    expect(page.form().maxBonusIsNotCorrect, amount).toBe(isWrong);
  }
});

it('sends one gift for two taps, to the number on the screen', async () => {
  await open();
  await type('9000000002');
  page.bonusChange('100');
  await Promise.all([page.presentBonus(), page.presentBonus()]);
  expect(api.presentBonus).toHaveBeenCalledExactlyOnceWith(FRIEND, 100);
});

it('leaves a buyer where he has gone while the gift was on its way', async () => {
  await open();
  await type('9000000002');
  page.bonusChange('100');
  const giving = page.presentBonus();
  fixture.destroy();
  await giving;
  expect(api.presentBonus).toHaveBeenCalled();
  expect(main).not.toHaveBeenCalled();
});

it('asks before a second gift to a friend when the answer to the first was lost, also after a restart', async () => {
  const device = new MemoryPreferences();
  const give = async (friend: string) => {
    await type(friend);
    page.bonusChange('100');
    await page.presentBonus();
  };
  await open(undefined, device);
  api.presentBonus.mockRejectedValueOnce({ url: 'http://backend/present-bonus' });
  await give('9000000002');

  TestBed.resetTestingModule();
  await open(undefined, device);
  await give('9000000003');
  expect(confirm).not.toHaveBeenCalled();
  await give('9000000002');
  expect(confirm).toHaveBeenCalledTimes(1);
  expect(api.presentBonus).toHaveBeenCalledExactlyOnceWith(OTHER, 100);

  confirm.mockResolvedValueOnce(true);
  api.presentBonus.mockRejectedValueOnce({ success: false, error_description: 'Нет бонусов' });
  await give('9000000002');
  await give('9000000002');
  expect(confirm).toHaveBeenCalledTimes(2);
  expect(api.presentBonus).toHaveBeenCalledTimes(3);
});

it('tells a buyer without bonuses at once, and never disturbs one who types already', async () => {
  await open({ max_bonus: 0, purchase_exists: true });
  expect(page.form().maxBonusLabel).toBe('У Вас нет бонусов которые можно подарить');

  await type('9000000002');
  page.checkMyNumber(OWN);
  await settle();
  expect(page.model().phone).toBe(FRIEND);
});
