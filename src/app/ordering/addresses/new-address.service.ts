import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isRefused } from '../../backend/types/api-response';
import type { DeliveryAddress } from '../../backend/types/place';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { DeliveryAddressesStore } from './delivery-addresses.store';

export type NewAddress = Omit<DeliveryAddress, 'id' | 'building'>;

export const EMPTY_ADDRESS: NewAddress = {
  city: '',
  street: '',
  house: '',
  bld: '',
  str: '',
  apartment: '',
  porch: '',
  level: '',
  door_phone: '',
};

/** Lets the buyer add a delivery address, on the map or in a form, as the organization has it. */
@Injectable({ providedIn: 'root' })
export class NewAddressService {
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly addresses = inject(DeliveryAddressesStore);

  /** Whether the address sent last may be among the buyer's now. */
  private arrived = Promise.resolve(false);

  /** Opens the screen for it; tells whether there may be a new address, also when an impatient buyer closed it. */
  async add(): Promise<boolean> {
    this.arrived = Promise.resolve(false);
    const { isAddressAddWithMap, isAddressAddWithMapAndAreas } = this.appSettings;
    const sheet =
      isAddressAddWithMap || isAddressAddWithMapAndAreas
        ? 'DeliveryAddressMapAddModal'
        : 'DeliveryAddressAddModal';
    await this.nav.openModal(sheet, {}, { id: 'modalWindow' });
    return this.arrived;
  }

  async save(address: NewAddress): Promise<void> {
    const sent = this.api.shippingAddressAdd(address);
    this.arrived = sent.then(
      () => true,
      (error: unknown) => !isRefused(error),
    );
    await sent;
    this.addresses.load(true);
  }
}
