/*
 * Turns purchase items into rows with a picture, a name and a price text. The rows are computed
 * from the input, so they are rebuilt when the items change. How a price reads is left to the
 * injected look, which lets one screen word it differently from another. A row without a picture
 * shows a cart icon instead.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cartOutline } from 'ionicons/icons';
import type { PurchaseItem } from '../../backend/types/purchase';
import { ImageService } from '../../core/image.service';
import { HISTORY_LOOK } from './history-look';

/** Side of a picture on the screen. */
const PICTURE = 44;

/** The lines of an order or purchase: picture, name and price. */
@Component({
  selector: 'app-purchase-lines',
  imports: [IonIcon],
  template: `
    @for (line of lines(); track $index) {
      <li class="line">
        @if (line.picture) {
          <img class="picture" alt="" loading="lazy" [src]="line.picture" />
        } @else {
          <span class="picture"><ion-icon aria-hidden="true" [icon]="cartIcon" /></span>
        }
        <span class="name">{{ line.name }}</span>
        <span class="price">{{ line.price }}</span>
      </li>
    }
  `,
  styleUrl: './purchase-lines.component.scss',
  host: { role: 'list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseLinesComponent {
  private readonly images = inject(ImageService);
  /**
   * The nearest provider wins; without one the token's factory gives the usual look.
   */
  private readonly look = inject(HISTORY_LOOK);

  /** With their pictures as lists. */
  readonly items = input.required<readonly PurchaseItem[]>();

  protected readonly lines = computed(() =>
    this.items().map((item) => {
      // Only the first picture is used. An empty images list still wins over images_url, since ??
      // passes on only null and undefined; url is then undefined.
      const [url] = item.images ?? item.images_url ?? [];
      return {
        name: item.name,
        picture: this.images.resizeCover({ url, width: PICTURE, height: PICTURE, coefficient: 2 }),
        price: this.look.priceOf(item),
      };
    }),
  );

  protected readonly cartIcon = cartOutline;
}
