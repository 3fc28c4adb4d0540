import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  type OnChanges,
  output,
  signal,
  type SimpleChanges,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { addOutline, removeOutline } from 'ionicons/icons';

/**
 * How many of something: minus, the number, plus; a single button while there is none.
 * The limits hold for the given value; taps are limited by whoever disables the buttons.
 */
@Component({
  selector: 'app-quantity-incrementer',
  imports: [IonIcon, IonSpinner],
  templateUrl: './quantity-incrementer.component.html',
  styleUrl: './quantity-incrementer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuantityIncrementerComponent implements OnChanges {
  readonly value = input<number>();
  readonly min = input<number>();
  readonly max = input<number>();
  readonly step = input(1);
  /** Unit shown after the number. */
  readonly suffix = input('');
  /** How much of that unit each one is: what is counted by the hundred grams may be shown in kilograms. */
  readonly unitSize = input(1);
  readonly incrementDisabled = input(false, { transform: booleanAttribute });
  readonly decrementDisabled = input(false, { transform: booleanAttribute });

  /** Whether the number is being worked out; afterwards the given value counts again. */
  readonly busy = input(false, { transform: booleanAttribute });

  // Screens listen to this name; browsers' own `change` doesn't come from buttons.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<number>();
  readonly increment = output<number>();
  readonly decrement = output<number>();

  protected readonly checkedValue = signal(0);
  protected readonly amount = computed(() => Number((this.checkedValue() * this.unitSize()).toFixed(3)));
  protected readonly icons = { add: addOutline, remove: removeOutline };

  ngOnChanges({ value, min, max, busy }: SimpleChanges): void {
    if (!value && !min && !max && !busy) {
      return;
    }
    const wanted = value || busy ? (this.value() ?? 0) : this.checkedValue();
    this.checkedValue.set(Math.min(Math.max(wanted, this.min() ?? 0), this.max() ?? 99));
    if (value?.firstChange || min || max) {
      this.change.emit(this.checkedValue());
    }
  }

  protected add(): void {
    this.moveBy(this.step());
    this.increment.emit(this.checkedValue());
    this.change.emit(this.checkedValue());
  }

  protected remove(): void {
    this.moveBy(-this.step());
    this.decrement.emit(this.checkedValue());
    this.change.emit(this.checkedValue());
  }

  /** Two decimals are enough for weights, and keep 0.2 + 0.1 at 0.3. */
  private moveBy(step: number): void {
    this.checkedValue.update((value) => Math.round((value + step) * 100) / 100);
  }
}
