import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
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

  /** Opens the screen for it; tells whether an address was saved. */
  async add(): Promise<boolean> {
    const { isAddressAddWithMap, isAddressAddWithMapAndAreas } = this.appSettings;
    const sheet =
      isAddressAddWithMap || isAddressAddWithMapAndAreas
        ? 'DeliveryAddressMapAddModal'
        : 'DeliveryAddressAddModal';
    return (await this.nav.openModal(sheet, {}, { id: 'modalWindow' })) === true;
  }

  async save(address: NewAddress): Promise<void> {
    await this.api.shippingAddressAdd(address);
    this.addresses.load(true);
  }
}
