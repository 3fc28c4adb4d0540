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
import type { ApiFailure } from '../../backend/types/api-response';
import type { GeoPoint, SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { escapeMarkup } from '../../core/markup/escape-markup';
import { oneRun } from '../../core/one-run';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { type NewAddress, NewAddressService } from '../../ordering/addresses/new-address.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { KeyboardDevice } from '../../platform/keyboard-device';
import type { Pair, Suggestion, YMap } from '../../platform/maps/ymaps';
import { PlatformService } from '../../platform/platform.service';
import { DEFAULT_CENTER, placeKey, toPair, YandexMapComponent } from '../map/yandex-map.component';
import { whereToLook } from '../map/where-to-look';
import { YandexMapsService } from '../map/yandex-maps.service';
import { AddressFieldsComponent, DOOR_FIELDS, INTERCOM_FIELD } from './address-fields.component';
import { AddressFinder } from './address-finder';
import { REQUIRED_PARTS } from './address-form';
import { DeliveryZonesMapService } from './delivery-zones-map.service';
import { isAsTyped } from './is-as-typed';

/** A map made while its sheet rises would make it stutter. */
const MAP_DELAY_MS = 400;
/** A tapped suggestion takes the focus first, and only then the tap. */
const HIDE_DELAY_MS = 500;
const CLOSE_ZOOM = 15;
const GLANCE_MS = 50;
const LONGEST_GLIDE_MS = 2000;
const NO_ANSWER = 'Карта не отвечает. Проверьте подключение к интернету и попробуйте ещё раз.';
const NOT_PLACED = 'не удалось определить координаты по указанному адресу';

/** The sheet in which a buyer points at the house where his orders are to be brought. */
@Component({
  selector: 'app-shop-delivery-address-map-add-modal',
  imports: [AddressFieldsComponent, FooterButtonComponent, IonTextarea, YandexMapComponent],
  providers: [AddressFinder],
  templateUrl: './delivery-address-map-add.modal.html',
  styleUrl: './delivery-address-map-add.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressMapAddModal extends SheetBase<boolean> {
  private readonly alerts = inject(AlertService);
  private readonly addresses = inject(NewAddressService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly zones = inject(DeliveryZonesMapService);
  private readonly platform = inject(PlatformService);
  private readonly keyboard = inject(KeyboardDevice);
  protected readonly finder = inject(AddressFinder);
  protected readonly yandexMaps = inject(YandexMapsService);

  private readonly position = toSignal(inject(GeolocationService).position, { initialValue: null });
  private readonly map = viewChild(YandexMapComponent);
  private ymapsMap?: YMap;

  protected readonly showList = signal(false);
  protected readonly showMap = signal(false);
  /** Older iPhones lay the keyboard over the page. */
  protected readonly keyBoardHeight = signal(0);
  /** Once an address has been picked or typed, the map no longer follows the buyer. */
  private hasPicked = false;
  /** Where the map last came to rest; nothing while it moves to an address by itself. */
  private restingPlace?: Pair;
  /** Those that deliver, once the map has drawn where. */
  private cafes: readonly SalePoint[] = [];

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
      this.restingPlace = map.getCenter() as Pair;
      this.readPlace(this.restingPlace);
    });
    const position = this.position();
    if (position) {
      this.showPosition(position);
    }
    this.cafes = await this.zones.draw(map);
    const start = whereToLook(this.cafes, this.position());
    if (start && start !== this.position() && !this.hasPointed()) {
      // Nobody delivers where he is, or nobody knows where that is.
      this.finder.clear();
      map.setCenter(toPair(start), 10);
    }
  }

  /** The address under the pin gives way to the first letter. */
  protected async beginTyping({ target }: Event): Promise<void> {
    this.changeAddress(this.finder.line());
    (await (target as HTMLIonTextareaElement).getInputElement()).select();
  }

  protected changeAddress(text: string): void {
    if (text !== this.finder.foundLine) {
      this.hasPicked = true;
    }
    this.showList.set(true);
    void this.finder.type(text);
  }

  protected onFocusOutHandler(): void {
    setTimeout(() => this.showList.set(false), HIDE_DELAY_MS);
  }

  /** For those who end their typing on the keyboard. */
  protected async pickFirst(event: Event): Promise<void> {
    event.preventDefault();
    const [first] = this.finder.suggestions();
    if (first) {
      await this.onAddressItemClick(first);
      await this.keyboard.hide();
    }
  }

  protected onAddressItemClick({ value }: Suggestion): Promise<void> {
    this.showList.set(false);
    return this.goTo(this.finder.find(value || ''));
  }

  private async goTo(finding: Promise<Pair | undefined>): Promise<void> {
    this.hasPicked = true;
    const place = await finding;
    if (place) {
      this.restingPlace = undefined;
      this.map()?.addSelfPoint(place);
      this.ymapsMap?.setCenter(place, CLOSE_ZOOM + 1);
    }
  }

  protected readonly save = oneRun(async (): Promise<void> => {
    const { finder } = this;
    // The address on the screen is the one to save, not the house that was under the pin before.
    if (this.ymapsMap && !finder.typedLine()) {
      await this.glideOut(this.ymapsMap);
    }
    await finder.settled();
    const typed = finder.typedLine();
    if (typed) {
      await this.goTo(finder.findTyped((this.ymapsMap?.getCenter() ?? toPair(this.center())) as Pair));
    }
    if (finder.isUnanswered) {
      await this.alerts.error(NO_ANSWER);
      return;
    }
    if (typed && finder.typedLine() === typed) {
      await this.alerts.error('Не удалось найти этот адрес. Проверьте его или покажите дом на карте.');
      return;
    }
    const isStreetless = this.shopSettings.is_send_city_name_if_street_is_missing();
    if (finder.form.isMissing('city', 'house') || (!isStreetless && finder.form.isMissing('street'))) {
      await this.alerts.error(REQUIRED_PARTS);
      return;
    }
    // The map that moves there asks for the house under its pin once more, and may get a neighbour's.
    const [address, line] = [finder.form.value(), finder.line()];
    const isMeant = !typed || isAsTyped(typed, line, address.street);
    // The map shows it behind the question.
    if (!isMeant && !(await this.alerts.confirm({ header: 'Это ваш адрес?', message: escapeMarkup(line) }))) {
      return;
    }
    try {
      await this.sendAddress(address, line);
    } catch (error) {
      await this.alerts.error(error);
      return;
    }
    await this.dismiss(true);
  });

  /** A map that was flicked goes on moving, and tells its new place only at the end. */
  private async glideOut(map: YMap): Promise<void> {
    const isMoving = () => !!this.restingPlace && placeKey(map.getCenter()) !== placeKey(this.restingPlace);
    for (let waited = 0; isMoving() && waited < LONGEST_GLIDE_MS; waited += GLANCE_MS) {
      await new Promise((resolve) => setTimeout(resolve, GLANCE_MS));
    }
    if (this.finder.isUnanswered || isMoving()) {
      this.readPlace(map.getCenter() as Pair);
    }
  }

  /** Towns of one name are told apart by what stands before them in the address line. */
  private async sendAddress(address: NewAddress, line: string): Promise<void> {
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
  private readPlace(place: Pair): void {
    const center = toPair(DEFAULT_CENTER);
    const isDefault = center.some((part, axis) => part.toFixed(6) === place[axis]?.toFixed(6));
    // Where the map stands by itself, nobody has pointed yet.
    const position = this.position();
    const isByItself = !this.hasPointed() && (!position || this.isFar(position));
    if (!isDefault && !isByItself) {
      this.finder.findAt(place);
    }
  }
}
