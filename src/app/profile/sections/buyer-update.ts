import type { BuyerInfo, BuyerUpdatePayload } from '../../backend/types/buyer';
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

/**
 * The form may have been open for long. What has changed elsewhere since the backend told what it `opened`
 * with stays changed, unless the buyer has written something else there himself, or it is what he `sent`
 * before, though the answer was lost. Children go together.
 */
export function withNews(
  payload: BuyerUpdatePayload,
  opened: BuyerUpdatePayload,
  known: BuyerInfo,
  fresh: BuyerInfo,
  sent?: BuyerUpdatePayload,
): BuyerUpdatePayload {
  const keys = Object.keys(payload) as (keyof BuyerUpdatePayload)[];
  const isChild = (key: string) => key.startsWith('child');
  const groups = [keys.filter(isChild), ...keys.filter((key) => !isChild(key)).map((key) => [key])];
  const news = groups.filter(
    (group) =>
      group.some((key) => fresh[key] !== known[key] && fresh[key] !== sent?.[key]) &&
      group.every((key) => payload[key] === opened[key]),
  );
  return { ...payload, ...Object.fromEntries(news.flat().map((key) => [key, fresh[key]])) };
}
