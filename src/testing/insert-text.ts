/** Enters a text where the field's caret stands, as a key, a paste or a suggestion does. */
export function insertText(field: HTMLInputElement, text: string): void {
  const event = (type: string) =>
    new InputEvent(type, { inputType: 'insertText', data: text, cancelable: true, bubbles: true });
  if (field.dispatchEvent(event('beforeinput'))) {
    field.setRangeText(text, field.selectionStart!, field.selectionEnd!, 'end');
    field.dispatchEvent(event('input'));
  }
}

/** Enters a text as keyboards do that compose it: the app only hears of it when it stands there. */
export function composeText(field: HTMLInputElement, text: string): void {
  field.setRangeText(text, field.selectionStart!, field.selectionEnd!, 'end');
  field.dispatchEvent(new InputEvent('input', { inputType: 'insertText', data: text, bubbles: true }));
}
