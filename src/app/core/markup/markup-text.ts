/** What backend markup says, as plain text with its line breaks. */
export function markupText(html: string): string {
  const text = html.replace(/<br\s*\/?>|<\/(?:p|div|li|h\d)>/gi, '\n');
  return (new DOMParser().parseFromString(text, 'text/html').body.textContent ?? '').trim();
}
