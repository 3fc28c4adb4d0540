/*
 * Lets the buyer pick the café where he collects his order, from a list that fits the cart's order
 * type and payment settings. `load` fills the shared `SalePointsView`, and every way of choosing
 * ends in `chooseAddress`, which saves the point and closes the sheet with `true`. A lone café is
 * chosen without a tap, once the points have arrived and the sheet has finished opening. If
 * several choices overlap, the last one decides.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { call, storefrontOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { sameId } from '../../backend/types/id';
import type { SalePoint, SalePointFilter } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { newestOnly } from '../../core/newest-only';
import { OrgService } from '../../core/org/org.service';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { distanceText } from '../../ordering/sale-points/distance';
import { pickupPoints, salePointFilter } from '../../ordering/sale-points/sale-points';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { BrowserDevice } from '../../platform/browser-device';
import { SalePointsMapComponent } from '../map/sale-points-map.component';
import { YandexMapsService } from '../map/yandex-maps.service';
import { SalePointsBarComponent } from './sale-points-bar.component';
import { SalePointsView } from './sale-points-view';

/** The sheet where a buyer says at which café he collects his order. */
@Component({
  selector: 'app-order-sale-point-list-modal',
  imports: [
    EmptyStateComponent,
    IonContent,
    IonIcon,
    LoadFailedComponent,
    LoadingComponent,
    ModalSwipeToCloseDirective,
    SafeHtmlPipe,
    SalePointsBarComponent,
    SalePointsMapComponent,
  ],
  providers: [SalePointsView],
  templateUrl: './order-sale-point-list.modal.html',
  styleUrl: './order-sale-point-list.modal.scss',
  host: { '(click)': 'chooseByButton($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderSalePointListModal extends SheetBase<boolean> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly nav = inject(NavService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly chooseAddressService = inject(ChooseAddressService);
  private readonly browser = inject(BrowserDevice);
  private readonly yandexMaps = inject(YandexMapsService);
  protected readonly org = inject(OrgService);
  protected readonly view = inject(SalePointsView);

  protected readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');
  /**
   * Remembers that the sheet has opened, because the points may arrive before or after that.
   */
  private hasEntered = false;
  private readonly beginChoice = newestOnly();

  protected readonly distanceText = distanceText;
  protected readonly callIcon = call;
  protected readonly emptyIcon = storefrontOutline;

  async ngOnInit(): Promise<void> {
    await this.load();
  }

  protected async load(): Promise<void> {
    this.state.set('loading');
    try {
      const { sale_point_list } = await this.api.selfSalePointList(this.request(), true);
      // What the view gets is already narrowed to the points that suit the cart's order type and
      // payment groups, so the check for a lone café counts just these.
      this.view.setPoints(
        pickupPoints(sale_point_list, this.cart.orderType(), {
          isIndividual: this.shopSettings.is_individual_delivery_payment(),
          groups: this.shopSettings.delivery_payment_groups(),
        }),
      );
      this.state.set('loaded');
    } catch (error) {
      // Set before the alert is awaited, so the sheet stops showing that it loads while the
      // message is still open.
      this.state.set('failed');
      await this.alerts.error(error);
      return;
    }
    // A lone café is about to be chosen anyway, so its distance isn't worth a search for the
    // buyer.
    if (this.view.list().length !== 1) {
      this.yandexMaps.updatePosition();
    }
    await this.chooseOnlyPoint();
  }

  /**
   * Ionic calls this when the opening animation is over. Both this and `load` try the lone café,
   * and whichever comes later succeeds.
   */
  async ionViewDidEnter(): Promise<void> {
    this.hasEntered = true;
    await this.chooseOnlyPoint();
  }

  /** A tap shows at once, however slow the connection. */
  protected isCurrent({ id }: SalePoint): boolean {
    return sameId(id, this.cart.orderSalePoint()?.id);
  }

  /** Closes once the backend knows the point, too. A second tap corrects the first. */
  protected async chooseAddress(point: SalePoint): Promise<void> {
    // Taken before the request, so that the order of the taps counts and not the order of the
    // answers.
    const isNewest = this.beginChoice();
    try {
      await this.chooseAddressService.setSalePoint(point);
    } catch (error) {
      // The error of a choice that was already corrected is dropped, since the later one decides
      // what happens.
      if (isNewest()) {
        await this.alerts.error(error);
      }
      return;
    }
    // After taps on cafés 1 and 2, the answer for 1 does nothing and the answer for 2 closes the
    // sheet.
    if (isNewest()) {
      await this.dismiss(true);
    }
  }

  protected async showOnMap(currentPoint: SalePoint): Promise<void> {
    const answer = await this.nav.openModal('SalePointShortInfoModal', { currentPoint });
    // This sheet then closes as well, but without the `true` that stands for a choice made here.
    if (answer === 'isClosed') {
      await this.dismiss();
    }
  }

  protected async callSalePoint(phone: string): Promise<void> {
    // The plus is added here, so the number has to come with its country code and without a plus.
    await this.browser.openExternal(`tel:+${phone}`);
  }

  /** Descriptions may have a button of their own that names a point. */
  protected async chooseByButton({ target }: Event): Promise<void> {
    // The host listener passes every click in the sheet through here, so anything without the
    // marker class has to be left alone.
    const button = target as Element;
    if (!button.classList.contains('choose-sale-point')) {
      return;
    }
    // The attribute is text while ids may be numbers, hence `sameId`: "1" finds the point with id
    // 1. Only points in the current list can be found; for others the buyer gets an error.
    const id = button.getAttribute('sale-point-id');
    const point = this.view.list().find((one) => sameId(one.id, id));
    await (point ? this.chooseAddress(point) : this.alerts.error('Что-то пошло не так'));
  }

  /** There is nothing to choose from, so nobody is asked. */
  private async chooseOnlyPoint(): Promise<void> {
    // The second element just tells whether there is more than one: a single point with an id is
    // chosen, while two points or none leave the sheet open.
    const [point, another] = this.view.list();
    if (this.hasEntered && point?.id !== undefined && !another) {
      await this.chooseAddress(point);
    }
  }

  /** A banner of another brand has no say in where the goods of a full cart are collected. */
  private request(): SalePointFilter {
    const { showCaseIdFromBtn } = this.cart;
    const ownBrandId = this.cart.brandId();
    // With a banner of brand "b" and a cart of brand "a", an empty cart asks for "b" and one with
    // two items asks for "a". A cart without a brand follows the banner even when it has items,
    // and without a banner the cart's own brand is used.
    const brandId =
      showCaseIdFromBtn && !(ownBrandId && this.cart.count())
        ? this.shopSettings.getBrandIdByShowCaseId(showCaseIdFromBtn)
        : ownBrandId;
    return salePointFilter(this.cart.cityId(), brandId);
  }
}
