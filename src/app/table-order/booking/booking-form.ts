import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isRefused } from '../../backend/types/api-response';
import type { SalePoint } from '../../backend/types/place';
import type { SignupPageData } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { ClockService } from '../../core/clock.service';
import { addDays, toIsoDay } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { unanswered } from '../../core/storage/unanswered';
import { bookingTime } from './booking-times';

interface Notice {
  header: string;
  message: string;
}

/** What a guest books, and the way it goes to the café; each screen that books provides a form of its own. */
@Injectable()
export class BookingForm {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly clock = inject(ClockService);

  /** Known once it has loaded; nothing can be sent before. */
  readonly data = signal<SignupPageData | undefined>(undefined);

  /** Tomorrow, also in a form that was opened yesterday. */
  readonly minDate = computed(() => toIsoDay(addDays(this.clock.now(), 1)));

  readonly salePointSelected = signal<SalePoint | undefined>(undefined);
  readonly serviceSelected = signal<string | null>(null);
  /** YYYY-MM-DD */
  readonly date = linkedSignal<string, string>({
    source: this.minDate,
    computation: (first, chosen) => (chosen && chosen.value > first ? chosen.value : first),
  });
  /** HH:MM */
  readonly time = signal('');
  readonly person = signal<number | null>(null);
  readonly comment = signal('');

  /** By the day and time that they are for. */
  private readonly unanswered = unanswered('unansweredBookings');

  async selectAddress(): Promise<void> {
    const currentSalePointId = this.salePointSelected()?.id ?? null;
    const point = await this.nav.openModal('SalePointListModal', { currentSalePointId });
    if (point?.id) {
      this.salePointSelected.set(point as SalePoint);
    }
  }

  async selectService(): Promise<void> {
    const signupServiceList = this.data()?.service_list ?? [];
    const service = await this.nav.openModal('SignupServiceListModal', { signupServiceList });
    if (service === null || typeof service === 'string') {
      this.serviceSelected.set(service);
    }
  }

  /** Whether the café has the request; the form is then as new, but for its time. */
  async send(question: Notice, thanks: Notice): Promise<boolean> {
    const data = this.data();
    if (!data) {
      return false;
    }
    const missing = !this.date()
      ? 'Дата'
      : data.is_address_required && !this.salePointSelected()?.id
        ? 'Адрес'
        : undefined;
    if (missing) {
      await this.alerts.error(`Поле "${missing}" обязательно для заполнения`);
      return false;
    }
    const earlier = this.earlier();
    if (!(await this.alerts.confirm(earlier ? askAgain(earlier) : question))) {
      return false;
    }
    this.unanswered.strike();
    const request = {
      datetime: bookingTime(this.date(), this.time()),
      comment: this.comment(),
      service: this.serviceSelected(),
      salePointId: this.salePointSelected()?.id ?? null,
      person: this.person(),
    };
    try {
      await this.unanswered.send(`${this.date()} ${this.time()}`, () => this.api.signUp(request));
    } catch (error) {
      void (isRefused(error)
        ? this.alerts.error(error)
        : this.alerts.alert(
            'Связь прервалась',
            'Заявка могла дойти. Прежде чем бронировать ещё раз, дождитесь звонка или спросите в заведении.',
          ));
      return false;
    }
    void this.alerts.alert(thanks.header, thanks.message);
    this.date.set(this.minDate());
    this.comment.set('');
    this.person.set(null);
    this.serviceSelected.set(null);
    this.salePointSelected.set(undefined);
    return true;
  }

  /** A booking that the café may have, though its answer got lost; one of a past day troubles nobody. */
  private earlier(): string | undefined {
    return this.unanswered.names().find((time) => time >= toIsoDay(new Date()));
  }
}

function askAgain(earlier: string): Notice {
  const [day, time] = earlier.split(' ');
  return {
    header: 'Забронировать ещё раз?',
    message: `Прошлая заявка, на ${day!.split('-').reverse().join('.')} в ${time}, могла дойти.`,
  };
}
