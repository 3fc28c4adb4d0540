/*
 * Shows loaded sale points as a list or a map and opens their cards as modals. The loaded list
 * goes into the view provided by this page, whose showMap signal decides between the two displays.
 * Buyer positions are passed on to the shared geoposition state for as long as the page lives.
 * Cards are opened and closed by name through services, so the page itself has to close them when
 * the map is left or the page is destroyed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  type OnInit,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { storefrontOutline } from 'ionicons/icons';
import type { SalePoint } from '../../backend/types/place';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { GeopositionStateService } from '../../core/geoposition/geoposition-state.service';
import { reloadOnNewDay } from '../../core/loader/reload-on-new-day';
import { NavService } from '../../core/nav/nav.service';
import { onLedHere } from '../../core/nav/on-led-here';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { PresentService } from '../../ordering/presents/present.service';
import { distanceText } from '../../ordering/sale-points/distance';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { SalePointsMapComponent } from '../map/sale-points-map.component';
import { YandexMapsService } from '../map/yandex-maps.service';
import type { SalePointListModel } from '../sale-point-list.loader';
import { SalePointsBarComponent } from '../sale-points/sale-points-bar.component';
import { SalePointsView } from '../sale-points/sale-points-view';

/**
 * These names both open the cards and find them again for closing, so the two uses must stay the
 * same.
 */
const SHORT_CARD = 'SalePointShortInfoModal';
const FULL_CARD = 'SalePointFullInfoModal';

/** All cafés, nearest first, as a list or on a map. */
@Component({
  selector: 'app-sale-point-list',
  imports: [
    BottomMenuComponent,
    EmptyStateComponent,
    IonContent,
    PageHeaderComponent,
    SafeHtmlPipe,
    SalePointsBarComponent,
    SalePointsMapComponent,
    VarTextPipe,
  ],
  providers: [SalePointsView],
  templateUrl: './sale-point-list.page.html',
  styleUrl: './sale-point-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointListPage implements OnInit {
  private readonly nav = inject(NavService);
  private readonly modals = inject(ModalCtrlService);
  private readonly keyboard = inject(KeyboardDevice);
  protected readonly yandexMaps = inject(YandexMapsService);
  protected readonly view = inject(SalePointsView);

  readonly data = input.required<SalePointListModel>();

  protected readonly distanceText = distanceText;
  protected readonly emptyIcon = storefrontOutline;

  constructor() {
    // Only an explicit openList of true gives the list; false or a missing value gives the map.
    onLedHere(({ openList }) => this.view.showMap.set(openList !== true));
    // A required input can't be read while the constructor runs, so it is passed as a function to
    // be called later. For the same reason onLoad is attached in ngOnInit.
    reloadOnNewDay(() => this.data());
    const geoposition = inject(GeopositionStateService);
    inject(GeolocationService)
      .position.pipe(takeUntilDestroyed())
      .subscribe((position) => geoposition.setGeoPosition(position));
    // The effect also runs once at the start, so closing may be asked for with no card open.
    // Untracked keeps signals read inside closeModal from triggering it again.
    effect(() => {
      if (!this.view.showMap()) {
        // The short card belongs to the map.
        untracked(() => void this.modals.closeModal(undefined, SHORT_CARD));
      }
    });
    // Injected here because inject() doesn't work inside the destroy callback, which runs outside
    // an injection context.
    const presents = inject(PresentService);
    inject(DestroyRef).onDestroy(() => {
      // The third card isn't opened by this class, but it is closed along with the others.
      for (const card of [SHORT_CARD, FULL_CARD, 'SalePointAllInfoModal']) {
        void this.modals.closeModal(undefined, card);
      }
      presents.cancelSalePointsForPresent();
    });
  }

  ngOnInit(): void {
    this.data().onLoad(({ list }) => this.view.setPoints(list()));
    this.yandexMaps.updatePosition();
  }

  protected async goToSalePointInfo(salePointInfo: SalePoint): Promise<void> {
    await this.nav.openModal(FULL_CARD, { salePointInfo });
  }

  protected async showOnMap(currentPoint: SalePoint): Promise<void> {
    // While a modal is open, further calls are ignored, so short cards don't pile up. The keyboard
    // is waited for first, so the card opens only after the hide call has finished.
    if (!this.modals.getIsOpenStatus()) {
      await this.keyboard.hide();
      await this.nav.openModal(SHORT_CARD, { currentPoint });
    }
  }
}
