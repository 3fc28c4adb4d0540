import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ArrowKeysDirective } from './arrow-keys.directive';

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
        [attr.tabindex]="choice === entry() ? 0 : -1"
        [attr.data-action]="choice.action"
        (click)="chosen.emit(choice.value)"
      >
        {{ choice.name }}
      </button>
    }
  `,
  styleUrl: './choice-bar.component.scss',
  hostDirectives: [ArrowKeysDirective],
  host: { role: 'radiogroup', '[class.two-to-a-row]': 'choices().length > 3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceBarComponent<T> {
  readonly choices = input.required<readonly Choice<T>[]>();
  readonly value = input<T>();
  readonly chosen = output<T>();

  /** Where the Tab key enters the group. */
  protected readonly entry = computed(
    () => this.choices().find(({ value }) => value === this.value()) ?? this.choices()[0],
  );
}
