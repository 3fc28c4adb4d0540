import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { sameId, type Id } from '../../backend/types/id';
import type { DeliveryAddress } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { LoadedList } from '../../core/loaded-list';
import { newestOnly } from '../../core/newest-only';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { DeliveryAddressService } from '../../ordering/addresses/delivery-address.service';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';

/** The sheet where a buyer says where his order is to be delivered. */
@Component({
  selector: 'app-delivery-address-list-modal',
  imports: [
    ArrowKeysDirective,
    FooterButtonComponent,
    LoadFailedComponent,
    LoadingComponent,
    ScrollModalDirective,
  ],
  templateUrl: './delivery-address-list.modal.html',
  styleUrl: './delivery-address-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressListModal extends SheetBase<boolean> {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly shopCart = inject(ShopCartService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zentor = inject(ZentorService);
  private readonly newAddress = inject(NewAddressService);
  private readonly chooseAddressService = inject(ChooseAddressService);
  protected readonly deliveryAddressService = inject(DeliveryAddressService);

  /** Whether a tap chooses an address. */
  readonly selectMode = input(false, { transform: booleanAttribute });
  /** Who asks; the sheet is the same for all. */
  readonly isFromOrder = input(false, { transform: booleanAttribute });
  readonly changeAddress = input(false, { transform: booleanAttribute });

  /** The address chosen last in this city. */
  protected readonly currentId = signal<Id | undefined>(undefined);
  protected readonly addresses = new LoadedList(async () => {
    const { list } = await this.api.shippingAddressList();
    this.currentId.set(this.chooseAddressService.getStoragePoint('lastDeliveryAddresses')?.id);
    return list;
  });
  /** The address tapped last, until its fate is known. */
  protected readonly chosenId = signal<Id | undefined>(undefined);
  private readonly beginChoice = newestOnly();

  constructor() {
    super();
    afterNextRender(() => this.zentor.getEvents().goal(ZentorGoal.VisitDeliveryPage));
  }

  protected isCurrent({ id }: DeliveryAddress): boolean {
    return sameId(id, this.chosenId() ?? this.cart.deliveryAddressId() ?? this.currentId());
  }

  /**
   * Closes once the order goes there. Where nobody delivers it stays open, else the order might go to the
   * earlier address unnoticed. A second tap corrects the first.
   */
  protected async chooseAddress(address: DeliveryAddress): Promise<void> {
    if (!this.selectMode()) {
      return;
    }
    const isNewest = this.beginChoice();
    this.chosenId.set(address.id);
    try {
      const isChosen = await this.chooseAddressService.setDeliveryAddress({ ...address });
      if (isChosen && this.destroyRef.destroyed) {
        // Closed by an impatient buyer: whoever opened the sheet has the sums of the old address.
        this.shopCart.remoteCalcCart();
      } else if (isChosen) {
        await this.dismiss(true);
      }
    } catch (error) {
      await this.alerts.error(error);
    }
    if (isNewest()) {
      this.chosenId.set(undefined);
    }
  }

  protected async addAddress(): Promise<void> {
    if (await this.newAddress.add()) {
      await this.addresses.load();
    }
  }
}
