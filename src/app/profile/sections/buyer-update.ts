import type { BuyerInfo, BuyerUpdatePayload, ChildrenFields } from '../../backend/types/buyer';
import {
  CHILD_NUMBERS,
  type ChildInfo,
  knownChild,
  type ProfileInfo,
} from '../../core/buyer/profile-common.service';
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
    ...childrenFields(info.children, known),
  };
}

/**
 * What the backend has left open stays open, null or missing, as long as the form shows the same as before:
 * a switch that nobody has touched is no consent, and no refusal either.
 */
export function leaveOpen(
  payload: BuyerUpdatePayload,
  before: BuyerUpdatePayload,
  { received }: BuyerInfo,
): object {
  const known = received as Record<string, unknown>;
  const keys = Object.keys(payload) as (keyof BuyerUpdatePayload)[];
  const open = keys.filter((key) => (known[key] ?? null) === null && payload[key] === before[key]);
  return { ...payload, ...Object.fromEntries(open.map((key) => [key, known[key]])) };
}

/** The children in their order; one of whom too little is known to be shown keeps its place among them. */
export function childrenFields(children: readonly ChildInfo[], known: BuyerInfo): ChildrenFields {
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
 * The `fresh` children with what the buyer has changed among them since the form `opened`. He may also have
 * taken back what he `sent` before, whose answer was lost. The same name and birthday is one child.
 */
export function withNewChildren(
  shown: readonly ChildInfo[],
  opened: readonly ChildInfo[],
  fresh: readonly ChildInfo[],
  sent = opened,
): ChildInfo[] {
  const own = shown.filter((child) =>
    [opened, sent].some((before) => findChild(before, child)?.gender !== child.gender),
  );
  const kept = fresh.filter(
    (child) => findChild(shown, child) || !(findChild(opened, child) ?? findChild(sent, child)),
  );
  const children = [...kept.map((child) => findChild(own, child) ?? child), ...own];
  return children.filter((child, place) => children.indexOf(findChild(children, child)!) === place);
}

export function findChild(
  children: readonly ChildInfo[],
  { name, birthDate }: ChildInfo,
): ChildInfo | undefined {
  const day = (text: string) => writtenDay(text) ?? text;
  return children.find(
    (child) => child.name.toLowerCase() === name.toLowerCase() && day(child.birthDate) === day(birthDate),
  );
}

/**
 * The form may have been open for long. What has changed elsewhere since the backend told what it `opened`
 * with stays changed, unless the buyer has written something else there himself, or it is what he `sent`
 * before, though the answer was lost.
 */
export function withNews(
  payload: BuyerUpdatePayload,
  opened: BuyerUpdatePayload,
  fresh: BuyerUpdatePayload,
  sent?: BuyerUpdatePayload,
): BuyerUpdatePayload {
  const keys = Object.keys(payload) as (keyof BuyerUpdatePayload)[];
  const news = keys.filter(
    (key) => fresh[key] !== opened[key] && fresh[key] !== sent?.[key] && payload[key] === opened[key],
  );
  return { ...payload, ...Object.fromEntries(news.map((key) => [key, fresh[key]])) };
}
