import { ChangeDetectionStrategy, Component, computed, input, model, signal } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { timeOutline } from 'ionicons/icons';
import { SpokenLabelsDirective } from '../../core/ui/spoken-labels.directive';
import { timeText } from './booking-times';

/** Shows a time of day and lets the guest turn wheels to another one, in a small window. */
@Component({
  selector: 'app-time-field',
  imports: [IonDatetime, IonIcon, IonModal, SpokenLabelsDirective],
  template: `
    <button type="button" class="date" [attr.aria-label]="'Время: ' + value()" (click)="isOpen.set(true)">
      <span>{{ value() }}</span>
      <ion-icon aria-hidden="true" [icon]="icon" />
    </button>
    <ion-modal aria-label="Время" class="wheels" [isOpen]="isOpen()" (didDismiss)="isOpen.set(false)">
      <ng-template>
        <ion-datetime
          size="cover"
          presentation="time"
          locale="ru-RU"
          hourCycle="h23"
          cancelText="Отмена"
          doneText="Выбрать"
          [showDefaultButtons]="true"
          [hourValues]="hours().length ? hours() : undefined"
          [minuteValues]="minutes().length ? minutes() : undefined"
          [value]="start()"
          (ionChange)="take($event.detail.value)"
        />
      </ng-template>
    </ion-modal>
  `,
  styleUrl: '../../core/buyer/date-field.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeFieldComponent {
  /** HH:MM */
  readonly value = model.required<string>();
  /** What the wheels offer; everything when empty. */
  readonly hours = input<number[]>([]);
  readonly minutes = input<number[]>([]);

  /** The wheels can't stand between two of their minutes. */
  protected readonly start = computed(() => {
    const [hour, minute] = this.value().split(':').map(Number);
    return timeText(
      hour!,
      this.minutes()
        .filter((offered) => offered <= minute!)
        .at(-1) ?? minute,
    );
  });
  protected readonly isOpen = signal(false);
  protected readonly icon = timeOutline;

  /** The wheels may add a date, seconds and a zone that means nothing. */
  protected take(value: unknown): void {
    const time = typeof value === 'string' && /\d\d:\d\d/.exec(value)?.[0];
    if (time) {
      this.value.set(time);
    }
  }
}
