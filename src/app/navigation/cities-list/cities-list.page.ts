/*
 * Lets the buyer mark a city and then applies the mark to the cart and the menus. A mark lives in
 * this sheet's own signal until `chooseCity` runs, so closing the sheet earlier changes nothing in
 * the cart. `chooseCity` asks about a full cart first, then clears it, stores the city, loads that
 * city's menus and closes the sheet.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { sameId } from '../../backend/types/id';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import type { City } from '../../backend/types/shop-settings';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { MainMenuService } from '../main-menu.service';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet where the buyer says which city he orders in. */
@Component({
  selector: 'app-cities-list-page',
  imports: [
    ArrowKeysDirective,
    FooterButtonComponent,
    IonContent,
    IonRippleEffect,
    ModalSwipeToCloseDirective,
  ],
  templateUrl: './cities-list.page.html',
  styleUrl: './cities-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitiesListPage extends SheetBase {
  private readonly cart = inject(CartStore);
  private readonly order = inject(OrderService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly alerts = inject(AlertService);

  protected readonly list = inject(ShopSettingsStore).cities();
  /**
   * An id without a city name counts as no choice: the signal starts falsy and `isDisabled` is
   * true until a city is marked.
   */
  protected readonly cityId = signal(this.cart.cityName() && this.cart.cityId());
  protected readonly isDisabled = computed(() => !this.cityId());

  /** Products, prices and menus differ between cities, so the cart starts anew; a full one only if the buyer agrees. */
  protected readonly chooseCity = oneRun(async () => {
    const cityId = this.cityId();
    try {
      if (cityId) {
        // What was put into the cart in a city that is gone stays; its calculation tells what can't be had.
        const current = this.cart.cityName() && this.cart.cityId();
        // With city 3 in the cart, marking 5 leads to the question or the clearing, while marking
        // 3 again skips both and only reloads the menus.
        if (current && !sameId(cityId, current)) {
          const answer = this.order.checkEmptyCart() ? 'new' : await this.order.suggestNewOrder();
          if (answer === 'continue') {
            await this.dismiss();
          }
          // After "continue" the sheet is closed with the old city kept; after any other refusal
          // it stays open for another choice.
          if (answer !== 'new') {
            return;
          }
          await this.cart.clear();
        }
        await this.cart.setCityId(cityId);
        await this.mainMenu.callApiMainMenu(cityId, true);
      }
      await this.dismiss();
    } catch (error) {
      // A failed step skips the `dismiss` above, so the sheet stays open and the buyer can try
      // again.
      await this.alerts.error(error);
    }
  });

  protected isCityChoosen(city: City): boolean {
    return sameId(city.id, this.cityId());
  }

  protected markCity(city: City): void {
    this.cityId.set(city.id);
  }
}
