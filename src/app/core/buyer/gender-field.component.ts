/*
 * Draws a button for each given option and writes the tapped option's value into a two-way model,
 * which in turn marks the active button. Options are tracked by value, so no two may share one.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { Gender } from '../../backend/types/buyer';

export interface GenderOption {
  value: Gender;
  label: string;
  id?: string;
  /** Names the button for the analytics. */
  action?: string;
}

/** Two buttons side by side; a choice can be changed but not taken back. */
@Component({
  selector: 'app-gender-field',
  template: `
    @for (option of options(); track option.value) {
      <button
        type="button"
        class="gender"
        [id]="option.id"
        [class.active]="option.value === value()"
        [attr.aria-pressed]="option.value === value()"
        [attr.data-location]="location()"
        [attr.data-action]="option.action"
        (click)="value.set(option.value)"
      >
        {{ option.label }}
      </button>
    }
  `,
  styleUrl: './gender-field.component.scss',
  host: { role: 'group', 'aria-label': 'Пол' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenderFieldComponent {
  /**
   * Null until the first tap, with no button marked; the buttons themselves never set it back to
   * null.
   */
  readonly value = model<Gender | null>(null);
  readonly options = input.required<readonly GenderOption[]>();
  /**
   * Goes to every button as data-location; left unset, the attribute is absent.
   */
  readonly location = input<string>();
}
