/** Enters a text where the field's caret stands, as a key, a paste or a suggestion does. */
export function insertText(field: HTMLInputElement, text: string): void {
  const event = (type: string) =>
    new InputEvent(type, { inputType: 'insertText', data: text, cancelable: true, bubbles: true });
  if (field.dispatchEvent(event('beforeinput'))) {
    field.setRangeText(text, field.selectionStart!, field.selectionEnd!, 'end');
    field.dispatchEvent(event('input'));
  }
}
