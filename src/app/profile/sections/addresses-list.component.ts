/*
 * Shows the buyer's saved delivery addresses and lets him add and delete them. `SavedItems` holds
 * the list on this screen, while the addresses store and the chosen address are kept elsewhere, so
 * a deletion has to be carried to those two as well. Adding is left to `NewAddressService`, after
 * which the list is loaded anew.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { DeliveryAddress } from '../../backend/types/place';
import { DeliveryAddressService } from '../../ordering/addresses/delivery-address.service';
import { DeliveryAddressesStore } from '../../ordering/addresses/delivery-addresses.store';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { SavedItems } from './saved-items';
import { SavedListComponent } from './saved-list.component';

/** The buyer's delivery addresses. */
@Component({
  selector: 'app-addresses-list',
  imports: [SavedListComponent],
  template: `
    <app-saved-list
      emptyText="Вы еще не добавляли адрес для доставки"
      addText="Добавить адрес"
      [items]="saved"
      [nameOf]="addressPrettyPrint"
      (added)="addAddress()"
      (deleted)="deleteAddress($event)"
    >
      <ng-template let-address>{{ addressPrettyPrint(address) }}</ng-template>
    </app-saved-list>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressesListComponent {
  private readonly api = inject(ApiService);
  private readonly addresses = inject(DeliveryAddressService);
  private readonly addressesStore = inject(DeliveryAddressesStore);
  private readonly newAddress = inject(NewAddressService);
  private readonly chosenAddress = inject(ChooseAddressService);

  protected readonly saved = new SavedItems(async () => (await this.api.shippingAddressList()).list);

  /**
   * An arrow function, since the template hands it over as a value through `nameOf`; a plain
   * method would lose its `this` there.
   */
  protected readonly addressPrettyPrint = (address: DeliveryAddress): string =>
    this.addresses.prettyPrint(address);

  protected async addAddress(): Promise<void> {
    // A falsy answer means that nothing was added, and the list is left without another request.
    if (await this.newAddress.add()) {
      await this.saved.load();
    }
  }

  protected async deleteAddress({ id }: DeliveryAddress): Promise<void> {
    const isGone = await this.saved.delete(id, async () => {
      // The answer to the deletion already brings the new list, so `saved` is updated without a
      // second request.
      const { list } = await this.api.shippingAddressDelete({ id });
      this.saved.list.set(list);
    });
    // Unless the deletion went through, the store and the chosen address must stay as they are;
    // otherwise an address that still exists would be forgotten as the chosen one.
    if (!isGone) {
      return;
    }
    this.addressesStore.load(true);
    this.chosenAddress.forgetAddress(id);
  }
}
