import { inject, Injectable } from '@angular/core';
import { ApiService } from '../backend/api.service';
import { AuthService } from '../backend/auth.service';
import { CartKeeperService } from '../ordering/cart/cart-keeper.service';
import { CartStore } from '../ordering/cart/cart.store';
import { OfflineStageService } from '../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../ordering/till-code/order-code.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { STORAGE_KEYS } from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';
import { MainMenuService } from '../navigation/main-menu.service';

/** How long a buyer waits for the preparations; what a poor connection holds up longer goes on by itself. */
const PATIENCE_MS = 5000;

/** Prepares the app for the buyer whom the backend has just signed in, whichever road led there. */
@Injectable({ providedIn: 'root' })
export class SignedInSteps {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly storage = inject(StorageService);
  private readonly offline = inject(OfflineStageService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly cart = inject(CartStore);
  private readonly cartKeeper = inject(CartKeeperService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly orderState = inject(OrderStateService);

  /** Never rejects: the buyer is signed in, whatever fails here. */
  async run(phone: string, reloadMenus = true): Promise<void> {
    const timeIsUp = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
    const attempt = async (step: () => Promise<unknown>) => {
      try {
        await Promise.race([step(), timeIsUp]);
      } catch (error) {
        console.error('[SignedInSteps]', error);
      }
    };
    await attempt(() => this.storage.remove(STORAGE_KEYS.authRestriction));
    await attempt(() => this.offline.cacheOfflineData());
    if (this.auth.login(phone)) {
      // The table may be the same, but his dishes don't go onto the last buyer's bill.
      this.orderState.setOrderId('');
    }
    this.cartKeeper.settleEarlierOrder();
    await attempt(() => this.keepCity());
    await attempt(() => this.auth.passLoginToZentor(this.api));
    if (reloadMenus) {
      await attempt(() => this.mainMenu.callApiMainMenu(this.cart.cityId(), true));
    }
    void attempt(() => this.orderCode.getNewOfflineOrderCode());
  }

  /** The buyer goes on in the city that he sees, though he ordered in another one the last time. */
  private async keepCity(): Promise<void> {
    const cityId = this.cart.cityId();
    if (cityId) {
      await this.cart.setCityId(cityId);
    }
  }
}
