/*
 * Shows a café briefly and leads on from there: either the café is chosen for the order, or the
 * large card opens. Which of the two applies is settled at creation by looking whether the list
 * for choosing lies open beneath. Hours follow the clock through point, while pictures and
 * distance come straight from the input. Once the sheet has entered, its texts are measured and
 * the address may be dropped.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';
import { ClockService } from '../../core/clock.service';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { readImages } from '../../core/read-json';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { PicturesComponent } from '../../core/ui/pictures.component';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { distanceText } from '../../ordering/sale-points/distance';
import { asOfNow, type ShownSalePoint } from '../../ordering/sale-points/sale-points';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

/** Name, address and hours may be this high; then the address gives way. */
const ROOM_FOR_TEXTS_PX = 110;

/** The small card of a café that was tapped on the map. */
@Component({
  selector: 'sale-point-short-info-modal',
  imports: [FooterButtonComponent, PicturesComponent],
  templateUrl: './sale-point-short-info.modal.html',
  styleUrl: './sale-point-short-info.modal.scss',
  host: { id: 'sale-point-brief-info-modal' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointShortInfoModal extends SheetBase<'isClosed'> {
  private readonly nav = inject(NavService);
  private readonly alerts = inject(AlertService);
  private readonly clock = inject(ClockService);
  private readonly imageService = inject(ImageService);
  private readonly chooseAddressService = inject(ChooseAddressService);
  /**
   * Required, so reading it before the view exists throws; ionViewDidEnter is late enough.
   */
  private readonly texts = viewChild.required<ElementRef<HTMLElement>>('texts');

  readonly currentPoint = input.required<ShownSalePoint>();
  protected readonly point = computed(() => asOfNow(this.currentPoint(), this.clock.now()));

  /** Whether a point is being chosen for an order. */
  protected readonly isChoosing = inject(ModalCtrlService)
    .getOpenModals()
    .includes('OrderSalePointListModal');
  /**
   * Read once at creation: a setting that changes later does not reach a card already open.
   */
  protected readonly showName = inject(ShopSettingsStore).show_institution_name_in_slider();
  /**
   * Starts as true so that the address is part of the height that ionViewDidEnter measures.
   */
  protected readonly showAddress = signal(true);
  /**
   * Takes pictures from the first content item only; a missing item leaves the list empty, and
   * pictures without a resized address are left out.
   */
  protected readonly images = computed(() =>
    readImages(this.currentPoint().mobile_app_content_items?.[0]?.content_images).flatMap(
      (url) => this.imageService.resizeCoverW({ url, coefficient: 2 }) ?? [],
    ),
  );
  protected readonly distance = computed(() => distanceText(this.currentPoint().distance));

  /**
   * Waits until the sheet is on screen, since offsetHeight is 0 for an element without layout. A
   * height of 110 keeps the address, 111 hides it.
   */
  ionViewDidEnter(): void {
    this.showAddress.set(this.texts().nativeElement.offsetHeight <= ROOM_FOR_TEXTS_PX);
  }

  protected async chooseThisPoint(): Promise<void> {
    // The cart knows the point at once, and the sheet beneath looks there when this one has closed.
    const choice = this.chooseAddressService.setSalePoint(this.currentPoint());
    // Not awaited, so the sheet closes while the choice may still be under way; the await below is
    // there to catch its failure.
    void this.dismiss('isClosed');
    try {
      await choice;
    } catch (error) {
      // By now the sheet may be gone, so the failure is told in an alert and not on the card.
      await this.alerts.error(error);
    }
  }

  /**
   * Opens the large card first and closes this one after it. If opening fails, the error leaves
   * the method before dismiss() and this card stays. It hands over the café as received, since the
   * large card works out the current hours itself.
   */
  protected async openMoreInformation(): Promise<void> {
    await this.nav.openModal(
      'SalePointFullInfoModal',
      { salePointInfo: this.currentPoint() },
      { id: 'SalePointAllInfoModal' },
    );
    await this.dismiss();
  }
}
