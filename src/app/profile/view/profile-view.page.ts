/*
 * Shows the profile form that fits the brand and handles signing out and removing the account.
 * Both ways first check that no order is open at a table, then run the same leave sequence with a
 * different backend call. That sequence changes nothing on the device until the backend has
 * agreed; after that it goes on to the sign-out even if clearing the cart fails or hangs. While it
 * runs, a loading sign takes the place of the form.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { logOutOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { BrandVariantDirective } from '../../core/org/brand-variant.directive';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';
import { LoadingComponent } from '../../core/ui/loading.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { MainMenuService } from '../../navigation/main-menu.service';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../../ordering/table/table-dialogs';
import { DefaultProfileComponent } from '../body/default-profile.component';
import { OstravelProfileComponent } from '../body/ostravel-profile.component';
import { TillavoProfileComponent } from '../body/tillavo-profile.component';
import type { BuyerInfoModel } from '../profile-view.loader';

/** The form is there by then. */
const SCROLL_DELAY_MS = 300;
/**
 * Length of the scroll itself, which starts after the delay: the bottom is reached about 300 + 500
 * = 800 ms after the form's event.
 */
const SCROLL_MS = 500;
/** How long a buyer who leaves waits for the backend to forget his order. */
const FORGET_MS = 2000;

/** The buyer's profile in his brand's form, and the two ways out of the account. */
@Component({
  selector: 'kvr-profile-view',
  imports: [
    BottomMenuComponent,
    BrandVariantDirective,
    IonButton,
    IonContent,
    IonIcon,
    LoadingComponent,
    PageHeaderComponent,
    VarTextPipe,
  ],
  template: `
    <app-page-header back location="profile" [messages]="false" [title]="'profile.header.title' | var_text">
      <ion-button
        data-location="profile"
        data-action="logout"
        aria-label="Выйти"
        fill="clear"
        (click)="exitFromApp()"
      >
        <ion-icon slot="icon-only" aria-hidden="true" [icon]="exitIcon" />
      </ion-button>
    </app-page-header>
    <ion-content>
      @if (leave.running()) {
        <app-loading />
      } @else {
        <ng-container
          [brandVariant]="bodies"
          [inputs]="{ data: data(), isEditProfile: isEditProfile() }"
          [events]="{ change: scrollBottom, emitRemoveAccount: removeAccount }"
        />
      }
    </ion-content>
    <app-bottom-menu action="profile" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileViewPage {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly mainMenu = inject(MainMenuService);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly storage = inject(StorageService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  /**
   * Kept in a field because scrollBottom runs long after construction, when inject() can no longer
   * be called.
   */
  private readonly destroyRef = inject(DestroyRef);

  readonly data = input.required<BuyerInfoModel>();
  /** Whether the buyer came to change his data; the address says so. */
  readonly isEditProfile = input(false, { transform: booleanAttribute });

  /**
   * Reading it before the view exists throws, so it is read only inside the timer of scrollBottom.
   */
  private readonly content = viewChild.required(IonContent);

  protected readonly exitIcon = logOutOutline;
  /**
   * Whichever form is chosen gets the same inputs and events from the template, so a new one has
   * to take data and isEditProfile and offer change and emitRemoveAccount.
   */
  protected readonly bodies = {
    default: DefaultProfileComponent,
    tillavo: TillavoProfileComponent,
    ostravel: OstravelProfileComponent,
  };

  /**
   * An arrow function in a field, because the template hands over the function itself; a plain
   * method could lose its this on the way.
   */
  protected readonly scrollBottom = (): void => {
    const timer = setTimeout(() => void this.content().scrollToBottom(SCROLL_MS), SCROLL_DELAY_MS);
    // A page left within the 300 ms drops its pending scroll instead of looking for content that
    // is gone.
    this.destroyRef.onDestroy(() => clearTimeout(timer));
  };

  /**
   * The table check comes first, so a buyer with an open order is told to pay and never sees the
   * question about leaving.
   */
  protected async exitFromApp(): Promise<void> {
    if (
      (await this.checkRegisteredDeskNotPayed()) &&
      (await this.alerts.confirm({ header: 'Выход', message: 'Выйти из приложения?' }))
    ) {
      // Handed over as a function, not as a running request, so that the call starts inside the
      // try of leave and a refusal is caught there.
      await this.leave(() => this.api.logout());
    }
  }

  /** The buyer has been asked already. */
  protected readonly removeAccount = async (): Promise<void> => {
    if (await this.checkRegisteredDeskNotPayed()) {
      await this.leave(() => this.api.clearClientBuyer());
    }
  };

  /** Whether the buyer may leave: not from a table where he has ordered. */
  private async checkRegisteredDeskNotPayed(): Promise<boolean> {
    // Both values are needed to hold the buyer back: desk '5' with an empty orderId lets him go,
    // and so does an order without a desk.
    const { orderId, deskNumber } = this.orderState.getOrderState();
    if (orderId && deskNumber) {
      await this.tableDialogs.payFirst();
      return false;
    }
    return true;
  }

  /**
   * The order matters: backend, table, cart, sign-out, menus. A refusal in the first step returns
   * before anything local is touched, so the buyer stays signed in and can try again.
   */
  protected readonly leave = oneRun(async (tellBackend: () => Promise<unknown>): Promise<void> => {
    try {
      await tellBackend();
    } catch (error) {
      // Not awaited, so the run ends without waiting for the message.
      void this.alerts.error(error);
      return;
    }
    this.deleteRegisteredDesk();
    // From here on the buyer is gone, whatever else fails. Signing out comes after the cart: the device
    // keeps every change of it, with the buyer's name.
    const forgotten = Promise.allSettled([
      this.cart.clear(),
      this.cart.clearCityId(),
      // The next start would take the city from there.
      this.storage.remove(STORAGE_KEYS.cityId),
    ]);
    // allSettled never rejects, so a failed clearing can't stop the sign-out, and the timer limits
    // the wait: if one call never answers, the race ends after 2000 ms. The calls that lose the
    // race aren't cancelled; they may still finish later.
    await Promise.race([forgotten, new Promise((resolve) => setTimeout(resolve, FORGET_MS))]);
    await this.auth.logoutWithReload();
    await this.setSideAndBottomMenu();
  });

  private deleteRegisteredDesk(): void {
    // Asked before the desk is cleared, since the answer may depend on it.
    if (this.orderState.getIsMobileOrderActive()) {
      this.tableWatch.stopWatchAndUnsubscribe();
    }
    this.orderState.clearRegisteredDesk();
    // Comes after the desk is cleared, so that the order types are worked out without it.
    this.shopSettings.updateOrderTypes();
  }

  /** The next start shows the menus loaded last at once. */
  private async setSideAndBottomMenu(): Promise<void> {
    // By now the buyer is signed out, so a failure here is only logged and doesn't make leave
    // fail.
    try {
      await this.mainMenu.callApiMainMenu(this.cart.cityId(), true);
    } catch (error) {
      console.error('[ProfileViewPage] menus not available', error);
    }
  }
}
