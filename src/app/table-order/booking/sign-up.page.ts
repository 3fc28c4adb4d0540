/*
 * Lets a guest fill in and send a sign-up from data that was loaded before the page opened. On
 * init the data goes into the page's own BookingForm, which sends nothing without it, and a
 * starting time is set. After a successful submit the page puts that time back itself, because the
 * form resets its other fields but not the time.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { DateFieldComponent } from '../../core/buyer/date-field.component';
import { toIsoDay } from '../../core/dates';
import { oneRun } from '../../core/one-run';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { BookingForm } from './booking-form';
import { hourOf, offeredHours, offeredMinutes, timeText, yearsLater } from './booking-times';
import type { SignUpModel } from './sign-up.loader';
import { TimeFieldComponent } from './time-field.component';

const QUESTION = { header: 'Записаться', message: 'Подтверждаете?' };
const THANKS = {
  header: 'Заявка успешно принята!',
  message: 'В ближайшее время с Вами свяжется наш менеджер',
};

/** Signs a guest up for a service of a café. */
@Component({
  selector: 'app-invite-friend',
  imports: [
    BottomMenuComponent,
    DateFieldComponent,
    IonButton,
    IonContent,
    IonSpinner,
    IonTextarea,
    PageHeaderComponent,
    TimeFieldComponent,
    VarTextPipe,
  ],
  providers: [BookingForm],
  templateUrl: './sign-up.page.html',
  styleUrl: './sign-up.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignUpPage implements OnInit {
  protected readonly form = inject(BookingForm);

  /** The model that the route's resolver filled. */
  readonly data = input.required<SignUpModel>();

  protected readonly maxDate = toIsoDay(yearsLater(new Date(), 1));
  /**
   * The closing hour is included here: from 09:30 till 12:30 the choice is 9, 10, 11 and 12.
   */
  protected readonly hoursOptions = computed(() => offeredHours(this.data().data(), true));
  protected readonly minutesOptions = computed(() => offeredMinutes(this.data().data()));
  /**
   * No initial value is given, so this is undefined until the stream emits.
   */
  protected readonly hasBottomMenu = toSignal(inject(NavigationStateService).showBottomMenu$);

  /**
   * Kept from the opening of the page, so a second sign-up starts from the same time as the first.
   */
  private startTime = '';

  /**
   * A required input has no value yet while the fields are initialized, so reading it has to wait
   * until here.
   */
  ngOnInit(): void {
    const data = this.data().data();
    this.form.data.set(data);
    this.startTime = nearTime(data.time_from, data.time_till);
    this.form.time.set(this.startTime);
  }

  protected readonly submit = oneRun(async (): Promise<void> => {
    // False stands for a missing field, a declined question and a failed request alike, and the
    // time that the guest chose is then left alone.
    if (await this.form.send(QUESTION, THANKS)) {
      this.form.time.set(this.startTime);
    }
  });
}

/** The next full hour, or the nearest end of the bookable hours. */
export function nearTime(from?: string, till?: string, now = new Date()): string {
  // The remainder turns the hour after 23 into 0.
  const hour = (now.getHours() + 1) % 24;
  if (!from || !till) {
    return timeText(hour);
  }
  // Between 10:00 and 22:00, 22:10 gives 23, which is brought back to 22, and 08:20 gives 9, which
  // is raised to 10. The minutes of the bounds are dropped.
  return timeText(hour > hourOf(till) ? hourOf(till) : Math.max(hour, hourOf(from)));
}
