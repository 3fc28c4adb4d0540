import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { informationCircleOutline } from 'ionicons/icons';
import { AlertService } from '../../core/alert/alert.service';
import { ImageService } from '../../core/image.service';
import { markupText } from '../../core/markup/markup-text';
import { TruncatePipe } from '../../core/pipes/truncate.pipe';
import type { Product } from '../../ordering/catalog/product';

/** One product that can be, or is, part of a kit. */
@Component({
  selector: 'app-shop-product-kit-item',
  imports: [IonIcon, TruncatePipe],
  templateUrl: './shop-product-kit-item.component.html',
  styleUrl: './shop-product-kit-item.component.scss',
  host: { '[class]': 'view()', '[class.selected]': 'selected()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitItemComponent {
  private readonly alerts = inject(AlertService);
  private readonly images = inject(ImageService);

  readonly product = input<Product | null>();
  readonly buttonLabel = input('Выбрать');
  /** What stands in place of the name while nothing is chosen. */
  readonly placeholder = input('Не выбрано');
  readonly view = input<'horizontal' | 'vertical'>('horizontal');
  readonly selected = input(false);
  readonly buttonClick = output<Product | null | undefined>();

  protected readonly picture = computed(() =>
    this.images.resizeCover({
      url: this.product()?.image_url,
      width: 200,
      height: 200,
      coefficient: 2,
      format: 'jpg',
    }),
  );
  protected readonly infoIcon = informationCircleOutline;

  protected openDescription(): void {
    void this.alerts.askUser({
      message: markupText(this.product()?.description ?? ''),
      buttons: [{ text: 'Закрыть', role: 'cancel' }],
    });
  }
}
