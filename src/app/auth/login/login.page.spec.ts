/*
 * Checks what the phone sheet does when it opens without a list of countries and has to ask the
 * backend for one. The backend, the storage and the dialogs are stubs, while ValidateService is
 * the real one, so the tests can read the resulting phone format from it.
 */
import { TestBed } from '@angular/core/testing';
import { PATIENCE } from '../../../testing/patience';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { StorageService } from '../../core/storage/storage.service';
import { ValidateService } from '../../core/phones/validate.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { SignedInSteps } from '../signed-in-steps';
import { LoginPage } from './login.page';

const RUSSIA = { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**', image_url: '' };
const BELARUS = {
  code: 'BY',
  name: 'Беларусь',
  phone_code: '375',
  mask: '+375 (**) ***-**-**',
  image_url: '',
};

/** The sheet on a start that no main page has brought countries to. */
function openLogin(mainPage: () => Promise<object>) {
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiService, { mainPage }),
      provide(AlertService, {}),
      provide(NavService, {}),
      provide(SignedInSteps, {}),
      provide(StorageService, { get: async () => ({ value: null }), set: async () => undefined }),
      provide(VariablesStateService, { getVariable: () => '' }),
    ],
  });
  const fixture = TestBed.createComponent(LoginPage);
  fixture.autoDetectChanges();
  return fixture.nativeElement as HTMLElement;
}

it.each([
  ['RU', 'Страна: Россия', '+7 (900) 1'],
  ['BY', 'Страна: Беларусь', ''],
])('asks for the countries when no main page has brought them: %s', async (country_code, label, kept) => {
  // Holds the backend's answer back, so that the buyer can type before the countries arrive. It is
  // assigned when the sheet calls mainPage, which must happen before openLogin returns.
  let answer!: (page: object) => void;
  const host = openLogin(() => new Promise((resolve) => (answer = resolve)));
  const field = host.querySelector('ion-input')!;
  field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: '+7 (900) 1' } }));
  answer({ country_code, countries: [RUSSIA, BELARUS] });
  await vi.waitFor(
    () => expect(host.querySelector('.country')?.getAttribute('aria-label')).toBe(label),
    PATIENCE,
  );
  // Russia's mask equals the format used until then, so the typed digits stay. Belarus brings
  // another mask, and the field is emptied.
  expect(field.value).toBe(kept);
});

it('begins with the calling code of a country that names no format', async () => {
  // Overriding the mask with undefined leaves phone_code as the source of the format, hence the
  // expected +375.
  openLogin(async () => ({ country_code: 'BY', countries: [RUSSIA, { ...BELARUS, mask: undefined }] }));
  const validate = TestBed.inject(ValidateService);
  await vi.waitFor(() => expect(validate.getPhonePlaceholder()).toBe('+375'), PATIENCE);
});

it('takes an 8 in front for what it means in Russia, also when the countries are not to be had', async () => {
  openLogin(async () => ({ country_code: '', countries: [] }));
  // An empty list puts no country label on the screen to wait for, so one turn of the timer queue
  // lets the answer settle instead.
  await new Promise((resolve) => setTimeout(resolve));
  expect(TestBed.inject(ValidateService).isCountryRussia()).toBe(true);
});
