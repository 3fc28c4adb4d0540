/*
 * Lays out a sale point around a picture that the parent projects into it. Name, distance and
 * address come straight from the point input, while the line for the hours is computed from
 * today's schedule.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { paperPlaneOutline } from 'ionicons/icons';
import type { Slide } from '../../../backend/types/main-page';
import type { TodaySchedule } from '../../../ordering/work-schedule';

/** A slide that shows a sale point. */
export interface PointSlide extends Slide {
  /**
   * When missing or empty, the badge over the picture is left out altogether.
   */
  distance_text?: string;
  address?: string;
  working_time_today?: TodaySchedule;
}

/** What a buyer wants to know of a sale point, around its picture: name, distance, address and hours. */
@Component({
  selector: 'app-point-slide',
  imports: [IonIcon],
  template: `
    @if (showName()) {
      <b class="name">{{ point().name }}</b>
    }
    <div class="picture">
      <ng-content />
      @if (point().distance_text; as distance) {
        <span class="distance"><ion-icon aria-hidden="true" [icon]="icon" /> {{ distance }}</span>
      }
    </div>
    <div class="about">
      <span>{{ point().address }}</span>
      <span>{{ hours() }}</span>
    </div>
  `,
  styleUrl: './point-slide.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointSlideComponent {
  readonly point = input.required<PointSlide>();
  readonly showName = input(true);

  protected readonly icon = paperPlaneOutline;

  protected readonly hours = computed(() => {
    const today = this.point().working_time_today;
    // A point without a schedule reads the same as one that is closed today.
    if (!today?.period || !today.working_today) {
      return 'Сегодня не работает';
    }
    // A period containing "--" is shown as open around the clock; any other day shows its
    // shortPeriod.
    return today.period.includes('--') ? 'Круглосуточно' : today.shortPeriod;
  });
}
