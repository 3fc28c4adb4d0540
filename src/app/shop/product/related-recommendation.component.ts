/*
 * Asks the backend what goes with one product and shows the answer as a row of slides, for
 * signed-in guests only. A single request is made on init; its title and block land in two
 * signals, and the section is drawn only while the block holds slides. A price tapped in the
 * slider comes back as a product id, which is looked up and, when found, added to the cart.
 */
import {
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  inputBinding,
  type OnInit,
  outputBinding,
  signal,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import type { SliderBlock } from '../../backend/types/main-page';
import { PieceDirective } from '../../core/pieces/pieces';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import type { Product } from '../../ordering/catalog/product';

/** What others take with this product; a tap on a price puts it into the cart. */
@Component({
  selector: 'app-related-recommendation',
  imports: [PieceDirective],
  template: `
    @if (hasSlides()) {
      <section class="related-recommendation">
        <h3>{{ title() }}:</h3>
        <ng-container appPiece="main-page-block-image-slider" [bindings]="sliderBindings" />
      </section>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }

    .related-recommendation {
      display: grid;
      gap: var(--s-3);
      // The row of slides runs on to the edges of the sheet.
      margin-inline: calc(-1 * var(--s-4));
    }

    h3 {
      margin-inline: var(--s-4);
      padding-top: var(--s-5);
      border-top: 1px solid var(--c-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedRecommendationComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly shopCart = inject(ShopCartService);
  private readonly addToCart = inject(AddToCartService);

  readonly product = input.required<Product>();

  protected readonly title = signal('');
  private readonly block = signal<SliderBlock | undefined>(undefined);
  /**
   * False while loading, after a failure and for an empty list alike, so the heading never stands
   * without slides.
   */
  protected readonly hasSlides = computed(() => !!this.block()?.slider_content?.length);

  /**
   * The block signal is itself the getter, so the slider follows it without a wrapper. The arrow
   * function keeps this component as the handler's own this.
   */
  protected readonly sliderBindings: Binding[] = [
    inputBinding('block', this.block),
    inputBinding('isFromItemPage', () => true),
    outputBinding<{ productId: string }>('putInCart', (event) => void this.putInCart(event)),
  ];

  /**
   * The required input can be read from here on. It is read for this one request, so another
   * product given later starts no new one.
   */
  ngOnInit(): Promise<void> {
    return this.loadRecommendation();
  }

  private async loadRecommendation(): Promise<void> {
    if (!this.auth.isLogged()) {
      return;
    }
    // A failure ends here with a log entry: init doesn't reject, and the block stays undefined,
    // which keeps the section hidden.
    try {
      const { data } = await this.api.relatedProductsRecommendation({ products_ids: [this.product().id] });
      this.title.set(data?.title ?? '');
      this.block.set(data?.block);
    } catch (error) {
      console.error('[RelatedRecommendationComponent] nothing to recommend', error);
    }
  }

  private async putInCart({ productId }: { productId: string }): Promise<void> {
    const product = await this.shopCart.findRecommended(productId);
    if (product) {
      this.addToCart.addOne(product);
    }
  }
}
