/*
 * Checks that marking ignores case, takes signs such as the dot or a bracket literally, and leaves
 * the text unchanged without a search.
 */
import { HighlightPipe } from './highlight.pipe';

const mark = (text: string) => `<span class="highlight">${text}</span>`;

it.each([
  ['Кофе и кофейный торт', 'кофе', `${mark('Кофе')} и ${mark('кофе')}йный торт`],
  ['Сок 0.5 л', '0.5', `Сок ${mark('0.5')} л`],
  ['Сок 025', '0.5', 'Сок 025'],
  ['Чай (чёрный)', '(ч', `Чай ${mark('(ч')}ёрный)`],
  ['Чай', '', 'Чай'],
  ['Чай', undefined, 'Чай'],
])('%s, searched for "%s"', (text, search, result) => {
  expect(new HighlightPipe().transform(text, search)).toBe(result);
});
