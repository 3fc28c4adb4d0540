import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';

/** Lets the buyer save a bank card without paying for anything. */
@Injectable({ providedIn: 'root' })
export class NewCardService {
  private readonly nav = inject(NavService);
  private readonly modals = inject(ModalCtrlService);
  private readonly shopSettings = inject(ShopSettingsStore);

  /** Opens the bank's page for it; tells whether a card was saved. */
  async add(): Promise<boolean> {
    const isSaved = await this.nav.openModal(
      'AcquiringCardAddModal',
      { acquiringId: this.shopSettings.acquiring_id() },
      { canDismiss: async () => this.modals.getIsCanDismissValue() },
    );
    return isSaved === true;
  }
}
