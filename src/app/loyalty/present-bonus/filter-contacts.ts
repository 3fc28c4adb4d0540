import type { ContactEntry } from './contacts.service';

/** What contacts can be searched by; other texts leave the list alone. */
const SEARCHABLE = /^[\dA-Za-zА-Яа-яЁё\s]*$/;

/**
 * The contacts whose number contains the typed digits, or whose name contains the typed text, names
 * that begin with it near the top. Nothing when the text is none to search by.
 */
export function filterContacts(
  contacts: readonly ContactEntry[],
  text: string,
): readonly ContactEntry[] | undefined {
  if (/^\d*$/.test(text)) {
    return contacts.filter(({ phone }) => phone.includes(text));
  }
  if (!SEARCHABLE.test(text)) {
    return undefined;
  }
  const part = text.toLowerCase();
  const placeOf = ({ name }: ContactEntry) => name.toLowerCase().indexOf(part);
  const found = contacts.filter((contact) => placeOf(contact) >= 0);
  for (let place = 0; place < 4; place++) {
    for (let index = 0; index < found.length; index++) {
      if (placeOf(found[index]!) === place) {
        arrayFilter(found, index, place);
      }
    }
  }
  return found;
}

/** Moves an element to another index of its list. */
function arrayFilter<T>(list: T[], from: number, to: number): void {
  list.splice(to, 0, ...list.splice(from, 1));
}
