/*
 * Gathers a delivery address in a sheet and saves it. City and street come from plain fields or,
 * when iiko is set, from app-iiko-address, whose events write into the same form that the other
 * fields edit. Saving waits a moment, checks the required parts, evens out the capitals and hands
 * the form to NewAddressService. A missing part or a failed save shows an alert and leaves the
 * sheet open with its text.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, signal } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { OrgService } from '../../core/org/org.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import {
  AddressFieldsComponent,
  DOOR_FIELDS,
  HOUSE_FIELDS,
  INTERCOM_FIELD,
} from './address-fields.component';
import { AddressForm, REQUIRED_PARTS } from './address-form';
import { IikoAddressComponent } from './iiko-address.component';

/** Long enough for a second thought, and for a thumb that taps twice. */
const SAVE_DELAY_MS = 1000;
const FOCUS_DELAY_MS = 500;

/** The sheet in which a buyer types a new delivery address. */
@Component({
  selector: 'app-shop-delivery-address-add-modal',
  imports: [AddressFieldsComponent, FooterButtonComponent, IikoAddressComponent, ScrollModalDirective],
  template: `
    <header class="sheet-title">
      <span class="sign"><i class="app-icon-placeholder" aria-hidden="true"></i></span>
      <h2>Добавить адрес</h2>
    </header>
    <div class="sheet-body" scrollModal>
      @if (iiko) {
        @defer {
          <app-iiko-address (cityChosen)="chooseCity($event)" (streetChosen)="chooseStreet($event)" />
        }
      }
      @if (!isIvenra) {
        @if (!iiko) {
          <app-address-fields [form]="form" [fields]="[{ part: 'city', label: 'Город' }]" />
          <app-address-fields [form]="form" [fields]="[{ part: 'street', label: 'Улица' }]" />
        }
        @if (!iiko || isStreetChosen()) {
          <app-address-fields [form]="form" [fields]="houseFields" />
          <app-address-fields [form]="form" [fields]="doorFields" />
          <app-address-fields [form]="form" [fields]="intercomField" />
        }
      }
    </div>
    <app-footer-button [busy]="save.running()" (action)="save()">Сохранить</app-footer-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressAddModal extends SheetBase<boolean> {
  private readonly alerts = inject(AlertService);
  private readonly addresses = inject(NewAddressService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** Whether city and street come from the lists of the till's system. */
  protected readonly iiko = inject(ShopSettingsStore).is_iiko_integration();
  /** Delivers to auditoriums: there are no houses to tell. */
  protected readonly isIvenra = inject(OrgService).isIvenra;
  protected readonly form = new AddressForm();
  protected readonly isStreetChosen = signal(false);

  protected readonly houseFields = HOUSE_FIELDS;
  protected readonly doorFields = DOOR_FIELDS;
  protected readonly intercomField = INTERCOM_FIELD;

  constructor() {
    super();
    if (this.isIvenra) {
      // No house field is rendered in this case, and save refuses an address without a house, so
      // the form gets one here.
      this.form.set({ house: '1' });
    }
  }

  protected chooseCity(city: string): void {
    // The earlier street belongs to another city. Emptying it makes save refuse until a new one is
    // chosen, and with iiko the house fields disappear until then.
    this.form.set({ city, street: '' });
    this.isStreetChosen.set(false);
  }

  protected chooseStreet(street: string): void {
    this.form.set({ street });
    this.isStreetChosen.set(true);
    // With iiko the house field is rendered only after isStreetChosen turns true, so it can't take
    // the focus yet. Where the sheet shows no house field, the query finds nothing and the call is
    // skipped.
    setTimeout(
      () => void this.host.nativeElement.querySelector<HTMLIonInputElement>('[data-part=house]')?.setFocus(),
      FOCUS_DELAY_MS,
    );
  }

  protected readonly save = oneRun(async (): Promise<void> => {
    await new Promise((resolve) => setTimeout(resolve, SAVE_DELAY_MS));
    // The sheet may have been closed during the delay; then nothing is saved and no alert appears.
    if (this.destroyRef.destroyed) {
      return;
    }
    if (this.form.isMissing('city', 'street')) {
      await this.alerts.error(REQUIRED_PARTS);
      return;
    }
    const { city, street } = this.form.value();
    // Done before the house is checked, so the fields show the corrected capitals even when that
    // check ends the run.
    this.form.set({ city: capitalized(city), street: capitalized(street) });
    if (this.form.isMissing('house')) {
      await this.alerts.error(REQUIRED_PARTS);
      return;
    }
    try {
      await this.addresses.save(this.form.value());
    } catch (error) {
      await this.alerts.error(error);
      return;
    }
    // Reached only after a successful save, so true means that the address was stored.
    await this.dismiss(true);
  });
}

/** мОСКВА becomes Москва. */
function capitalized(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
}
