/*
 * Offers further products in sliders fed from two sources: the blocks of the last cart
 * calculation, and a recommendation request for the products now in the cart. Nothing is loaded on
 * creation; `prepare` fills both signals and the template follows them. Both sources are brought
 * to the same slider shape and turned into bindings, whose output puts a tapped product into the
 * cart.
 */
import {
  type Binding,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  inputBinding,
  outputBinding,
  signal,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { RecommendationAnswer } from '../../backend/types/catalog';
import type { SliderBlock } from '../../backend/types/main-page';
import type { CartBlock } from '../../backend/types/order';
import { PieceDirective } from '../../core/pieces/pieces';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { findInCatalog } from '../../ordering/catalog/catalog';
import { PRODUCT_PICTURE, productSlide } from '../../ordering/catalog/product-slide';

/** What goes well with the cart: a tap on a price puts it in. */
@Component({
  selector: 'app-cart-recommendations',
  imports: [PieceDirective],
  template: `
    @if (related(); as related) {
      <section>
        <h3>{{ related.title }}</h3>
        <ng-container appPiece="main-page-block-image-slider" [bindings]="related.slider" />
      </section>
    }
    @if (cart.calcedCart().blocks?.[0] && offered().length) {
      <section>
        <h3>Добавьте к заказу</h3>
        @for (slider of offered(); track slider) {
          <ng-container appPiece="main-page-block-image-slider" [bindings]="slider" />
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-5);
    }

    section {
      display: grid;
      gap: var(--s-3);
      min-width: 0;
    }

    h3 {
      padding: 0 var(--s-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartRecommendationsComponent {
  private readonly api = inject(ApiService);
  private readonly shopCart = inject(ShopCartService);
  protected readonly cart = inject(CartStore);

  private readonly relatedRecommendation = signal<RecommendationAnswer['data']>(undefined);
  /**
   * Without slides the result is undefined, so the heading disappears together with the slider.
   */
  protected readonly related = computed(() => {
    const { title, block } = this.relatedRecommendation() ?? {};
    return block?.slider_content?.length ? { title, slider: this.slider(block, true) } : undefined;
  });
  /**
   * Holds ready bindings, one array per slider. The template tracks them by identity, so each
   * `prepare` that stores new arrays has the sliders built anew.
   */
  protected readonly offered = signal<Binding[][]>([]);

  /** To be called when the buyer has come to his cart and it has been calculated. */
  async prepare(): Promise<void> {
    const blocks = this.cart.calcedCart().blocks ?? [];
    // Set before the request below, so these blocks neither wait for the recommendations nor
    // vanish when that request fails.
    this.offered.set(
      blocks.map((block) => this.slider(toSliderBlock(block), !!block.cashbox_products?.length)),
    );
    const products_ids = Object.values(this.cart.products()).map(({ product }) => product.id);
    // Without products there is nothing to base a recommendation on, so no request is sent.
    if (!products_ids.length) {
      return;
    }
    try {
      const { data } = await this.api.relatedProductsRecommendation({ products_ids });
      if (data) {
        this.relatedRecommendation.set(await this.withNames(data));
      }
    } catch (error) {
      // Recommendations are an extra: a failed request or catalog ends here, and the promise still
      // resolves.
      console.error('[CartRecommendationsComponent] nothing to recommend', error);
    }
  }

  /** Each product once, named as in the catalog. */
  private async withNames(data: NonNullable<RecommendationAnswer['data']>) {
    // The catalog is asked for only when there are slides to name. Otherwise the expression gives
    // a falsy value, which the check below treats like a missing catalog.
    const catalog = data.block?.slider_content?.length && (await this.shopCart.loadProducts());
    if (!data.block || !catalog) {
      return undefined;
    }
    // For a repeated key the later slide wins but keeps the place of the first: A1, B, A2 become
    // A2, B.
    const slides = new Map(data.block.slider_content.map((slide) => [slide.action_params, slide]));
    // The slide's own name remains when the product isn't found in the catalog.
    const slider_content = [...slides.values()].map((slide) => ({
      ...slide,
      name: findInCatalog(catalog, slide.action_params ?? '')?.name ?? slide.name,
    }));
    return { ...data, block: { ...data.block, slider_content } };
  }

  /**
   * The getters return the values captured here, so a different block needs a new array of
   * bindings.
   */
  private slider(block: SliderBlock, isFromCart: boolean): Binding[] {
    return [
      inputBinding('block', () => block),
      inputBinding('isFromCart', () => isFromCart),
      outputBinding<{ productId: string; sliderId: string }>(
        'putInCart',
        (event) => void this.shopCart.putInCart(event),
      ),
    ];
  }
}

/** Products come before slides that are ready. */
function toSliderBlock({ id, slider_options, style, ...block }: CartBlock): SliderBlock {
  // Products replace the ready slides rather than joining them. With neither, the slider gets an
  // empty list.
  return {
    type: 'slider',
    slider_options: slider_options ?? {},
    style,
    image_param: PRODUCT_PICTURE,
    slider_content: block.cashbox_products?.length
      ? block.cashbox_products.map((product) => productSlide(product, id))
      : (block.slider_content ?? []),
  };
}
