/*
 * Checks ValidateService and the formatting helpers around it with tables of input and expected
 * result. The service is made with `new`, as it injects nothing, so a case starts without a
 * format, countries or a country code. The usual format serves in three ways: as the length that
 * validate wants, as the mask of an input field and as the pattern of a shown number.
 */
import { maskitoTransform } from '@maskito/core';
import type { CountryInfo } from '../../backend/types/main-page';
import { DEFAULT_PHONE_MASK, formatPhone, toInputMask } from './phone-format';
import { phoneMask } from './phone-mask';
import { ValidateService } from './validate.service';

const RUSSIA: CountryInfo = {
  code: 'RU',
  name: 'Россия',
  phone_code: '7',
  mask: DEFAULT_PHONE_MASK,
};

// With asterisks in the format the lengths must agree: the usual one cleans up to 11 characters,
// and an asterisk left in the number fails. Without them, as in "+380", the number must begin with
// the code and go beyond it.
it.each([
  [DEFAULT_PHONE_MASK, '+7 (999) 123-45-67', true],
  [DEFAULT_PHONE_MASK, '+7 (999) 123-45-6', false],
  [DEFAULT_PHONE_MASK, '89991234567', true],
  [DEFAULT_PHONE_MASK, '+7 (999) 123-45-6*', false],
  ['+375 (**) ***-**-**', '+375 (29) 123-45-67', true],
  ['+380', '+380501234567', true],
  ['+380', '+380', false],
  ['', '12', true],
  ['', '', false],
  ['', undefined, false],
])('in the format "%s" the phone %s is complete: %s', (mask, phone, isComplete) => {
  const service = new ValidateService();
  service.setPhoneMask(mask);
  expect(service.validate(phone)).toBe(isComplete);
});

// The length is measured before punctuation goes: 89991234567 has 11 characters, so its 8 becomes
// 7, while 8 (999) 123-45-67 has 17 and keeps it. Invisible marks go first, or they would hide the
// leading 8.
it.each([
  ['89991234567', '79991234567'],
  ['\u202a89991234567\u202c', '79991234567'],
  ['8 (999) 123-45-67', '89991234567'],
  ['+7 (999) 123-**-**', '7999123****'],
  ['', undefined],
])('cleans %s up to %s', (phone, digits) => {
  expect(new ValidateService().cleanUp(phone)).toBe(digits);
});

it('settles on the first country for the phone format, else on the usual one', () => {
  const service = new ValidateService();
  expect(service.getPhonePlaceholder()).toBe('');
  service.getPhoneMask();
  expect(service.getPhonePlaceholder()).toBe(DEFAULT_PHONE_MASK);
  expect(service.isCountryRussia()).toBe(true);

  // Only an empty format lets getPhoneMask choose again; one already settled would outlast the new
  // countries.
  service.setPhoneMask('');
  service.setCountriesInfo([{ ...RUSSIA, code: 'UA', phone_code: '380', mask: undefined }]);
  service.getPhoneMask();
  expect(service.getPhonePlaceholder()).toBe('+380');

  service.setPhoneMask('');
  service.setCountriesInfo([{ ...RUSSIA, mask: '+7 ***' }]);
  expect(service.getPhoneMask()).toEqual(['+', '7', ' ', /\d/, /\d/, /\d/]);
});

it.each([
  ['9991234567', '+7 (999) 123-45-67'],
  ['+79991234567', '+7 (999) 123-45-67'],
  ['89991234567', '+7 (999) 123-45-67'],
  ['8 (999) 123-45-67', '+7 (999) 123-45-67'],
])('a phone field takes %s as %s', (typed, shown) => {
  expect(maskitoTransform(typed, phoneMask(toInputMask(DEFAULT_PHONE_MASK)))).toBe(shown);
});

it.each([
  ['79991234567', RUSSIA, '+7(999)123-45-67'],
  ['79991234567', { ...RUSSIA, mask: undefined }, '+79991234567'],
  ['375291234567', { ...RUSSIA, phone_code: '375', mask: '+375 (**) ***-**-**' }, '+375(29)123-45-67'],
])('shows the stored phone %s of %o as %s', (phone, country, shown) => {
  expect(formatPhone(phone, country)).toBe(shown);
});

// The last part of the domain must be two to six Latin letters, so the seven of "abcdefg" are too
// many.
it.each([
  ['', true],
  [' Anna.Petrova@mail.example.ru ', true],
  ['anna+cafe@mail.ru', false],
  ['anna@mail.example7', false],
  ['anna@mail.abcdefg', false],
  ['анна@почта.рф', false],
])('the e-mail address "%s" is acceptable: %s', (email, isAcceptable) => {
  expect(new ValidateService().validateEmail(email)).toBe(isAcceptable);
});

// Unlike e-mail addresses, the text isn't lowercased first, so a capital in the domain fails.
it.each([
  ['cafe.example.ru/menu?id=1', true],
  ['https://cafe.ru', true],
  ['https://Cafe.ru', false],
  ['cafe', false],
  ['cafe.ru/a b', false],
])('%s looks like a web address: %s', (text, isUrl) => {
  expect(new ValidateService().isUrl(text)).toBe(isUrl);
});

it('keeps only letters of a name, in the field as well', async () => {
  const field = { value: 'Анна-Мария 2' };
  expect(await new ValidateService().filterInputOnlyLetters(field.value, field)).toBe('АннаМария');
  expect(field.value).toBe('АннаМария');
});
