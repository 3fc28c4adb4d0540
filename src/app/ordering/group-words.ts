/** What a bonus group's condition counts, by its type. */
const WORDS: Partial<Record<number, string>> = {
  1: 'руб.',
  2: 'чеков(а)',
  3: 'приглашенных друзей',
  4: 'руб. у друзей',
  5: 'чеков(а) у друзей',
  6: 'руб.',
  7: 'чеков(а)',
  8: 'приглашенных друзей',
  9: 'руб. у друзей',
  10: 'чеков(а) у друзей',
  12: 'покупок(и)',
  13: 'покупок(и) у друзей',
  14: 'покупок(и) у друзей',
  15: 'покупок(и)',
};

/**
 * A type without a word of its own, such as 11, gives an empty text, so the result can be put into
 * a sentence unchecked.
 */
export function groupWord(conditionType: number): string {
  return WORDS[conditionType] ?? '';
}
