/** At most `length` characters, the dots at the end included. */
export function cutText(text: string | null | undefined, length: number): string {
  if (!text) {
    return '';
  }
  return text.length > length ? `${text.slice(0, length - 3)}...` : text;
}

/** Keeps a number field within a number of characters. */
export function cutNumber(text: string, length: number): string | number {
  if (text.length > length) {
    return text.slice(0, length);
  }
  return text && Number(text);
}
