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
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { firstValueFrom, from, timeout } from 'rxjs';
import type { ApiFailure } from '../../backend/types/api-response';
import type { GeoPoint, SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { newestOnly } from '../../core/newest-only';
import { oneRun } from '../../core/one-run';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { MapsDevice } from '../../platform/maps/maps-device';
import type {
  FoundPlace,
  GeocodeAnswer,
  GeocodeOptions,
  Pair,
  Suggestion,
  YMap,
} from '../../platform/maps/ymaps';
import { PlatformService } from '../../platform/platform.service';
import { DEFAULT_CENTER, toPair, YandexMapComponent } from '../map/yandex-map.component';
import { whereToLook } from '../map/where-to-look';
import { YandexMapsService } from '../map/yandex-maps.service';
import { AddressFieldsComponent, DOOR_FIELDS, INTERCOM_FIELD } from './address-fields.component';
import { AddressForm, REQUIRED_PARTS } from './address-form';
import { DeliveryZonesMapService } from './delivery-zones-map.service';
import { isAsTyped } from './is-as-typed';
import { readPremiseNumber } from './premise-number';

/** A map made while its sheet rises would make it stutter. */
const MAP_DELAY_MS = 400;
/** A tapped suggestion takes the focus first, and only then the tap. */
const HIDE_DELAY_MS = 500;
const CLOSE_ZOOM = 15;
/** How long the map service may think about an address. */
const PATIENCE_MS = 10_000;
const NO_ANSWER = 'Карта не отвечает. Проверьте подключение к интернету и попробуйте ещё раз.';
const NOT_PLACED = 'не удалось определить координаты по указанному адресу';
const HOUSE = { kind: 'house', results: 1 } as const;
/** How far from the map's middle its city may reach, in degrees. */
const CITY_REACH: Pair = [0.3, 0.6];

/** The sheet in which a buyer points at the house where his orders are to be brought. */
@Component({
  selector: 'app-shop-delivery-address-map-add-modal',
  imports: [AddressFieldsComponent, FooterButtonComponent, IonTextarea, YandexMapComponent],
  templateUrl: './delivery-address-map-add.modal.html',
  styleUrl: './delivery-address-map-add.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressMapAddModal extends SheetBase<boolean> {
  private readonly alerts = inject(AlertService);
  private readonly addresses = inject(NewAddressService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly zones = inject(DeliveryZonesMapService);
  private readonly library = inject(MapsDevice);
  private readonly platform = inject(PlatformService);
  private readonly keyboard = inject(KeyboardDevice);
  protected readonly yandexMaps = inject(YandexMapsService);

  private readonly position = toSignal(inject(GeolocationService).position, { initialValue: null });
  private readonly map = viewChild(YandexMapComponent);
  private ymapsMap?: YMap;

  protected readonly form = new AddressForm();
  /** The address line: the house under the pin, or what the buyer is typing. */
  protected readonly address = signal('');
  protected readonly suggestions = signal<readonly Suggestion[]>([]);
  protected readonly showList = signal(false);
  protected readonly showMap = signal(false);
  /** Older iPhones lay the keyboard over the page. */
  protected readonly keyBoardHeight = signal(0);
  /** Once an address has been picked or typed, the map no longer follows the buyer. */
  private hasPicked = false;
  /** Those that deliver, once the map has drawn where. */
  private cafes: readonly SalePoint[] = [];
  /** The address line that the parts of the form belong to. */
  private placedLine = '';
  /** Settled when the last question for an address has been answered. */
  private placing: Promise<unknown> = Promise.resolve();
  /** Whether the last question for an address got no answer; the form may then hold another place's. */
  private isUnanswered = false;

  private readonly beginGeocoding = newestOnly();
  private readonly beginSuggesting = newestOnly();

  protected readonly center = computed<GeoPoint>(() => this.position() ?? DEFAULT_CENTER);
  protected readonly zoom = computed(() => (this.position() ? CLOSE_ZOOM : 10));
  protected readonly mapHeight = Math.round(this.platform.height * 0.6);
  protected readonly formHeight = Math.round(this.platform.height * 0.45);

  protected readonly doorFields = DOOR_FIELDS;
  protected readonly intercomField = INTERCOM_FIELD;

  constructor() {
    super();
    this.yandexMaps.updatePosition();
    setTimeout(() => this.showMap.set(true), MAP_DELAY_MS);
    effect(() => {
      const position = this.position();
      if (position) {
        untracked(() => this.showPosition(position));
      }
    });
    if (this.platform.isIos && Number.parseFloat(this.platform.version) < 15.5) {
      this.keyboard.willShow
        .pipe(takeUntilDestroyed())
        .subscribe(({ keyboardHeight }) => this.keyBoardHeight.set(keyboardHeight));
      this.keyboard.willHide.pipe(takeUntilDestroyed()).subscribe(() => this.keyBoardHeight.set(0));
    }
  }

  protected async onMapReady(map: YMap): Promise<void> {
    this.ymapsMap = map;
    map.events.add('actionend', () => {
      this.placing = this.readPlace(map.getCenter() as Pair);
    });
    const position = this.position();
    if (position) {
      this.showPosition(position);
    }
    this.cafes = await this.zones.draw(map);
    const start = whereToLook(this.cafes, this.position());
    if (start && start !== this.position() && !this.hasPointed()) {
      // Nobody delivers where he is, or nobody knows where that is.
      this.clear();
      map.setCenter(toPair(start), 10);
    }
  }

  /** The address under the pin gives way to the first letter. */
  protected async beginTyping({ target }: Event): Promise<void> {
    void this.changeAddress(this.address());
    (await (target as HTMLIonTextareaElement).getInputElement()).select();
  }

  protected async changeAddress(text: string): Promise<void> {
    if (text !== this.placedLine) {
      // Nothing may replace what he is typing.
      this.hasPicked = true;
      this.beginGeocoding();
      this.placing = Promise.resolve();
    }
    this.address.set(text);
    this.showList.set(true);
    const isNewest = this.beginSuggesting();
    try {
      const found = await (await this.library.load()).suggest(text);
      if (isNewest()) {
        this.suggestions.set(found);
      }
    } catch (error) {
      console.warn('[DeliveryAddressMapAddModal] no suggestions', error);
    }
  }

  protected onFocusOutHandler(): void {
    setTimeout(() => this.showList.set(false), HIDE_DELAY_MS);
  }

  /** For those who end their typing on the keyboard. */
  protected async pickFirst(event: Event): Promise<void> {
    event.preventDefault();
    const [first] = this.suggestions();
    if (first) {
      await this.onAddressItemClick(first);
      await this.keyboard.hide();
    }
  }

  protected onAddressItemClick({ value }: Suggestion): Promise<void> {
    this.showList.set(false);
    this.address.set(value || '');
    const placing = this.findPlace(value || '');
    this.placing = placing;
    return placing;
  }

  private async findPlace(text: string, answered = this.geocode(text)): Promise<void> {
    this.hasPicked = true;
    const answer = await answered;
    const found = answer?.geoObjects.get(0);
    const place = found && this.fill(found);
    if (place) {
      this.map()?.addSelfPoint(place);
      this.ymapsMap?.setCenter(place, CLOSE_ZOOM + 1);
    }
  }

  /** A street of that name in the city on the map comes before all others. */
  private async geocodeTyped(text: string): Promise<GeocodeAnswer | undefined> {
    const [latitude, longitude] = (this.ymapsMap?.getCenter() ?? toPair(this.center())) as Pair;
    const [height, width] = CITY_REACH;
    const answer = await this.geocode(text, {
      boundedBy: [
        [latitude - height, longitude - width],
        [latitude + height, longitude + width],
      ],
      strictBounds: true,
    });
    return answer && !answer.geoObjects.get(0) ? this.geocode(text) : answer;
  }

  protected readonly save = oneRun(async (): Promise<void> => {
    // The address on the screen is the one to save, not the house that was under the pin before.
    if (this.isUnanswered && this.ymapsMap && !this.typedLine()) {
      this.placing = this.readPlace(this.ymapsMap.getCenter() as Pair);
    }
    await this.placing;
    const typed = this.typedLine();
    let isMeant = true;
    if (typed) {
      await this.findPlace(typed, this.geocodeTyped(typed));
    }
    if (this.isUnanswered) {
      await this.alerts.error(NO_ANSWER);
      return;
    }
    if (typed) {
      if (this.address().trim() === typed && typed !== this.placedLine) {
        await this.alerts.error('Не удалось найти этот адрес. Проверьте его или покажите дом на карте.');
        return;
      }
      isMeant = isAsTyped(typed, this.placedLine, this.form.value().street ?? '');
    }
    const isStreetless = this.shopSettings.is_send_city_name_if_street_is_missing();
    if (this.form.isMissing('city', 'house') || (!isStreetless && this.form.isMissing('street'))) {
      await this.alerts.error(REQUIRED_PARTS);
      return;
    }
    // The map shows it behind the question.
    if (!isMeant && !(await this.alerts.confirm({ header: 'Это ваш адрес?', message: this.placedLine }))) {
      return;
    }
    try {
      await this.sendAddress();
    } catch (error) {
      await this.alerts.error(error);
      return;
    }
    await this.dismiss(true);
  });

  /** The address line, when it isn't the one that the map gave. */
  private typedLine(): string {
    const line = this.address().trim();
    return line === this.placedLine ? '' : line;
  }

  /** Towns of one name are told apart by what stands before them in the address line. */
  private async sendAddress(): Promise<void> {
    const address = this.form.value();
    const line = this.address();
    try {
      await this.addresses.save(address);
    } catch (error) {
      const reason = (error as ApiFailure | null)?.error_description?.toLowerCase();
      if (reason !== NOT_PLACED || !line || !address.city) {
        throw error;
      }
      const region = line.split(address.city)[0];
      await this.addresses.save({ ...address, city: `${region} ${address.city}` });
    }
  }

  private showPosition(position: GeoPoint): void {
    const map = this.map();
    if (!map?.ymapsMap || this.hasPicked || this.isFar(position)) {
      return;
    }
    map.addSelfPoint(toPair(position));
    if (!map.isMovedByHand) {
      map.setCenter(toPair(position), CLOSE_ZOOM);
    }
  }

  /** Whether all cafés are far from there; the map then shows them instead. */
  private isFar(position: GeoPoint): boolean {
    return whereToLook(this.cafes, position) !== position;
  }

  private hasPointed(): boolean {
    return this.hasPicked || !!this.map()?.isMovedByHand;
  }

  /** The house under the pin. */
  private async readPlace(place: Pair): Promise<void> {
    const center = toPair(DEFAULT_CENTER);
    const isDefault = center.some((part, axis) => part.toFixed(6) === place[axis]?.toFixed(6));
    // Where the map stands by itself, nobody has pointed yet.
    const position = this.position();
    const isByItself = !this.hasPointed() && (!position || this.isFar(position));
    const answer = isDefault || isByItself ? undefined : await this.geocode(place);
    if (answer) {
      this.fill(answer.geoObjects.get(0));
    }
  }

  /** Nothing when a newer question has been asked, or when there is no answer. */
  private async geocode(
    what: Pair | string,
    where: Partial<GeocodeOptions> = {},
  ): Promise<GeocodeAnswer | undefined> {
    const isNewest = this.beginGeocoding();
    this.isUnanswered = false;
    const asking = this.library.load().then((ymaps) => ymaps.geocode(what, { ...HOUSE, ...where }));
    try {
      const answer = await firstValueFrom(from(asking).pipe(timeout(PATIENCE_MS)));
      return isNewest() ? answer : undefined;
    } catch (error) {
      console.warn('[DeliveryAddressMapAddModal] no address', error);
      this.isUnanswered ||= isNewest();
      return undefined;
    }
  }

  private clear(): void {
    // An answer that is still on its way belongs to the old place.
    this.beginGeocoding();
    this.fill(undefined);
  }

  private fill(found: FoundPlace | null | undefined): Pair | undefined {
    this.placedLine = found?.getAddressLine() ?? '';
    this.address.set(this.placedLine);
    this.form.set({
      city: found?.getLocalities().join(', ') ?? '',
      street: found?.getThoroughfare() ?? '',
      ...readPremiseNumber(found?.getPremiseNumber()),
    });
    return found?.geometry.getCoordinates() as Pair | undefined;
  }
}
