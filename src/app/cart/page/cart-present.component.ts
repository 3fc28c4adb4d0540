/*
 * Draws the row of one present: picture, name, a button that opens it and one that removes it. It
 * changes nothing itself; both taps leave through outputs, and the parent decides what follows,
 * including whether to ask the buyer first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { ImageService } from '../../core/image.service';
import type { Present } from '../../ordering/presents/present';

/** A present that goes with the order. */
@Component({
  selector: 'app-cart-present',
  imports: [IonIcon],
  template: `
    <span class="picture">
      @if (picture(); as source) {
        <img alt="" loading="lazy" [src]="source" [class.whole]="isContainImageDisplay" />
      }
    </span>
    <span class="about">
      <b>{{ present().name }}</b>
      <button type="button" class="link" (click)="opened.emit()">подарок</button>
    </span>
    <button
      type="button"
      class="remove"
      [attr.aria-label]="'Убрать подарок: ' + present().name"
      (click)="removed.emit()"
    >
      <ion-icon aria-hidden="true" [icon]="closeIcon" />
    </button>
  `,
  styleUrls: ['./cart-line.component.scss', './cart-present.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartPresentComponent {
  private readonly images = inject(ImageService);

  readonly present = input.required<Present>();
  readonly opened = output<void>();
  readonly removed = output<void>();

  protected readonly isContainImageDisplay = inject(AppSettingsStateService).isContainImageDisplayInCatalog;
  /**
   * Only the first picture is used. With an empty `images_url` the index gives undefined, and the
   * template leaves the image out whenever the result is falsy.
   */
  protected readonly picture = computed(() =>
    this.images.resizeCoverW({ url: this.present().images_url[0], width: 100, coefficient: 2 }),
  );
  /**
   * The template sees only members of the class, so the imported icon is held in one.
   */
  protected readonly closeIcon = close;
}
