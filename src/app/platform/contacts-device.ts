import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin, type PermissionState } from '@capacitor/core';

export interface DeviceContact {
  name?: { display?: string | null };
  phones?: { number?: string | null }[];
}

export interface ContactsPermission {
  contacts: PermissionState;
}

interface ContactsPlugin {
  checkPermissions(): Promise<ContactsPermission>;
  getContacts(options: {
    projection: { name: boolean; phones: boolean };
  }): Promise<{ contacts: DeviceContact[] }>;
}

const Contacts = registerPlugin<ContactsPlugin>('Contacts');

/** The phone's address book. Where the app has no access to one, it is closed and empty. */
@Injectable({ providedIn: 'root' })
export class ContactsDevice {
  /** Whether the app can have access to an address book at all. */
  readonly isPresent = Capacitor.isPluginAvailable('Contacts');

  async checkPermissions(): Promise<ContactsPermission> {
    return this.isPresent ? Contacts.checkPermissions() : { contacts: 'denied' };
  }

  /** All contacts with their names and phone numbers; the phone asks for the permission itself. */
  async getContacts(): Promise<DeviceContact[]> {
    if (!this.isPresent) {
      return [];
    }
    return (await Contacts.getContacts({ projection: { name: true, phones: true } })).contacts;
  }
}
