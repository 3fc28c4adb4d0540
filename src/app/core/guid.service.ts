import { Injectable } from '@angular/core';

/** Makes identifiers that nobody can guess. */
@Injectable({ providedIn: 'root' })
export class GuidService {
  /** 128 random bits as hexadecimal text; `crypto.randomUUID` is missing on older phones and plain http. */
  random(): string {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  }
}
