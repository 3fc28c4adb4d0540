/*
 * The city in each line is Заречный, so typing "заречный 5" matches every word yet fails for want
 * of the street.
 */
import { isAsTyped } from './is-as-typed';

it.each([
  ['ул. садовая 5', 'Садовая улица', '5', true],
  ['заречный 5', 'Садовая улица', '5', false],
  ['садовая 5', 'Садовая улица', '15', false],
  ['ленина 5', 'Садовая улица', '5', false],
])('"%s" is %s, %s: %s', (typed, street, house, result) => {
  expect(isAsTyped(typed, `Россия, Заречный, ${street}, ${house}`, street)).toBe(result);
});
