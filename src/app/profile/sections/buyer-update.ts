import type { BuyerUpdatePayload } from '../../backend/types/buyer';
import type { ProfileInfo } from '../../core/buyer/profile-common.service';
import { toDate, toIsoDay } from '../../core/dates';

/** The form as the backend takes it; a child that isn't there empties its fields. */
export function getSaveInfoPayload(info: ProfileInfo): BuyerUpdatePayload {
  const children = [1, 2, 3, 4].map((number) => {
    const child = info.children[number - 1];
    return {
      [`child${number}_birth_date`]: child?.birthDate || null,
      [`child${number}_name`]: child?.name || null,
      [`child${number}_gender`]: child?.gender ?? null,
    };
  });
  return {
    name: info.name,
    surname: info.surname,
    gender: info.gender,
    email: info.email,
    birth_date: info.birthDate && toIsoDay(toDate(info.birthDate)),
    is_refused_receive_messages: info.isRefusedReceiveMessages,
    is_agreed_receive_electronic_receipt: info.isAgreedReceiveElectronicReceipt,
    ...Object.assign({}, ...children),
  };
}
