/*
 * Runs shownFields and missingFields together, from the organization's switches to the list of
 * fields still to be filled in.
 */
import type { AppSettingsStateService } from '../app-settings/app-settings-state.service';
import { missingFields, type BuyerForm, shownFields } from './buyer-form';

const EMPTY: BuyerForm = {
  name: '',
  surname: '',
  birthDate: '',
  gender: null,
  email: '',
  referralCode: null,
  children: [],
};

/**
 * Fills up the form with empty values, because missingFields skips a field whose key the form
 * lacks.
 */
const missing = (settings: Partial<AppSettingsStateService>, form: Partial<BuyerForm> = {}) =>
  missingFields({ ...EMPTY, ...form }, shownFields(settings as AppSettingsStateService));

it('misses what is required and shown, and nothing else', () => {
  const all = {
    form_name_enabled: true,
    form_name_required: true,
    form_gender_enabled: true,
    form_gender_required: true,
    form_children_enabled: true,
    form_children_required: true,
  };
  expect(missing(all)).toEqual(['name', 'gender', 'children']);
  // The empty list of children has length 0 and so counts as missing, just like an empty string or
  // null.
  expect(missing(all, { name: 'Анна', gender: 'female' })).toEqual(['children']);
  // The name is shown but not required, and the e-mail is required but not shown; neither is
  // missed.
  expect(missing({ form_name_enabled: true, form_email_required: true })).toEqual([]);
});

it('asks for a promo code only when both of its switches are on', () => {
  const required = { form_referral_enabled: true, form_referral_required: true };
  expect(missing(required)).toEqual([]);
  expect(missing({ ...required, show_referral_code: true })).toEqual(['referralCode']);
  expect(missing({ ...required, show_referral_code: true }, { referralCode: 'ANNA27' })).toEqual([]);
});
