/** Whether a found address is the one that was typed: it has every word of it, and its street was among them. */
export function isAsTyped(typed: string, line: string, street: string): boolean {
  const [said, found, named] = [typed, line, street].map(wordsOf) as [string[], string[], string[]];
  const isSaid = (word: string) => said.some((part) => isMeant(part, word));
  return said.every((part) => found.some((word) => isMeant(part, word))) && (!street || named.some(isSaid));
}

function wordsOf(text: string): string[] {
  return (
    text
      .toLowerCase()
      .replaceAll('ё', 'е')
      .match(/[а-яa-z\d]+/g) ?? []
  );
}

/** Words may be cut short, as in "ул"; numbers may not. */
function isMeant(part: string, word: string): boolean {
  return /\d/.test(part) ? part === word : word.startsWith(part);
}
