import type { BuyerInfo, BuyerUpdatePayload, ChildrenFields } from '../../backend/types/buyer';
import { CHILD_NUMBERS, knownChild, type ProfileInfo } from '../../core/buyer/profile-common.service';
import { writtenDay } from '../../core/dates';

/** The form as the backend takes it. What it can't show of the `known` buyer goes back as it came. */
export function getSaveInfoPayload(info: ProfileInfo, known: BuyerInfo): BuyerUpdatePayload {
  return {
    name: info.name,
    surname: info.surname,
    gender: info.gender,
    email: info.email,
    birth_date: writtenDay(info.birthDate) ?? known.birth_date,
    is_refused_receive_messages: info.isRefusedReceiveMessages,
    is_agreed_receive_electronic_receipt: info.isAgreedReceiveElectronicReceipt,
    ...childrenFields(info, known),
  };
}

/** The children in their order; one of whom too little is known to be shown keeps its place among them. */
function childrenFields({ children }: ProfileInfo, known: BuyerInfo): ChildrenFields {
  const shown = [...children];
  const unshown = CHILD_NUMBERS.filter(
    (number) =>
      !knownChild(known, number) && (known[`child${number}_name`] || known[`child${number}_birth_date`]),
  ).slice(0, CHILD_NUMBERS.length - children.length);
  const fields = CHILD_NUMBERS.map((number): ChildrenFields => {
    const child = unshown.includes(number)
      ? {
          name: known[`child${number}_name`],
          birthDate: known[`child${number}_birth_date`],
          gender: known[`child${number}_gender`],
        }
      : shown.shift();
    return {
      [`child${number}_birth_date`]: child?.birthDate || null,
      [`child${number}_name`]: child?.name || null,
      [`child${number}_gender`]: child?.gender ?? null,
    };
  });
  return Object.assign({}, ...fields);
}

/**
 * The form may have been open for long. What has changed elsewhere since the backend told what it `opened`
 * with stays changed, unless the buyer has written something else there himself, or it is what he `sent`
 * before, though the answer was lost. Children go together.
 */
export function withNews(
  payload: BuyerUpdatePayload,
  opened: BuyerUpdatePayload,
  fresh: BuyerUpdatePayload,
  sent?: BuyerUpdatePayload,
): BuyerUpdatePayload {
  const keys = Object.keys(payload) as (keyof BuyerUpdatePayload)[];
  const isChild = (key: string) => key.startsWith('child');
  const groups = [keys.filter(isChild), ...keys.filter((key) => !isChild(key)).map((key) => [key])];
  const news = groups.filter(
    (group) =>
      group.some((key) => fresh[key] !== opened[key] && fresh[key] !== sent?.[key]) &&
      group.every((key) => payload[key] === opened[key]),
  );
  return { ...payload, ...Object.fromEntries(news.flat().map((key) => [key, fresh[key]])) };
}
