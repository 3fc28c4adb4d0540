/*
 * Holds what one product card of a kit displays: its texts, its layout and whether it is marked as
 * chosen. The choice itself belongs to the parent, which passes `selected` in and decides what a
 * `buttonClick` means.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { informationCircleOutline } from 'ionicons/icons';
import { AlertService } from '../../core/alert/alert.service';
import { markupText } from '../../core/markup/markup-text';
import { TruncatePipe } from '../../core/pipes/truncate.pipe';
import { NoPictureComponent } from '../../core/ui/no-picture.component';
import type { Product } from '../../ordering/catalog/product';
import { MenuPicturePipe } from '../menu-picture.pipe';

/**
 * Made outside any injection context, which works only while the pipe injects nothing itself.
 */
const truncate = new TruncatePipe();

/** One product that can be, or is, part of a kit. */
@Component({
  selector: 'app-shop-product-kit-item',
  imports: [IonIcon, MenuPicturePipe, NoPictureComponent, TruncatePipe],
  templateUrl: './shop-product-kit-item.component.html',
  styleUrl: './shop-product-kit-item.component.scss',
  host: { '[class]': 'view()', '[class.chosen-product]': 'selected()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitItemComponent {
  private readonly alerts = inject(AlertService);

  readonly product = input<Product | null>();
  readonly buttonLabel = input('Выбрать');
  /** What stands in place of the name while nothing is chosen. */
  readonly placeholder = input('Не выбрано');
  /** What stands under the name, if not the short description. */
  readonly text = input<string>();
  /**
   * The value itself becomes a class of the host, so its names have to match the stylesheet's.
   */
  readonly view = input<'horizontal' | 'vertical'>('horizontal');
  readonly selected = input(false);
  readonly buttonClick = output<Product | null | undefined>();

  /**
   * Only a missing `text` gives way to the short description, cut with a limit of 40; an empty
   * text counts as given and leaves the line empty.
   */
  protected readonly about = computed(
    () => this.text() ?? truncate.transform(this.product()?.short_description ?? '', 40, true),
  );
  protected readonly infoIcon = informationCircleOutline;

  /**
   * Nobody waits for the answer, as the single button just closes the alert.
   */
  protected openDescription(): void {
    void this.alerts.askUser({
      message: markupText(this.product()?.description ?? ''),
      buttons: [{ text: 'Закрыть', role: 'cancel' }],
    });
  }
}
