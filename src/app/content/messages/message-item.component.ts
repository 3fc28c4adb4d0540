import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { PushMessage } from '../../backend/types/content';
import { fitSize } from '../../core/fit-size';
import { ImageService } from '../../core/image.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { LinkyTextExtPipe } from '../../core/pipes/linky-text-ext.pipe';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PlatformService } from '../../platform/platform.service';

const THUMBNAIL_SIDE = 100;

/** One message as a bubble: the organization's on the left, the buyer's own feedback on the right. */
@Component({
  selector: 'app-message-item',
  imports: [DatexPipe, IonButton, LinkyTextExtPipe],
  templateUrl: './message-item.component.html',
  styleUrl: './message-item.component.scss',
  host: {
    'data-location': 'message-modal',
    'data-block': 'block-message',
    '[class.company-message]': '!message().rating',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageItemComponent {
  private readonly images = inject(ImageService);
  private readonly actions = inject(NavigationActionService);
  private readonly platform = inject(PlatformService);

  readonly message = input.required<PushMessage>();
  /** The button's action has started and needs the room. */
  readonly emitCloseModal = output<void>();

  protected readonly showFullImg = signal(false);

  protected readonly ratingDigit = computed(() => {
    const rating = Number(this.message().rating);
    return [1, 2, 3, 4, 5].includes(rating) ? rating : '';
  });

  protected readonly image_url = computed(() =>
    this.images.resizeCoverH({ url: this.message().push_image_url, height: this.platform.width / 4 }),
  );

  protected readonly pictures = computed(() =>
    this.message().images.map(({ src: url, width, height }) => ({
      small: this.images.resizeCover({ url, ...fitSize({ width, height }, THUMBNAIL_SIDE) }),
      big: this.images.resizeCover({ url, width, height }),
    })),
  );

  protected clickButton(): void {
    const { push_button_action_code, push_button_action_params, push_button_title } = this.message();
    this.actions.doAction({
      action: push_button_action_code,
      action_param: push_button_action_params,
      title: push_button_title,
    });
    this.emitCloseModal.emit();
  }
}
