/** Whether a line of a bill or a history names this dish; its size may follow, as in "Булочка (100 г)". */
export function isNamed(line: string, dish: string): boolean {
  const [name, wanted] = [line, dish].map((text) => text.trim().toLowerCase()) as [string, string];
  return name === wanted || /^\s*\(/.test(name.startsWith(wanted) ? name.slice(wanted.length) : '');
}
