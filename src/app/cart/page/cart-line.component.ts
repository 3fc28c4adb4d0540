/*
 * Shows one cart item and reports the buyer's taps through outputs, without touching the cart
 * itself. Picture, price, unit and modifiers are all computed from the one `item` input, so a new
 * item object refreshes them together. What a tap changes is left to the parent, which then passes
 * a new item in.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { QuantityIncrementerComponent } from '../../core/controls/quantity-incrementer.component';
import { ImageService } from '../../core/image.service';
import { NoPictureComponent } from '../../core/ui/no-picture.component';
import type { CartDisplayItem } from '../../ordering/cart/cart';
import { WeightConverterService } from '../../ordering/catalog/weight-converter.service';
import { modifiersText } from './modifiers-text';

/** A product in the cart: picture, name, price, and how many of it. */
@Component({
  selector: 'app-cart-line',
  imports: [IonSpinner, NoPictureComponent, QuantityIncrementerComponent],
  templateUrl: './cart-line.component.html',
  styleUrl: './cart-line.component.scss',
  host: { '[class.off]': '!item().product.is_active' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartLineComponent {
  private readonly images = inject(ImageService);
  private readonly weights = inject(WeightConverterService);

  readonly item = input.required<CartDisplayItem>();
  /** Whether its count and price are being worked out. */
  readonly busy = input(false);
  readonly opened = output<void>();
  readonly increased = output<void>();
  readonly decreased = output<void>();

  protected readonly isContainImageDisplay = inject(AppSettingsStateService).isContainImageDisplayInCatalog;
  protected readonly picture = computed(() =>
    this.images.resizeCoverW({ url: this.item().product.image_url, width: 100, coefficient: 2 }),
  );
  /**
   * A non-zero `amount` is shown with two decimals, so 230.5 becomes "230.50". When it is 0 or
   * absent, the sum is shown as it stands.
   */
  protected readonly price = computed(() => {
    const { amount, sum } = this.item();
    return amount ? amount.toFixed(2) : sum;
  });
  /**
   * Pieces go without saying: "шт" becomes an empty string, while another unit is passed through.
   */
  protected readonly unit = computed(() => {
    const { unit } = this.item().product;
    return unit === 'шт' ? '' : unit;
  });
  protected readonly unitSize = computed(() => this.weights.unitSize(this.item().product));
  protected readonly modifiers = computed(() => modifiersText(this.item()));
  /**
   * A template can't reach globals, so it needs this member to use the value.
   */
  protected readonly Infinity = Infinity;
}
