/*
 * Checks which text wins for a variable and how the pipe fills placeholders. It runs against a
 * real NGXS store that holds the variables state alone: texts go in through the service and are
 * read back at once.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngxs/store';
import { VarTextPipe } from './var-text.pipe';
import { VariablesStateService } from './variables-state.service';
import { VariablesState } from './variables.state';

let variables: VariablesStateService;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideStore([VariablesState])] });
  variables = TestBed.inject(VariablesStateService);
});

it("prefers the organization's text, then the caller's, then the built-in one", () => {
  const key = 'reservation.button.text';
  expect(variables.getVariable(key)).toBe('Забронировать');
  expect(variables.getVariable(key, 'Занять стол')).toBe('Занять стол');
  variables.setVariables({ [key]: 'Записаться', other: '' });
  expect(variables.getVariable(key, 'Занять стол')).toBe('Записаться');
  // An empty stored text counts as missing, and this key has no built-in one to fall back on.
  expect(variables.getVariable('other')).toBe('');
});

// The less obvious rows: `first` is ignored as a third part, 0 and unknown names leave the
// placeholder standing, two placeholders with no space between are read as one, and `$&` in a
// value is inserted literally.
it.each([
  ['{{name}} и {{name}}', 'Чай и Чай'],
  ['{{item.name}}, {{item.name.first}}', 'Суп, Суп'],
  ['{{count}} {{missing}} {{missing.name}}', '{{count}} {{missing}} {{missing.name}}'],
  ['{{name}}{{name}}', '{{name}}{{name}}'],
  ['{{price}}', '$& 100'],
])('fills %s', (text, filled) => {
  variables.setVariables({ key: text });
  // The pipe calls `inject` in a field, so it can only be created within an injection context.
  const pipe = TestBed.runInInjectionContext(() => new VarTextPipe());
  const values = { name: 'Чай', item: { name: 'Суп' }, count: 0, price: '$& 100' };
  expect(pipe.transform('key', values)).toBe(filled);
  expect(pipe.transform('key')).toBe(text);
});
