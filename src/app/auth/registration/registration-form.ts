import type { Gender, RegistrationRequest } from '../../backend/types/buyer';
import type { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import type { ChildInfo } from '../../core/buyer/profile-common.service';

/** What the buyer has filled in so far. */
export interface RegistrationForm {
  name: string;
  surname: string;
  /** YYYY-MM-DD; empty until a date was chosen. */
  birthDate: string;
  gender: Gender | null;
  email: string;
  /** Nothing until the field was typed in. */
  referralCode: string | null;
  children: readonly ChildInfo[];
}

export type RegistrationField = keyof RegistrationForm;

type FieldSetting = 'name' | 'surname' | 'birth_date' | 'gender' | 'email' | 'referral' | 'children';

const SETTING_NAMES: Record<RegistrationField, FieldSetting> = {
  name: 'name',
  surname: 'surname',
  birthDate: 'birth_date',
  gender: 'gender',
  email: 'email',
  referralCode: 'referral',
  children: 'children',
};

/** Which fields the organization asks for, and whether it insists on them. */
export type RegistrationFields = Partial<Record<RegistrationField, { isRequired: boolean }>>;

export function shownFields(settings: AppSettingsStateService): RegistrationFields {
  const fields: RegistrationFields = {};
  for (const [field, name] of Object.entries(SETTING_NAMES) as [RegistrationField, FieldSetting][]) {
    if (settings[`form_${name}_enabled`] && (name !== 'referral' || settings.show_referral_code)) {
      fields[field] = { isRequired: settings[`form_${name}_required`] };
    }
  }
  return fields;
}

/** The required fields that are still empty. One that isn't shown can't be missing. */
export function missingFields(form: RegistrationForm, fields: RegistrationFields): RegistrationField[] {
  const shown = Object.keys(fields) as RegistrationField[];
  return shown.filter((field) => fields[field]?.isRequired && !form[field]?.length);
}

type ChildPosition = 'first' | 'second' | 'third' | 'fourth';

export function childrenFields(children: readonly ChildInfo[]): Partial<RegistrationRequest> {
  const positions: ChildPosition[] = ['first', 'second', 'third', 'fourth'];
  return Object.assign(
    {},
    ...positions.map((position, index) => ({
      [`${position}ChildName`]: children[index]?.name ?? null,
      [`${position}ChildBirthDate`]: children[index]?.birthDate ?? null,
      [`${position}ChildGender`]: children[index]?.gender ?? null,
    })),
  );
}
