import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { calendarOutline } from 'ionicons/icons';
import { DatexPipe } from '../pipes/datex.pipe';
import { SpokenLabelsDirective } from '../ui/spoken-labels.directive';

/** Shows a date and lets the buyer turn wheels to another one, in a small window. */
@Component({
  selector: 'app-date-field',
  imports: [DatexPipe, IonDatetime, IonIcon, IonModal, SpokenLabelsDirective],
  templateUrl: './date-field.component.html',
  styleUrl: './date-field.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateFieldComponent {
  /** YYYY-MM-DD */
  readonly value = model.required<string>();
  /** What the date means, read aloud before it. */
  readonly label = input.required<string>();
  readonly pickerId = input.required<string>();
  readonly min = input<string>();
  readonly max = input<string>();
  /** Whether the value is the buyer's choice; before that the wheels only start there. */
  readonly isChosen = input(true, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly isInvalid = input(false, { transform: booleanAttribute });

  readonly canceled = output<void>();
  /** Either button of the picker; after `canceled`. Turned wheels alone choose nothing. */
  readonly tapped = output<{ value?: unknown }>();

  protected readonly isOpen = signal(false);
  protected readonly start = computed(() => this.value() || this.max());
  protected readonly icon = calendarOutline;

  /** The wheels add a time of day. */
  protected take(date: unknown): void {
    if (typeof date === 'string') {
      this.value.set(date.slice(0, 10));
    }
  }
}
