import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { calendarOutline } from 'ionicons/icons';
import { sameId } from '../../backend/types/id';
import type { IntervalPeriod } from '../../backend/types/shop-settings';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { ChoiceBarComponent, type Choice } from '../../core/controls/choice-bar.component';
import { clockTime, toDate, toIsoDay } from '../../core/dates';
import { OrgService } from '../../core/org/org.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { SpokenLabelsDirective } from '../../core/ui/spoken-labels.directive';
import type { OrderTimeChoice } from '../../ordering/order-time/order-time';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

/** Lets the buyer say when he wants his order; whoever shows it checks the choice and hands the outcome back. */
@Component({
  selector: 'app-order-time',
  imports: [
    ArrowKeysDirective,
    ChoiceBarComponent,
    DatexPipe,
    IonDatetime,
    IonIcon,
    IonModal,
    SpokenLabelsDirective,
  ],
  templateUrl: './order-time.component.html',
  styleUrls: ['../../core/buyer/date-field.component.scss', './order-time.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimeComponent {
  readonly date = input.required<Date>();
  readonly minDate = input<Date | null>();
  readonly maxDate = input<Date | null>();
  readonly isNearestTime = input(true);
  /** Values of the wheel, such as "00,15,30,45". */
  readonly hours = input('');
  readonly minutes = input('');
  /** "time", or "interval" where a day and one of its periods are chosen. */
  readonly deliveryType = input('time');
  readonly intervalPeriods = input<readonly IntervalPeriod[]>([]);
  readonly intervalPeriod = input<Partial<IntervalPeriod>>({});

  // Screens listen to this name; browsers' own `change` doesn't come from buttons.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<OrderTimeChoice & { date: Date }>();

  /** One brand takes orders for a day, never for a time of day. */
  private readonly isDayOnly = !!inject(OrgService).edition.hasTypeByShowcase;
  protected readonly isPickerOpen = signal(false);
  protected readonly icon = calendarOutline;
  protected readonly clockTime = clockTime;
  protected readonly sameId = sameId;

  protected readonly isInterval = computed(() => this.deliveryType() !== 'time');
  protected readonly hasPeriods = computed(() => this.isInterval() && !this.isDayOnly);
  protected readonly hasPicker = computed(
    () => !this.isDayOnly || this.isInterval() || !this.isNearestTime(),
  );
  protected readonly presentation = computed(() =>
    this.isInterval() || this.isDayOnly ? 'date' : 'date-time',
  );
  protected readonly modes = computed<Choice<boolean>[]>(() =>
    this.isInterval()
      ? [{ value: false, name: 'В период' }]
      : [
          { value: true, name: 'В ближайшее время' },
          { value: false, name: 'Ко времени' },
        ],
  );
  protected readonly isDateEnabled = (day: string) =>
    !this.isDayOnly ||
    !this.isInterval() ||
    ShopSettingsStore.interval_settings.interval_days.includes(toDate(day).getDay());

  /** The clock goes on while the wheels are turned; they stay as they were opened. */
  protected readonly wheels = computed(() => {
    this.isPickerOpen();
    return untracked(() => ({
      min: this.wheelTime(this.minDate()),
      max: this.wheelTime(this.maxDate()),
      value: this.wheelTime(this.date()),
    }));
  });

  /** As the wheel takes it: local time without a zone. */
  private wheelTime(date: Date | null | undefined): string | undefined {
    return date ? `${toIsoDay(date)}T${clockTime(date)}:00` : undefined;
  }

  /** An exact time has still to be chosen: the one shown may be the nearest. */
  protected changeNearestDeliveryTime(isNearestTime: boolean): void {
    if (isNearestTime) {
      this.choose({ isNearestTime });
    } else {
      this.isPickerOpen.set(true);
    }
  }

  protected changeDate(value: unknown): void {
    if (typeof value === 'string') {
      this.choose({ date: toDate(value) });
    }
  }

  protected changePeriod(intervalPeriod: IntervalPeriod): void {
    this.choose({ intervalPeriod });
  }

  private choose(choice: Partial<OrderTimeChoice & { date: Date }>): void {
    this.change.emit({
      date: this.date(),
      isNearestTime: false,
      intervalPeriod: this.intervalPeriod(),
      ...choice,
    });
  }
}
