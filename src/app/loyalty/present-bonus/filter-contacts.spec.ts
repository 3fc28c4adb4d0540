import { filterContacts } from './filter-contacts';

const contacts = [
  ['anchor', '79110000001'],
  ['angle', '79220000002'],
  ['answer', '79330000003'],
  ['Иван', '79440000004'],
].map(([name = '', phone = '']) => ({ name, phone }));

it.each([
  ['', ['anchor', 'angle', 'answer', 'Иван']],
  ['an', ['answer', 'angle', 'anchor']],
  ['ИВ', ['Иван']],
  ['922', ['angle']],
  ['x', []],
  ['+7', undefined],
])('"%s" finds %j', (text, names) => {
  expect(filterContacts(contacts, text)?.map(({ name }) => name)).toEqual(names);
});
