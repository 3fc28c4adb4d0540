/*
 * Takes the typed sum, cuts it to the longest allowed text and passes it on through a two-way
 * model. A value of 0 or "" is shown as an empty field with its placeholder.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { cutNumber } from '../texts';

const LONGEST = 10;

/** Asks a buyer who pays in cash for the sum to give change from. */
@Component({
  selector: 'app-change-field',
  imports: [IonInput],
  template: `
    <span>Требуется сдача с</span>
    <ion-input
      #input
      type="number"
      inputmode="numeric"
      placeholder="Укажите сумму"
      aria-label="Требуется сдача с"
      [value]="value() || null"
      (ionInput)="take($event.detail.value ?? '', input)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 152px;
      align-items: center;
      gap: var(--s-3);
    }

    ion-input {
      --padding-start: var(--s-3);
      --padding-end: var(--s-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeFieldComponent {
  /** "" while the field is empty. */
  readonly value = model.required<number | string>();

  protected take(text: string, input: IonInput): void {
    const cut = text.slice(0, LONGEST);
    if (cut !== text) {
      // The field is corrected directly: when an eleventh character leaves the model at the value
      // it already had, the binding has nothing to update and the extra character would stay
      // visible.
      input.value = cut;
    }
    this.value.set(cutNumber(cut, LONGEST));
  }
}
