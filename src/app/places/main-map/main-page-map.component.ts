/*
 * Fetches the cafés of the cart's city and brand and derives a searchable list of cards from them.
 * An effect on that city and brand starts each load, and the answer lands in `points`. From there
 * the cafés gain their opening state, are ordered by distance and are then searched, so a new
 * position or search text needs no new request. The map is held back for a moment after the load
 * so that the buyer's position can still decide where it begins.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { map, merge } from 'rxjs';
import { ApiService } from '../../backend/api.service';
import type { SalePoint } from '../../backend/types/place';
import { ClockService } from '../../core/clock.service';
import { cssUrl } from '../../core/css-url';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { newestOnly } from '../../core/newest-only';
import { readImages } from '../../core/read-json';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { SpokenLabelsDirective } from '../../core/ui/spoken-labels.directive';
import { CartStore } from '../../ordering/cart/cart.store';
import { LibraryFunctionService } from '../../ordering/library-function.service';
import { orderByDistance } from '../../ordering/sale-points/distance';
import { findInList, salePointFilter, withOpening } from '../../ordering/sale-points/sale-points';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { SalePointsMapComponent } from '../map/sale-points-map.component';
import { YandexMapsService } from '../map/yandex-maps.service';

/** How long the map waits for the buyer's position. */
const POSITION_WAIT_MS = 400;
const ADDRESS_LENGTH = 75;
/**
 * The keys are looked up in a café's `order_types_payment`, and their order here is the order of
 * the names on a card.
 */
const ORDER_TYPES = { delivery: 'Доставка', takeaway: 'Самовывоз', preorder: 'Предзаказ' };

/** The main page of organizations that are all about where they are: a map over a list of cafés. */
@Component({
  selector: 'main-page-map',
  imports: [
    EmptyStateComponent,
    IonSearchbar,
    IonSpinner,
    LoadFailedComponent,
    SalePointsMapComponent,
    SpokenLabelsDirective,
  ],
  templateUrl: './main-page-map.component.html',
  styleUrl: './main-page-map.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageMapComponent {
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly images = inject(ImageService);
  private readonly cart = inject(CartStore);
  private readonly library = inject(LibraryFunctionService);
  private readonly clock = inject(ClockService);
  private readonly keyboard = inject(KeyboardDevice);
  /**
   * Each load takes a check from here and asks it before writing, so a slow answer for the former
   * city can't replace the list of the new one.
   */
  private readonly beginLoading = newestOnly();

  private readonly position = toSignal(inject(GeolocationService).position, { initialValue: null });
  private readonly map = viewChild(SalePointsMapComponent);
  private readonly points = signal<readonly SalePoint[]>([]);
  private readonly isWaitOver = signal(false);
  private readonly isLoaded = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly search = signal('');
  /**
   * The map reads its centre once, when it is made, so it is worth waiting for the position. If
   * the first load ends after 1000 ms, the map shows at once when the position is known, and
   * otherwise at about 1400 ms.
   */
  protected readonly showMap = computed(() => this.isLoaded() && (this.isWaitOver() || !!this.position()));
  protected readonly list = computed(() => {
    const now = this.clock.now();
    return orderByDistance(
      this.points().map((point) => withOpening(point, now)),
      this.position(),
    );
  });
  /**
   * With `delivery` and `preorder` set but not `takeaway`, a card names "Доставка" and
   * "Предзаказ"; a café without `order_types_payment` names none.
   */
  protected readonly cards = computed(() =>
    findInList(this.list(), this.search()).map((point) => ({
      point,
      background: this.background(point),
      address: this.library.cutText(point.address_street, ADDRESS_LENGTH),
      orderTypes: Object.entries(ORDER_TYPES)
        .filter(([type]) => point.order_types_payment?.[type])
        .map(([, name]) => name),
    })),
  );
  /**
   * True from just before the keyboard appears until it has gone completely.
   */
  protected readonly disabledBottomSalePointList = toSignal(
    merge(this.keyboard.willShow.pipe(map(() => true)), this.keyboard.didHide.pipe(map(() => false))),
    { initialValue: false },
  );

  constructor() {
    inject(YandexMapsService).updatePosition();
    // The two bare reads make the effect depend on city and brand. The load itself runs untracked,
    // so that nothing it reads becomes one more reason to load again.
    effect(() => {
      this.cart.cityId();
      this.cart.brandId();
      untracked(() => void this.loadSalePoints());
    });
  }

  protected async onAddressClick(salePointInfo: SalePoint): Promise<void> {
    await this.nav.openModal('SalePointFullInfoModal', { salePointInfo });
  }

  /** After a failure the page goes on with the cafés that it had. */
  protected async loadSalePoints(): Promise<void> {
    const isNewest = this.beginLoading();
    this.hasFailed.set(false);
    try {
      const { sale_point_list } = await this.api.salePointList(
        salePointFilter(this.cart.cityId(), this.cart.brandId()),
      );
      if (isNewest()) {
        // A map that the buyer has dragged stays where it is, so this mark is cleared for it to
        // follow the new cafés. There may be no map yet, as on the first load.
        this.map()?.lookElsewhere();
        this.points.set(sale_point_list);
      }
    } catch (error) {
      console.error('[MainPageMapComponent] sale points not available', error);
      if (isNewest()) {
        this.hasFailed.set(true);
      }
    }
    // Reached after a failure too, so that the map still appears; the wait for the position is
    // counted from here and not from the request.
    this.isLoaded.set(true);
    setTimeout(() => this.isWaitOver.set(true), POSITION_WAIT_MS);
  }

  private background({ mobile_app_content_items: items }: SalePoint): string {
    const item = items?.[0];
    // Previews come first, so a full image is used only when there is no preview.
    const [url] = [...readImages(item?.content_images_preview), ...readImages(item?.content_images)];
    const resized = this.images.resizeCoverW({ url, coefficient: 2 });
    return resized ? cssUrl(resized) : '';
  }
}
