/*
 * Keeps the parts of one address in a signal that starts as EMPTY_ADDRESS; every change is merged
 * into a new object, so the shared constant stays untouched.
 */
import { signal } from '@angular/core';
import { EMPTY_ADDRESS, type NewAddress } from '../../ordering/addresses/new-address.service';

export const REQUIRED_PARTS = 'Поля "Город", "Улица", "Дом" являются обязательными.';

/** The parts of an address while the buyer fills them in. */
export class AddressForm {
  private readonly parts = signal(EMPTY_ADDRESS);
  readonly value = this.parts.asReadonly();

  set(parts: Partial<NewAddress>): void {
    this.parts.update((known) => ({ ...known, ...parts }));
  }

  write(part: keyof NewAddress, text: string | null | undefined): void {
    this.set({ [part]: text ?? '' });
  }

  /**
   * Spaces alone count as missing, and one blank part is enough.
   */
  isMissing(...names: (keyof NewAddress)[]): boolean {
    return names.some((name) => !this.parts()[name].trim());
  }
}
