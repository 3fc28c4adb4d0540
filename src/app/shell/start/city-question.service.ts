import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/nav/nav.service';
import { isRefused } from '../../core/sheets/modal-ctrl.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

/** The sheet may not have come for want of a connection. */
const RETRY_MS = 5000;

/** Makes sure that a city is known where there are several: menus, prices and cafés depend on it. */
@Injectable({ providedIn: 'root' })
export class CityQuestionService {
  private readonly cart = inject(CartStore);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);

  /** The backend may remember the city from another device; else the buyer is asked. */
  async updateCityId(): Promise<void> {
    const { city_id } = await this.statefull.get();
    if (city_id && !this.cart.cityId()) {
      this.cart.cityId.set(city_id);
      // Menus and main page were asked for without a city.
      await this.mainMenu.callApiMainMenu(city_id, true);
    }
    if (this.shopSettings.is_multi_cities_enabled() && this.shopSettings.cities().length > 0) {
      // The start goes on beneath the question.
      void this.ask();
    }
  }

  /** A city that is no longer offered doesn't count. */
  private isKnown(): boolean {
    return !!this.cart.cityName();
  }

  /** A page that opens meanwhile takes all sheets away, this one too; then it comes back. */
  private async ask(): Promise<void> {
    while (!this.isKnown()) {
      try {
        const answer = await this.nav.openModal(
          'CitiesListPage',
          {},
          { canDismiss: async () => this.isKnown() },
        );
        if (isRefused(answer)) {
          return;
        }
      } catch (error) {
        console.warn('[CityQuestionService] no question', error);
        await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      }
    }
  }
}
