import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { attachOutline, chevronForward, star, starOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import type { BrandRatingRequest } from '../../backend/types/content';
import { sameId, type Id } from '../../backend/types/id';
import type { Purchase } from '../../backend/types/purchase';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { ChoiceBarComponent, type Choice } from '../../core/controls/choice-bar.component';
import { OnceSeenDirective } from '../../core/controls/once-seen.directive';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { OrgService } from '../../core/org/org.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { isRefused } from '../../core/sheets/modal-ctrl.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { OrderType } from '../../ordering/shop-settings/order-type';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { FeedbackPhotosComponent } from './feedback-photos.component';
import { StoreReviewService } from './store-review.service';

type FeedbackType = BrandRatingRequest['type'];

/** The whole history at once. */
const EVERYTHING = 100_000;

const MAX_LENGTH = 1000;

/** From here on the buyer is asked to praise the app, too. */
const GOOD_RATING = 4;

/** The sheet in which a buyer rates a café or an order, with a few words and photos. */
@Component({
  selector: 'app-feedback-add',
  imports: [
    ArrowKeysDirective,
    ChoiceBarComponent,
    FeedbackPhotosComponent,
    FooterButtonComponent,
    IonIcon,
    IonSpinner,
    OnceSeenDirective,
    ScrollModalDirective,
  ],
  providers: [DatexPipe],
  templateUrl: './feedback-add.modal.html',
  styleUrl: './feedback-add.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackAddModal extends SheetBase<'success'> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly datex = inject(DatexPipe);
  private readonly storeReview = inject(StoreReviewService);

  /** The purchase to be rated, when the form was opened from one. */
  readonly orderFromPurchase = input<Id>();
  /** Called when the feedback has arrived, even if the sheet was closed before. */
  readonly onSent = input<() => void>();

  private readonly photos = viewChild.required(FeedbackPhotosComponent);

  protected readonly brandWords = inject(OrgService).edition.feedbackWords;
  protected readonly showTextArea = inject(AppSettingsStateService).is_feedback_text_enable;
  protected readonly isFeedbackEnabled = computed(() => !this.shopSettings.is_feedback_disabled());
  protected readonly venueWord = inject(VariablesStateService).getVariable('rating-write-message.shop-type');

  protected readonly loading = signal(true);
  protected readonly showSpinner = computed(() => this.loading() && this.orderFromPurchase() !== undefined);

  protected readonly currentFeedbackType = signal<FeedbackType>('restaurant');
  private hasChosenType = false;
  private preselected = Promise.resolve();
  private readonly salePointSelected = signal<{ id?: Id; name?: string } | undefined>(undefined);
  private readonly orderSelected = {
    delivery: signal<Purchase | undefined>(undefined),
    takeAway: signal<Purchase | undefined>(undefined),
  };
  protected readonly rating = signal(5);
  protected readonly ratingMessage = signal('');

  protected readonly maxLength = MAX_LENGTH;
  protected readonly stars = [
    { number: 1 },
    { number: 2, id: 'feedback-rate-two-star' },
    { number: 3, id: 'feedback-rate-three-star' },
    { number: 4, id: 'feedback-rate-four-star' },
    { number: 5, id: 'feedback-rate-five-star' },
  ];
  protected readonly icons = { attachOutline, chevronForward, star, starOutline };

  protected readonly feedbackTypes = computed(() => {
    const { is_individual_delivery_payment, delivery_payment_groups } = this.shopSettings;
    const { is_take_away_enabled, is_delivery_enabled } = this.shopSettings;
    const venue: Choice<FeedbackType> = { value: 'restaurant', name: this.venueWord, action: 'point' };
    const delivery: Choice<FeedbackType> = { value: 'delivery', name: 'Доставка', action: 'delivery' };
    const takeAway: Choice<FeedbackType> = { value: 'takeAway', name: 'Самовывоз', action: 'pickup' };
    if (is_individual_delivery_payment()) {
      const groups = delivery_payment_groups();
      return [
        venue,
        ...(groups.some((group) => group.delivery) ? [delivery] : []),
        ...(groups.some((group) => group.takeaway) ? [takeAway] : []),
      ];
    }
    return [
      venue,
      ...(is_take_away_enabled() ? [takeAway] : []),
      ...(is_delivery_enabled() ? [delivery] : []),
    ];
  });

  /** The line that tells what is rated, and leads to the list. */
  protected readonly choice = computed(() => {
    const type = this.currentFeedbackType();
    if (type === 'restaurant') {
      const text = this.salePointSelected()?.name ?? `Выбрать ${this.venueWord}`;
      return { id: 'feedback-choose-sale-point', action: 'choose-sale-point', text };
    }
    const order = this.orderSelected[type]();
    const kind = type === 'delivery' ? 'доставки' : 'самовывоза';
    return {
      id: `feedback-choose-${type.toLowerCase()}-order`,
      text: order
        ? `Заказ от ${this.datex.transform(order.date, 'dd.MM.yyyy')} (${order.payment_amount} руб.)`
        : `Выбрать заказ ${kind}`,
    };
  });

  ngOnInit(): void {
    this.preselected = this.loadPurchases();
  }

  protected changeFeedbackType(type: FeedbackType): void {
    this.hasChosenType = true;
    this.currentFeedbackType.set(type);
  }

  /** Opens the list of what can be rated. */
  protected async choose(): Promise<void> {
    const type = this.currentFeedbackType();
    if (type === 'restaurant') {
      const currentSalePointId = this.salePointSelected()?.id ?? null;
      const point = await this.nav.openModal('SalePointListModal', { currentSalePointId });
      if (point && !isRefused(point)) {
        this.salePointSelected.set(point);
      }
      return;
    }
    const order = await this.nav.openModal('OrderListModal', { isDelivery: type === 'delivery' });
    if (order && !isRefused(order)) {
      this.orderSelected[type].set(order);
    }
  }

  protected validateMaxLength(area: HTMLTextAreaElement): void {
    const text = area.value.slice(0, MAX_LENGTH);
    if (text !== area.value) {
      area.value = text;
    }
    this.ratingMessage.set(text);
  }

  protected readonly save = oneRun(async () => {
    const images = await this.photos().ids();
    if (!images) {
      return;
    }
    if (this.orderFromPurchase() !== undefined) {
      // Only the purchases tell what the buyer is rating.
      await this.preselected;
    }
    const type = this.currentFeedbackType();
    const rating = this.rating();
    try {
      await this.api.sendBrandRating({
        salePointId: type === 'restaurant' ? (this.salePointSelected()?.id ?? null) : null,
        orderId: type === 'restaurant' ? null : (this.orderSelected[type]()?.id ?? null),
        rating,
        message: this.ratingMessage(),
        type,
        images,
      });
    } catch (error) {
      await this.alerts.error(error);
      return;
    }
    this.onSent()?.();
    await this.dismiss('success');
    await this.alerts.alert('Спасибо!', 'Ваш отзыв принят.');
    if (rating >= GOOD_RATING) {
      await this.storeReview.suggest();
    }
  });

  private async loadPurchases(): Promise<void> {
    try {
      const { list } = await this.api.purchaseList({ limit: EVERYTHING });
      this.preselect(list);
    } catch (error) {
      console.error('[FeedbackAddModal] purchases not loaded', error);
    }
    this.loading.set(false);
  }

  /** Begins with the purchase the form was opened from, or the newest ones; what the buyer has chosen meanwhile stays. */
  private preselect(purchases: readonly Purchase[]): void {
    const kinds = [
      {
        type: 'delivery',
        orders: purchases.filter(({ order_type }) => order_type === OrderType.TYPE_DELIVERY),
        choose: (order: Purchase) => this.orderSelected.delivery.update((chosen) => chosen ?? order),
      },
      {
        type: 'takeAway',
        orders: purchases.filter(({ order_type }) => order_type === OrderType.TYPE_TAKE_AWAY),
        choose: (order: Purchase) => this.orderSelected.takeAway.update((chosen) => chosen ?? order),
      },
      {
        type: 'restaurant',
        orders: purchases.filter(({ order_type }) => order_type == null),
        choose: ({ physical_sale_point_id: id, physical_sale_point_name: name }: Purchase) =>
          id && this.salePointSelected.update((chosen) => chosen ?? { id, name }),
      },
    ] as const;
    for (const { type, orders, choose } of kinds) {
      const rated = orders.find(({ id }) => sameId(id, this.orderFromPurchase()));
      const order = rated ?? orders[0];
      if (order) {
        choose(order);
      }
      if (rated) {
        if (!this.hasChosenType) {
          this.currentFeedbackType.set(type);
        }
        return;
      }
    }
  }
}
