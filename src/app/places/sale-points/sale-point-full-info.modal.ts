/*
 * Shows a café in a sheet, either through its written page or through a plain card built from its
 * fields. contentItem decides between the two; the plain card takes its hours from point, which
 * follows the clock. For a written page, ngOnInit also fetches the brand, and the context passes
 * that with the coordinates and a way to close the sheet to the page's buttons.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { ApiService } from '../../backend/api.service';
import { ClockService } from '../../core/clock.service';
import { readImages } from '../../core/read-json';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { asOfNow, type ShownSalePoint } from '../../ordering/sale-points/sale-points';
import type { ContentContext } from '../../navigation/content-actions/content-actions';
import { BrowserDevice } from '../../platform/browser-device';
import { SalePointContentComponent } from './sale-point-content.component';

/** The large card of a café: its own page if it has written one, else hours, address and telephone. */
@Component({
  selector: 'app-sale-point-info',
  imports: [IonButton, IonContent, ModalSwipeToCloseDirective, SalePointContentComponent],
  template: `
    <ion-content appModalSwipeToClose [viewWillEnterEvent]="viewWillEnterEvent$">
      @if (contentItem(); as item) {
        <app-sale-point-content [item]="item" [context]="context()" />
      } @else {
        <div class="point-content__info">
          @if (!worksToday()) {
            <p class="point-work-time unavailable">Сегодня не работает</p>
          } @else if (point().working_time_today?.is_all_day) {
            <p class="point-work-time available">Круглосуточно</p>
          } @else if (point().working_time_today?.period; as period) {
            <p class="point-work-time" [class]="point().available_hours ? 'available' : 'unavailable'">
              {{ period }}
            </p>
          }
          <h2 class="point-name">{{ point().name }}</h2>
          <p class="point-address">{{ point().address_street }}</p>
          @if (point().phone_number; as phone) {
            <ion-button class="point-order-button" expand="block" (click)="call(phone)">
              Позвонить в ресторан
            </ion-button>
          }
        </div>
      }
    </ion-content>
  `,
  styles: `
    .point-content__info {
      display: grid;
      gap: var(--s-2);
      padding: var(--s-6) var(--s-4);
    }

    .available {
      color: #04bc00;
    }

    .unavailable {
      color: #ef3e42;
    }

    .point-order-button {
      margin-top: var(--s-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointFullInfoModal extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly browser = inject(BrowserDevice);
  private readonly clock = inject(ClockService);

  readonly salePointInfo = input.required<ShownSalePoint>();
  /**
   * Reading the clock inside computed() makes the hours line follow the time while the sheet stays
   * open.
   */
  protected readonly point = computed(() => asOfNow(this.salePointInfo(), this.clock.now()));

  /**
   * Looks at the first content item only. A title, a text, a video or one readable picture is
   * enough to count as written; a style alone is not. An item with content_images "[]" and nothing
   * else gives undefined, and the plain card appears.
   */
  protected readonly contentItem = computed(() => {
    const item = this.salePointInfo().mobile_app_content_items?.[0];
    const isWritten =
      !!(item?.content_title || item?.content_text || item?.video_url) ||
      readImages(item?.content_images).length > 0;
    return isWritten ? item : undefined;
  });
  /**
   * The café's own working_today wins when it is present, even as false; hence ?? and not ||.
   * Without it the hours of today decide, and with neither the café counts as closed. A café that
   * works today but has no period and is not open all day gets no hours line.
   */
  protected readonly worksToday = computed(() => {
    const { working_today, working_time_today } = this.point();
    return working_today ?? !!working_time_today?.working_today;
  });

  /**
   * Stays undefined until ngOnInit has its answer; setting it then recomputes the context.
   */
  private readonly brandIds = signal<string | undefined>(undefined);
  protected readonly context = computed<ContentContext>(() => {
    const { latitude, longitude } = this.salePointInfo();
    // An arrow function, so that a button's action can call it later without losing this sheet.
    const close = () => this.dismiss();
    return { screen: 'salePoint', brandIds: this.brandIds(), latitude, longitude, close };
  });

  /**
   * Runs here and not in the constructor, where the required input has no value yet. A café
   * without a written page has no id here, so no request is made.
   */
  async ngOnInit(): Promise<void> {
    const id = this.contentItem()?.id;
    if (!id) {
      return;
    }
    // The page is usable before the answer comes. A failed request is only logged: the buttons
    // then work with brandIds undefined.
    try {
      const answer = await this.api.contentItem(id);
      this.brandIds.set(answer.item.physical_sale_point?.organization_brand_ids);
    } catch (error) {
      console.error('[SalePointFullInfoModal] brand not known', error);
    }
  }

  /**
   * Adds the plus itself, so phone must come without one: "7999" becomes "tel:+7999".
   */
  protected async call(phone: string): Promise<void> {
    await this.browser.openExternal(`tel:+${phone}`);
  }
}
