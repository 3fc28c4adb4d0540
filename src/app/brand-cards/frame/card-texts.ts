/** The words of a text; one that begins with a blank has an empty first word. */
export function splitWord(text: string): string[] {
  return text.split(/\s+/);
}

export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
}

/** The Russian word form for a number: of [балл, балла, баллов] "балла" for 2. */
export function num2str(count: number, [one, few, many]: readonly [string, string, string]): string {
  const tens = Math.abs(count) % 100;
  const units = tens % 10;
  if (tens > 10 && tens < 20) {
    return many;
  }
  if (units > 1 && units < 5) {
    return few;
  }
  return units === 1 ? one : many;
}

/** A phone number in groups: "+7  900 000 00 01". */
export function phone2(phone: string): string {
  return phone.replace(/^(.)(.{3})(.{3})(..)(..).*$/, '+$1  $2 $3 $4 $5');
}
