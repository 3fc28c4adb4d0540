import { insertText } from '../../testing/insert-text';
import { maskField } from '../core/masked-field';
import { createSpacedMask, HOMELAND_MASK, INTERNATIONAL_MASK } from './phone-masks';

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
  const typed = [createSpacedMask(), HOMELAND_MASK, INTERNATIONAL_MASK].map((options) => {
    const field = document.createElement('input');
    document.body.append(field);
    const widget = new AbortController();
    const write = maskField(field, options, widget.signal);
    write('+7');
    field.focus();
    [...digits].forEach((digit) => insertText(field, digit));
    widget.abort();
    field.remove();
    return field.value;
  });
  expect(typed).toEqual([spaced, plain, international]);
});
