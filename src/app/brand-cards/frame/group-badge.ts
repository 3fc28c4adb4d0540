/**
 * A label with its value, as `groupBadge` finds them by the exact name of a group. The names are
 * matched letter for letter, blanks and brackets included, so a group renamed at its source loses
 * its badge until the table follows.
 */
export interface GroupBadge {
  label: string;
  value: string;
}

const card = (value: string): GroupBadge => ({ label: 'Карта', value });
const discount = (value: string): GroupBadge => ({ label: 'Скидка', value });

const BADGES: Readonly<Partial<Record<string, GroupBadge>>> = {
  'Стандартная группа 10%': { label: 'Статус:', value: 'Карта 10%' },
  '2%': card('2%'),
  '3%': card('3%'),
  '5%': card('5%'),
  '7%': card('7%'),
  '10%': card('10%'),
  '15%': card('15%'),
  'Дисконт 10%': discount('10%'),
  'Дисконт 20%': discount('20%'),
  'Дисконт 25%(Персонал)': discount('25%'),
  'Дисконт 50%': discount('50%'),
};

/** How a status is told on the pizzerias' cards; nothing for any other group. */
export function groupBadge(group: string): GroupBadge | undefined {
  return BADGES[group];
}
