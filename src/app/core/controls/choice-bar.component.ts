import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

export interface Choice<T> {
  value: T;
  name: string;
  /** Marks the button for tools that watch the screen from outside. */
  action?: string;
}

/** A few choices side by side, one of them taken; more than three go two to a row. */
@Component({
  selector: 'app-choice-bar',
  template: `
    @for (choice of choices(); track choice.value) {
      <button
        type="button"
        role="radio"
        [attr.aria-checked]="choice.value === value()"
        [attr.data-action]="choice.action"
        (click)="chosen.emit(choice.value)"
      >
        {{ choice.name }}
      </button>
    }
  `,
  styleUrl: './choice-bar.component.scss',
  host: { role: 'radiogroup', '[class.two-to-a-row]': 'choices().length > 3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceBarComponent<T> {
  readonly choices = input.required<readonly Choice<T>[]>();
  readonly value = input<T>();
  readonly chosen = output<T>();
}
