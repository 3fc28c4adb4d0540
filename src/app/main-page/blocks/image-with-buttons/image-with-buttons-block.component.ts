/*
 * Draws a picture block with buttons over it. The block's fields feed three results: the list of
 * buttons, the style text built by `imageWithButtonsCss`, and a picture address fitted to the
 * block's width. Taps go to `BlockTapService` with the action either of the block or of the button
 * that was hit.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import type { BlockButton, ImageWithButtonsBlock } from '../../../backend/types/main-page';
import { AppMetricaIdDirective } from '../../../core/analytics/app-metrica-id.directive';
import { ImageService } from '../../../core/image.service';
import { InlineStyleBase } from '../../../core/inline-style/inline-style-base';
import { PlatformService } from '../../../platform/platform.service';
import { blockWidth } from '../block-size';
import { BlockTapService } from '../block-tap.service';
import { imageWithButtonsCss } from './image-with-buttons-css';

/** How long a picture that opened a widget stays, so that the widget covers its leaving. */
const WIDGET_OPENS_MS = 750;

/** A picture with up to five buttons on it. */
@Component({
  selector: 'main-page-block-image-with-buttons',
  imports: [AppMetricaIdDirective],
  templateUrl: './image-with-buttons-block.component.html',
  styleUrl: './image-with-buttons-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageWithButtonsBlockComponent extends InlineStyleBase {
  private readonly platform = inject(PlatformService);
  private readonly images = inject(ImageService);
  private readonly taps = inject(BlockTapService);

  readonly block = input.required<ImageWithButtonsBlock>();

  /** "none" once the block has made way for its widget. */
  protected readonly displayWidgetBlock = signal('');

  /**
   * A field counts if its name contains "button" and it holds something. The field's name becomes
   * the class name, which ties `button3` to the `.button3` rule of the style. A button with an
   * empty title is dropped.
   */
  protected readonly buttons = computed(() =>
    Object.entries(this.block())
      .filter((field): field is [string, BlockButton] => field[0].includes('button') && !!field[1])
      .map(([className, button]) => ({ className, ...button }))
      .filter(({ title }) => title),
  );

  protected async choose(): Promise<void> {
    const { action, action_param, title, product_showcase_id } = this.block();
    await this.taps.run({
      code: action,
      param: action_param,
      title,
      showcaseId: product_showcase_id,
    });
    // The countdown starts once the tap has run, so an action that rejects leaves the picture
    // where it is.
    if (action === 'zentor_widget') {
      setTimeout(() => this.displayWidgetBlock.set('none'), WIDGET_OPENS_MS);
    }
  }

  /**
   * Stops the event from bubbling, or a handler on an element around the button would run for the
   * same tap.
   */
  protected chooseButton(event: Event, button: BlockButton): Promise<unknown> {
    event.stopPropagation();
    return this.taps.run(
      {
        code: button.action,
        param: button.action_param,
        title: button.title,
        showcaseId: button.product_showcase_id,
      },
      { contentAsPage: true },
    );
  }

  protected override inlineCss(): string {
    return imageWithButtonsCss(this.block(), this.picture());
  }

  private picture(): string | null {
    const { image: url, image_param: size, style = {} } = this.block();
    // The size check below has to match the one in `imageWithButtonsCss`: there a known size sets
    // the aspect ratio, so here the width alone is enough.
    const width = blockWidth(this.platform.width, style);
    if (size && size.width > 0 && size.height > 0) {
      return this.images.resizeCoverW({ url, width, coefficient: 2 });
    }
    // The room between the borders: a height of 200 with vertical borders of 10 leaves 180, the
    // height that the style gives the box.
    const height = (style.height ?? 0) - 2 * (style.borderWidthVertical ?? 0);
    return this.images.resizeCover({ url, width, height, coefficient: 2 });
  }
}
