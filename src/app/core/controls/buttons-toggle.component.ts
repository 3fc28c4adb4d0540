import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  model,
  type OnInit,
  output,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

export interface ToggleOption<T> {
  value: T;
  /** A drawing from `ionicons/icons`. */
  icon?: string;
  label?: string;
  /** What the button does, read aloud where it shows only an icon. */
  name?: string;
}

/** A row of square buttons of which one is selected. */
@Component({
  selector: 'app-buttons-toggle',
  imports: [IonIcon],
  templateUrl: './buttons-toggle.component.html',
  styleUrl: './buttons-toggle.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonsToggleComponent<T> implements OnInit {
  readonly options = input<readonly ToggleOption<T>[]>([]);
  readonly value = model<T>();
  /** Whether one option is always selected. */
  readonly required = input(true, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  // Screens listen to this name; browsers' own `change` doesn't come from buttons.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<T | undefined>();

  ngOnInit(): void {
    const options = this.options();
    const isKnown = options.some((option) => option.value === this.value());
    this.select(isKnown ? this.value() : this.required() ? options[0]?.value : undefined);
  }

  protected toggle(value: T): void {
    this.select(value !== this.value() || this.required() ? value : undefined);
  }

  private select(value: T | undefined): void {
    this.value.set(value);
    this.change.emit(value);
  }
}
