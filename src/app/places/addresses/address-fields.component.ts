/*
 * Shows a row of text inputs for the address parts it is given. It keeps no text itself: each
 * input shows its part from the form's signal and writes every keystroke back through write, so
 * several rows can share one form and stay in step with changes made elsewhere. The constants
 * below are ready-made rows.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import type { NewAddress } from '../../ordering/addresses/new-address.service';
import type { AddressForm } from './address-form';

/** Fields of an address side by side, each bound to its part. */
@Component({
  selector: 'app-address-fields',
  imports: [IonInput],
  template: `
    @for (field of fields(); track field.part) {
      <ion-input
        labelPlacement="floating"
        autocomplete="off"
        [attr.data-part]="field.part"
        [label]="field.label"
        [value]="form().value()[field.part]"
        (ionInput)="form().write(field.part, $event.detail.value)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--s-2);
    }

    ion-input {
      flex: 1;
      min-width: 0;
    }

    @media (width < 360px) {
      ion-input:not(:only-child) {
        --padding-start: 10px;
        --padding-end: 6px;
        font-size: 14px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressFieldsComponent {
  readonly form = input.required<AddressForm>();
  readonly fields = input.required<readonly { part: keyof NewAddress; label: string }[]>();
}

/**
 * Array order is the order on screen. Without as const, part would widen to string and no longer
 * fit keyof NewAddress.
 */
export const HOUSE_FIELDS = [
  { part: 'house', label: 'Дом' },
  { part: 'bld', label: 'Корпус' },
  { part: 'str', label: 'Строение' },
] as const;

export const DOOR_FIELDS = [
  { part: 'apartment', label: 'Квартира' },
  { part: 'porch', label: 'Подъезд' },
  { part: 'level', label: 'Этаж' },
] as const;

export const INTERCOM_FIELD = [{ part: 'door_phone', label: 'Код домофона' }] as const;
