/*
 * Drives input elements under a Maskito mask and compares the text left in the field. openField
 * builds a focused field for a format; the tests then enter text at once, digit by digit, over
 * selections or as a composing keyboard does, since the mask reads a number differently in each
 * case. One test calls a postprocessor directly, without a field. The formats cover masks with
 * slots, a bare calling code and no format.
 */
import { Maskito } from '@maskito/core';
import { composeText, insertText } from '../../../testing/insert-text';
import { DEFAULT_PHONE_MASK, toInputMask } from './phone-format';
import { phoneMask, showPhone } from './phone-mask';

afterEach(() => document.body.replaceChildren());

/** A phone field with the caret in it. */
function openField(format: string, isRussia: boolean, value = ''): HTMLInputElement {
  const field = document.createElement('input');
  // Only an element in the document can take the focus, and it is the focus that makes the mask's
  // plugin write the calling code into an empty field.
  document.body.append(field);
  field.value = value;
  new Maskito(field, phoneMask(toInputMask(format), isRussia));
  field.focus();
  return field;
}

/** Enters a text at once, as a key or a paste does. */
function enter(text: string, format: string, isRussia: boolean): string {
  const field = openField(format, isRussia);
  insertText(field, text);
  return field.value;
}

// With eleven digits a leading 8 is read as 7, so 8 (999) 123-45-67 brings its own code and leaves
// ten digits for the slots. The +375 number has a plus but doesn't begin with 7, so none of it is
// taken.
it.each([
  ['9', '+7 (9'],
  // Trunk prefix and calling code, typed out of habit.
  ['8', '+7 ('],
  ['7', '+7 ('],
  ['9991234567', '+7 (999) 123-45-67'],
  ['+79991234567', '+7 (999) 123-45-67'],
  ['8 (999) 123-45-67', '+7 (999) 123-45-67'],
  [' 8 999 123 45 67', '+7 (999) 123-45-67'],
  ['8 (812) 123-45-67', '+7 (812) 123-45-67'],
  // Another country's.
  ['+375 29 123-45-67', '+7 ('],
])('a Russian phone field takes %s as %s', (text, shown) => {
  expect(enter(text, DEFAULT_PHONE_MASK, true)).toBe(shown);
});

it('leaves a lone calling code in place, however the number is typed and deleted', () => {
  const mask = phoneMask(toInputMask('+380'));
  // Hands the postprocessor the text after and before a change; the result depends on these values
  // and, after a deletion, on the earlier selection.
  const type = (value: string, before: string) =>
    mask.postprocessors![0]!({ value, selection: [1, 1] }, { value: before, selection: [2, 2] }).value;
  // The code typed once more stays at first: +380380501234 has nine digits behind the code. The
  // tenth makes 3805012345, too long for a national number, so its leading 380 is dropped and
  // +3805012345 remains.
  let typed = '+380';
  for (const digit of '380501234567') {
    typed = type(typed + digit, typed);
  }
  expect(typed).toBe('+380501234567');
  expect(type('+38', '+380')).toBe('+380');
  expect(type('', typed)).toBe('');
  expect(type('5', typed)).toBe('+3805');
});

/**
 * Nine slots behind the code, so a whole number has twelve digits.
 */
const BELARUS = '+375 (**) ***-**-**';

// Typed singly, a Kazakh 8 is dropped at once, but a 7 may begin the number and stays. Only the
// eleventh digit of 77011112233 shows that the first was the code. In 70111122334 the rest would
// begin with 01, so the first 7 is kept and the mask cuts off the last 4.
it.each([
  ['Russia', DEFAULT_PHONE_MASK, '9161112233', '+7 (916) 111-22-33'],
  ['Russia', DEFAULT_PHONE_MASK, '89161112233', '+7 (916) 111-22-33'],
  ['Russia', DEFAULT_PHONE_MASK, '+79161112233', '+7 (916) 111-22-33'],
  ['Kazakhstan', DEFAULT_PHONE_MASK, '7011112233', '+7 (701) 111-22-33'],
  ['Kazakhstan', DEFAULT_PHONE_MASK, '77011112233', '+7 (701) 111-22-33'],
  ['Kazakhstan', DEFAULT_PHONE_MASK, '87011112233', '+7 (701) 111-22-33'],
  // A digit too many.
  ['Kazakhstan', DEFAULT_PHONE_MASK, '70111122334', '+7 (701) 111-22-33'],
  ['Belarus', BELARUS, '291234567', '+375 (29) 123-45-67'],
  ['Belarus', BELARUS, '80291234567', '+375 (29) 123-45-67'],
  ['Belarus', BELARUS, '375291234567', '+375 (29) 123-45-67'],
])('digit by digit, a phone field of %s (%s) takes %s as %s', (country, format, digits, shown) => {
  const field = openField(format, country === 'Russia');
  // Four states a field may be in before typing. setRangeText fires no input event, so the mask
  // first meets the changed text at the next key. The last way leaves "+7" without the rest of the
  // prefix, which makes the number start afresh.
  const ways = [
    () => undefined,
    () => field.select(),
    // Emptied, and with only the code left.
    () => field.setRangeText('', 0, field.value.length),
    () => field.setRangeText('', shown.indexOf(' '), field.value.length, 'end'),
  ].map((prepare) => {
    prepare();
    [...digits].forEach((digit, index) => {
      if (index === 6) {
        // A tap on the calling code, on the way back to a number begun.
        field.setSelectionRange(1, 1);
      }
      // With the caret at 1, inside the prefix, the seventh digit still has to land at the end.
      insertText(field, digit);
    });
    return field.value;
  });
  expect(ways).toEqual(ways.map(() => shown));
});

it.each([
  ['Russia', DEFAULT_PHONE_MASK, '+7 (916) 111-22-33', '9262223344', '+7 (926) 222-33-44'],
  ['Belarus', BELARUS, '+375 (29) 123-45-67', '447654321', '+375 (44) 765-43-21'],
])(
  'nothing put before its end pushes out the last digit of a number of %s',
  (country, format, whole, other, shown) => {
    const field = openField(format, country === 'Russia');
    const enterAt = (from: number, to: number, text: string) => {
      field.value = whole;
      field.setSelectionRange(from, to);
      insertText(field, text);
      return field.value;
    };
    const places = [...whole].map((_, place) => place);
    // Ten digits fill the Russian slots, so an eleventh is refused between them; a caret in the
    // code is moved to the end, where the mask cuts the digit off.
    expect(new Set(places.map((place) => enterAt(place, place, '8')))).toEqual(new Set([whole]));
    // Over one digit and the last but one, and over the code alone.
    expect([enterAt(9, 10, '555'), enterAt(1, 2, '5')]).toEqual([whole, whole]);
    // One digit for one fits: in the Russian number 8 before, 1 new and 1 after make 10, so only
    // the last but one changes.
    expect(enterAt(whole.length - 2, whole.length - 1, '8')).toBe(whole.replace(/.(?=.$)/, '8'));
    // A text with as many digits as there are slots counts as a whole number and replaces the old
    // one, wherever the caret is.
    expect(new Set(places.map((place) => enterAt(place, place, other)))).toEqual(new Set([shown]));
  },
);

it.each([
  [DEFAULT_PHONE_MASK, '79161112233', '+7 (916) 111-22-33', '+7 (916) 111-22-33'],
  [DEFAULT_PHONE_MASK, '998901234567', '+998901234567', '+7 (9'],
  [BELARUS, '375291234567', '+375 (29) 123-45-67', '+375 (29) 123-45-67'],
  [BELARUS, '79161112233', '+79161112233', '+375 (9'],
  ['+380', '79161112233', '+79161112233', '+3809'],
])('in the format %s, a stored %s is shown as %s until a 9 makes it %s', (format, digits, shown, typed) => {
  // showPhone keeps the mask's form only if no digit is lost; otherwise the stored number stands
  // as a plus and its digits, and the first key clears it.
  const field = openField(format, false, showPhone(digits, phoneMask(toInputMask(format))));
  expect(field.value).toBe(shown);
  insertText(field, '9');
  expect(field.value).toBe(typed);
});

it.each([
  ['Russia', DEFAULT_PHONE_MASK, '89161112233', '+7 (916) 111-22-33'],
  ['Kazakhstan', DEFAULT_PHONE_MASK, '77011112233', '+7 (701) 111-22-33'],
  ['Belarus', BELARUS, '80291234567', '+375 (29) 123-45-67'],
])('a keyboard that composes its text makes no other number of %s', (country, format, digits, whole) => {
  const field = openField(format, country === 'Russia');
  [...digits].forEach((digit) => composeText(field, digit));
  expect(field.value).toBe(whole);
  // From the first slot to the very end. A 5 composed behind 916 gives 9165 before the caret and
  // seven digits after it; only 10 - 7 = 3 may stay before it, so the 5 goes.
  for (let place = whole.indexOf('(') + 1; place <= whole.length; place++) {
    field.setSelectionRange(place, place);
    composeText(field, '5');
    expect(field.value).toBe(whole);
  }
});

it.each([
  ['Russia', DEFAULT_PHONE_MASK, '+375 29 123-45-67', ''],
  ['Russia', DEFAULT_PHONE_MASK, '8 (916) 111-22-33', '+7 (916) 111-22-33'],
  ['Belarus', BELARUS, '8 (916) 111-22-33', ''],
  ['Belarus', BELARUS, '8 029 123-45-67', '+375 (29) 123-45-67'],
])('in a field of %s (%s), a suggested or pasted %s is never cut', (country, format, text, shown) => {
  const field = openField(format, country === 'Russia');
  const code = field.value;
  insertText(field, text);
  // An empty expectation means the text was refused: inserting then leaves the code that the focus
  // wrote, while composing into the emptied field below leaves nothing.
  expect(field.value).toBe(shown || code);
  field.value = '';
  composeText(field, text);
  expect(field.value).toBe(shown);
});

it('goes on with the number when the guest has deleted it down to a lone calling code', () => {
  const field = openField('+380', false);
  field.setSelectionRange(3, 4);
  field.dispatchEvent(
    new InputEvent('beforeinput', { inputType: 'deleteContentBackward', cancelable: true, bubbles: true }),
  );
  // A dispatched beforeinput deletes nothing by itself; without a range, setRangeText removes what
  // is selected, here the 0 of the code.
  field.setRangeText('');
  field.dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward', bubbles: true }));
  [...'501234567'].forEach((digit) => insertText(field, digit));
  expect(field.value).toBe('+380501234567');
});

it.each([
  ['all of it', 0],
  ['all but the plus', 1],
])('behind a lone calling code, what is typed over %s takes the number’s place', (_, from) => {
  // The same number without its code, with it, and with a plus: a typed plus discards what stands
  // before it, and all three must end alike.
  const typed = ['671112233', '380671112233', '+380671112233'].map((text) => {
    const field = openField('+380', false, '+380501234567');
    field.setSelectionRange(from, field.value.length);
    [...text].forEach((digit) => insertText(field, digit));
    return field.value;
  });
  expect(new Set(typed)).toEqual(new Set(['+380671112233']));
});

// Behind a bare three-digit code, more than nine digits are taken to include it: 3725123456 has
// ten and loses 372, while 998123456 has nine and is kept whole behind +998.
it.each([
  ['Kazakhstan', DEFAULT_PHONE_MASK, '7', '+7 (7'],
  ['Kazakhstan', DEFAULT_PHONE_MASK, '8', '+7 ('],
  ['Belarus', BELARUS, '80 29 123-45-67', '+375 (29) 123-45-67'],
  ['Belarus', BELARUS, '+375 29 123-45-67', '+375 (29) 123-45-67'],
  ['Ukraine, of which only the calling code is known', '+380', '501234567', '+380501234567'],
  ['Ukraine', '+380', '380501234567', '+380501234567'],
  ['Ukraine', '+380', '+380 (50) 123-45-67', '+380501234567'],
  ['Estonia', '+372', '3725123456', '+3725123456'],
  ['Uzbekistan', '+998', '998123456', '+998998123456'],
  ['a country without a format', '', '+44 20 7946', '+44 20 7946'],
])('the phone field of %s takes what that country writes', (_, format, text, shown) => {
  expect(enter(text, format, false)).toBe(shown);
});
