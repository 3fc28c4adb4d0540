/*
 * Turns a product's image links into covers of one size, picks the text to show under them and
 * follows which picture the guest has scrolled to.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { ImageService } from '../../core/image.service';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import type { Product } from '../../ordering/catalog/product';

/** A product's pictures and what is to be told about it. */
@Component({
  selector: 'app-shop-product-info',
  imports: [SafeHtmlPipe],
  templateUrl: './shop-product-info.component.html',
  styleUrl: './shop-product-info.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductInfoComponent {
  private readonly images = inject(ImageService);

  readonly product = input.required<Product>();

  protected readonly pictures = computed(() =>
    this.product().images_url.map((url) =>
      this.images.resizeCover({ url, width: 200, height: 200, coefficient: 4, format: 'jpg' }),
    ),
  );
  /**
   * An empty description gives way to the price factor as text. A factor of 0 or a missing one
   * becomes an empty string, so neither "0" nor "undefined" is shown.
   */
  protected readonly description = computed(
    () => this.product().description || String(this.product().price_factor || ''),
  );

  protected readonly imgWasLoad = signal(false);
  protected readonly isContainImageDisplay =
    inject(AppSettingsStateService).isContainImageDisplayInProductCard;

  /** The picture in view. */
  protected readonly current = signal(0);

  protected followScroll({ target }: Event): void {
    const row = target as HTMLElement;
    // Holds while each picture is as wide as the row: at a width of 300, a scroll of 140 gives
    // picture 0 and one of 160 gives picture 1.
    this.current.set(Math.round(row.scrollLeft / row.clientWidth));
  }
}
