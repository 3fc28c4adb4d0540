/*
 * Shows one café from loaded data, with a map that can be switched on. The data input holds
 * signals, and place, points, balloon and texts are computed from them, so they follow when a
 * field changes. place is the base for both the marker and the taxi order. Telephone and taxi are
 * handed on to the device and to TaxiService.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { call, carSport, informationCircleOutline, map } from 'ionicons/icons';
import { fieldsOf } from '../../core/loader/fill-model';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { escapeMarkup } from '../../core/markup/escape-markup';
import { sanitizeMarkup } from '../../core/markup/sanitize-markup';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { TaxiService } from '../../navigation/content-actions/taxi.service';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { BrowserDevice } from '../../platform/browser-device';
import { SalePointsMapComponent } from '../map/sale-points-map.component';
import { YandexMapsService } from '../map/yandex-maps.service';
import type { SalePointInfoModel } from '../sale-point-show.loader';

/** One café: what there is to know of it, and where it is. */
@Component({
  selector: 'app-sale-point-show',
  imports: [
    ArrowKeysDirective,
    BottomMenuComponent,
    IonContent,
    IonIcon,
    LinkyHtmlExtPipe,
    PageHeaderComponent,
    SalePointsMapComponent,
    VarTextPipe,
  ],
  templateUrl: './sale-point-show.page.html',
  styleUrl: './sale-point-show.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointShowPage {
  private readonly taxi = inject(TaxiService);
  private readonly browser = inject(BrowserDevice);

  readonly data = input.required<SalePointInfoModel>();
  /** "map" opens the page on the map. */
  readonly mode = input<string>();

  /**
   * Takes its value from mode but can still be set by hand; a change of mode discards what was
   * set.
   */
  protected readonly showMap = linkedSignal(() => this.mode() === 'map');
  /**
   * Gives both coordinates or nothing. A missing or zero value on either side makes it undefined,
   * so half a position does not get through.
   */
  protected readonly place = computed(() => {
    const [latitude, longitude] = [this.data().latitude(), this.data().longitude()];
    return latitude && longitude ? { latitude, longitude } : undefined;
  });
  /**
   * The map takes a list, so the one café is wrapped in an array. Spreading an undefined place
   * adds nothing, which leaves the point without coordinates.
   */
  protected readonly points = computed(() => [{ id: '', name: this.data().name(), ...this.place() }]);
  /**
   * The balloon is built as HTML. Name and address are plain text and get escaped, so a "&" in a
   * name stays visible as such; the description may hold markup and is sanitized instead. The
   * empty fallbacks keep the word "undefined" out of the balloon.
   */
  protected readonly balloon = computed(() => ({
    header: escapeMarkup(this.data().name() ?? ''),
    body:
      `<p>${escapeMarkup(this.data().address() ?? '')}</p>` +
      sanitizeMarkup(this.data().short_description() ?? ''),
  }));

  /** What the organization may name in the title: "{{data.name}}". */
  protected readonly texts = computed(() => ({ data: fieldsOf(this.data()) }));

  protected readonly taxiIcon = carSport;
  protected readonly infoIcon = informationCircleOutline;
  protected readonly mapIcon = map;
  /**
   * Here call is the imported icon; the method of that name is reached only through this.
   */
  protected readonly callIcon = call;

  /**
   * Asks for the position each time the page is created, without waiting for it.
   */
  constructor() {
    inject(YandexMapsService).updatePosition();
  }

  /**
   * Puts the plus before the number, so phone must not bring its own.
   */
  protected async call(phone: string): Promise<void> {
    await this.browser.openExternal(`tel:+${phone}`);
  }

  /**
   * Without a known place the order still goes out, with an empty object and thus no coordinates.
   */
  protected async orderTaxi(): Promise<void> {
    await this.taxi.orderTaxi(this.place() ?? {});
  }
}
