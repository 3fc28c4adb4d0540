/*
 * Books a table from a sheet that loads its booking data itself after it has opened. The load puts
 * the data into the sheet's own BookingForm and then picks a time that can be booked; submit sends
 * the form, and after a success the time is picked anew. If the data never came, submit loads it
 * instead of sending.
 */
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { chevronForward } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { DateFieldComponent } from '../../core/buyer/date-field.component';
import { clockTime } from '../../core/dates';
import { oneRun } from '../../core/one-run';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { BookingForm } from './booking-form';
import { hourOf, offeredHours, offeredMinutes, timeText } from './booking-times';
import { TimeFieldComponent } from './time-field.component';

/**
 * In milliseconds, to be added to Date.now().
 */
const HOUR = 3_600_000;

/** Asks a café for a table. */
@Component({
  selector: 'app-signup-modal',
  imports: [
    DateFieldComponent,
    FooterButtonComponent,
    IonContent,
    IonIcon,
    IonInput,
    IonTextarea,
    ModalSwipeToCloseDirective,
    TimeFieldComponent,
  ],
  providers: [BookingForm],
  templateUrl: './signup.modal.html',
  styleUrl: './signup.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignupModal extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly variables = inject(VariablesStateService);
  protected readonly form = inject(BookingForm);

  /**
   * Taken once when the sheet is created, so each later check starts from this time and not from
   * the current one.
   */
  private readonly startTime = clockTime(Date.now() + HOUR);

  /**
   * The last day of next year, so the range reaches between one and two years ahead.
   */
  protected readonly maxDate = `${new Date().getFullYear() + 1}-12-31`;
  /**
   * Before the data has come the empty object yields no hours. The closing hour is left out: from
   * 10:00 till 22:00 the last choice is 21.
   */
  protected readonly hoursOptions = computed(() => offeredHours(this.form.data() ?? {}, false));
  protected readonly minutesOptions = computed(() => offeredMinutes(this.form.data() ?? {}));
  /** Whether the time shown is one that can be booked. */
  protected readonly isCheckedCurrentTime = signal(false);
  protected readonly reservationText = this.variables.getVariable('reservation.button.text');
  protected readonly icon = chevronForward;

  ngOnInit(): void {
    // A failure is only logged here. The form stays without data, which makes the next submit try
    // the load again.
    this.load().catch((error: unknown) => {
      console.error('[SignupModal] nothing known of bookings', error);
    });
  }

  private readonly load = oneRun(async (): Promise<void> => {
    // The data has to be set before the check, which reads the hours and minutes computed from it.
    // If the request fails, the check doesn't run and isCheckedCurrentTime stays false.
    this.form.data.set((await this.api.signupPage()).data);
    this.checkCurrentTime();
  });

  protected readonly submit = oneRun(async (): Promise<void> => {
    if (!this.form.data()) {
      // The connection may be back.
      await this.load().catch((error: unknown) => this.alerts.error(error));
      // Nothing is sent even when the load succeeded, as it has just set the time; the guest has
      // to submit again.
      return;
    }
    // For post-modal this reads reservation.post-modal.header and reservation.post-modal.text.
    const notice = (name: string) => ({
      header: this.variables.getVariable(`reservation.${name}.header`),
      message: this.variables.getVariable(`reservation.${name}.text`),
    });
    if (await this.form.send(notice('question-modal'), notice('post-modal'))) {
      // The form keeps its time after a success, so it is set back to a bookable one here.
      this.checkCurrentTime();
    }
  });

  protected setPerson(text: string | number | null | undefined): void {
    // An emptied field becomes null, not 0, while the text "4" becomes 4.
    this.form.person.set(text ? Number(text) : null);
  }

  /** In an hour, or when the bookable hours begin. */
  private checkCurrentTime(): void {
    const hours = this.hoursOptions();
    // An empty list means that any hour will do, so the start time then stands.
    const isOffered = !hours.length || hours.includes(hourOf(this.startTime));
    // The first hour exists here, since an empty list has already passed as offered. With hours
    // from 10 to 21 and a step of 20, a start of 09:15 becomes 10:00. Without a step the minute is
    // undefined and timeText falls back to 0.
    this.form.time.set(isOffered ? this.startTime : timeText(hours[0]!, this.minutesOptions()[0]));
    this.isCheckedCurrentTime.set(true);
  }
}
