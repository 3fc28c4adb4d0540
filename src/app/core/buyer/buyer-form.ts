import type { Gender } from '../../backend/types/buyer';
import type { AppSettingsStateService } from '../app-settings/app-settings-state.service';
import type { ValidateService } from '../phones/validate.service';
import type { ChildInfo } from './profile-common.service';

/** What a buyer tells about himself when he registers, and later in his profile. */
export interface BuyerForm {
  name: string;
  surname: string;
  /** YYYY-MM-DD; empty until a date was chosen. */
  birthDate: string;
  gender: Gender | null;
  email: string;
  /** Only asked for at the registration; nothing until the field was typed in. */
  referralCode: string | null;
  children: readonly ChildInfo[];
}

export type BuyerField = keyof BuyerForm;

type FieldSetting = 'name' | 'surname' | 'birth_date' | 'gender' | 'email' | 'referral' | 'children';

const SETTING_NAMES: Record<BuyerField, FieldSetting> = {
  name: 'name',
  surname: 'surname',
  birthDate: 'birth_date',
  gender: 'gender',
  email: 'email',
  referralCode: 'referral',
  children: 'children',
};

/** Which fields the organization asks for, and whether it insists on them. */
export type BuyerFields = Partial<Record<BuyerField, { isRequired: boolean }>>;

export function shownFields(settings: AppSettingsStateService): BuyerFields {
  const fields: BuyerFields = {};
  for (const [field, name] of Object.entries(SETTING_NAMES) as [BuyerField, FieldSetting][]) {
    if (settings[`form_${name}_enabled`] && (name !== 'referral' || settings.show_referral_code)) {
      fields[field] = { isRequired: settings[`form_${name}_required`] };
    }
  }
  return fields;
}

/** The required fields that are still empty. One that isn't shown can't be missing. */
export function missingFields(form: Partial<BuyerForm>, fields: BuyerFields): BuyerField[] {
  const shown = (Object.keys(fields) as BuyerField[]).filter((field) => field in form);
  return shown.filter((field) => fields[field]?.isRequired && !form[field]?.length);
}

export const MISSING_FIELDS = 'Пожалуйста, заполните все обязательные поля';

/** What is wrong with the address, also when receipts are to go there; nothing when it is fine. */
export function emailComplaint(
  email: string,
  wantsReceipts: boolean,
  validate: ValidateService,
): string | undefined {
  if (!validate.validateEmail(email)) {
    return 'Пожалуйста, введите корректный E-mail адрес';
  }
  return wantsReceipts && !email
    ? 'Пожалуйста, заполните e-mail, на который мы будем отправлять чеки за покупки'
    : undefined;
}
