/*
 * Drives the three phone masks through an input element and compares the text that stands in it
 * afterwards. A case opens a field, enters text by typing, pasting or composing, and reads the
 * value back. The first two tables try each entry on all three masks, which shows where they agree
 * and where they differ.
 */
import type { MaskitoOptions } from '@maskito/core';
import { composeText, insertText } from '../../testing/insert-text';
import { maskField } from '../core/masked-field';
import { createSpacedMask, HOMELAND_MASK, INTERNATIONAL_MASK } from './phone-masks';

/**
 * Functions, because a spaced mask remembers its field and each field needs a new one. The cases
 * below rely on the order: spaced, without spaces, international.
 */
const MASKS = [createSpacedMask, () => HOMELAND_MASK, () => INTERNATIONAL_MASK];

/** A field with the caret in it. */
function openField(createMask: () => MaskitoOptions) {
  const field = document.createElement('input');
  document.body.append(field);
  const write = maskField(field, createMask(), new AbortController().signal);
  field.focus();
  return { field, write };
}

// openField leaves its fields in the document, so they are removed here.
afterEach(() => document.body.replaceChildren());

it.each([
  ['916', '+7 (916) ___ - __ - __', '+7916'],
  ['9161112233', '+7 (916) 111 - 22 - 33', '+79161112233'],
  // A number of Kazakhstan.
  ['7011112233', '+7 (701) 111 - 22 - 33', '+77011112233'],
  // The code out of habit; the eleventh digit shows it.
  ['8916111223', '+7 (891) 611 - 12 - 23', '+78916111223'],
  ['89161112233', '+7 (916) 111 - 22 - 33', '+79161112233'],
  ['77011112233', '+7 (701) 111 - 22 - 33', '+77011112233'],
  ['70111122334', '+7 (701) 111 - 22 - 33', '+77011112233', '+770111122334'],
  ['91611122334', '+7 (916) 111 - 22 - 33', '+79161112233', '+791611122334'],
])('the digits %s become %s, or %s without spaces', (digits, spaced, plain, international = plain) => {
  const typed = MASKS.map((createMask) => {
    const { field, write } = openField(createMask);
    write('+7');
    // Entered at once, 9161112233 would match as a whole number and skip the steps that typing
    // goes through.
    [...digits].forEach((digit) => insertText(field, digit));
    return field.value;
  });
  expect(typed).toEqual([spaced, plain, international]);
});

it.each([
  ['pasted', insertText],
  ['suggested', composeText],
])('invisible marks around a %s number make no other one', (_, enter) => {
  const shown = ['+7 916 111-22-33', '8 916 111-22-33', '89161112233'].map((number) =>
    MASKS.map((createMask) => {
      // This field starts without a code. The marks around the number are direction controls,
      // which mustn't hide that it is a whole one.
      const { field } = openField(createMask);
      enter(field, `\u202a${number}\u202c`);
      return field.value;
    }),
  );
  // Nine results fall into two texts, as the two masks without spaces agree.
  expect(new Set(shown.flat())).toEqual(new Set(['+7 (916) 111 - 22 - 33', '+79161112233']));
});

it.each([
  ['+7 (916) 111 - 22 - 33', MASKS[0]!, '+7 (926) 222 - 33 - 44'],
  ['+79161112233', MASKS[1]!, '+79262223344'],
  ['+998901234567890', MASKS[2]!, '+79262223344'],
])('nothing put before the end of %s pushes out its last digit', (whole, createMask, other) => {
  const { field, write } = openField(createMask);
  const enterAt = (place: number, text: string, enter = insertText) => {
    write(whole);
    field.setSelectionRange(place, place);
    enter(field, text);
    return field.value;
  };
  // Every place but the very end, so 0 to 11 for +79161112233.
  const places = [...whole].map((_, place) => place);
  expect(new Set(places.map((place) => enterAt(place, '5')))).toEqual(new Set([whole]));
  expect(new Set(places.map((place) => enterAt(place, '5', composeText)))).toEqual(new Set([whole]));
  // A whole number takes its place.
  expect(new Set(places.map((place) => enterAt(place, '+7 926 222-33-44')))).toEqual(new Set([other]));
});

// In the last row the twelve digits would fit the pattern of a code typed twice. The digits behind
// the caret keep dropSecondCode from making +79051112233 of them.
it.each([
  ['+375 29 123-45-67', 'pasted into a Russian field', HOMELAND_MASK, '+7', 2, '+7'],
  ['+375 29 123-45-67', 'pasted behind its code', INTERNATIONAL_MASK, '+375', 4, '+375291234567'],
  ['8 701 111-22-33', 'pasted behind another', INTERNATIONAL_MASK, '+79161112233', 12, '+77011112233'],
  ['9', 'typed into a number of Kazakhstan', INTERNATIONAL_MASK, '+77051112233', 3, '+779051112233'],
])('%s, %s, makes no other number', (text, _, mask, shown, place, then) => {
  const { field, write } = openField(() => mask);
  write(shown);
  field.setSelectionRange(place, place);
  insertText(field, text);
  expect(field.value).toBe(then);
});
