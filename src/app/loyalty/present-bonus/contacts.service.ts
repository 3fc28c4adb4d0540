import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { AppDevice } from '../../platform/app-device';
import { ContactsDevice, type ContactsPermission } from '../../platform/contacts-device';
import { PlatformService } from '../../platform/platform.service';
import { InitializableService } from '../../platform/initializable.service';
import { ValidateService } from '../../core/phones/validate.service';

export interface ContactEntry {
  name: string;
  /** Digits only. */
  phone: string;
}

/** The phone's contacts, for choosing a friend's number. */
@Injectable({ providedIn: 'root' })
export class ContactsService extends InitializableService {
  private readonly device = inject(ContactsDevice);
  private readonly validate = inject(ValidateService);

  /** Whether this device has contacts; a browser has none to allow. */
  readonly hasContacts = this.device.isPresent;
  readonly contactPermissionStatus$ = new BehaviorSubject<ContactsPermission>({
    contacts: 'granted',
  });

  constructor() {
    super([inject(PlatformService)]);
    // The buyer may have given the permission in the system's settings meanwhile.
    inject(AppDevice).returned.subscribe(() => void this.checkPermissions());
  }

  async checkPermissions(): Promise<void> {
    this.contactPermissionStatus$.next(await this.device.checkPermissions());
  }

  /** One entry a number; a contact without a name goes by its number. */
  async getContactList(): Promise<ContactEntry[]> {
    try {
      const contacts = await this.device.getContacts();
      const entries = contacts.flatMap(({ name, phones = [] }) =>
        phones.flatMap(({ number }) =>
          number?.trim() ? { name: name?.display || number, phone: this.validate.cleanUp(number) ?? '' } : [],
        ),
      );
      return this.removeDuplicates(entries);
    } catch (error) {
      console.error('[ContactsService] contacts not available', error);
      return [];
    }
  }

  removeDuplicates(list: ContactEntry[]): ContactEntry[] {
    return [...new Map(list.map((entry) => [JSON.stringify(entry), entry])).values()];
  }
}
