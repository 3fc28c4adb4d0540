/*
 * Looks a text up by its key and swaps the placeholders in it for values. Without `values` the
 * text comes back with its placeholders untouched.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { VariablesStateService } from './variables-state.service';

/** Shows a text variable; `{{name}}` and `{{item.name}}` in it are filled from `values`. */
@Pipe({ name: 'var_text' })
export class VarTextPipe implements PipeTransform {
  private readonly variables = inject(VariablesStateService);

  /**
   * A pure pipe: Angular runs it again only for another key or another `values` reference, so
   * changing a field inside the same object isn't noticed.
   */
  transform(key: string, values?: object): string {
    const text = this.variables.getVariable(key);
    return values ? fillPlaceholders(text, values) : text;
  }
}

function fillPlaceholders(text: string, values: object): string {
  // `\S+` is greedy, so placeholders need whitespace between them. The replacer is a function
  // because a plain string would have its `$&` interpreted.
  return text.replace(/\{\{(\S+)\}\}/g, (placeholder, name: string) => {
    const [first = '', second = ''] = name.split('.');
    // The whole name is tried as a key first, then its first two parts: `item.name.first` ends at
    // `item.name`. Falsy values, 0 among them, keep the placeholder.
    const value = field(values, name) || field(field(values, first), second);
    return value ? String(value) : placeholder;
  });
}

function field(owner: unknown, name: string): unknown {
  return owner && typeof owner === 'object' ? (owner as Record<string, unknown>)[name] : undefined;
}
