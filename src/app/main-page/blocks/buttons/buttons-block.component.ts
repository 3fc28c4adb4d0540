/*
 * Draws a row of picture buttons and hands a click on one to BlockTapService. The block input
 * feeds everything: the computed buttons pair each entry with a picture address sized from the
 * screen width and the block's style, and inlineCss turns the same block into the rules for frame,
 * columns and picture shape. The order check and the choice of what opens are left to the tap
 * service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ButtonsBlock } from '../../../backend/types/main-page';
import { AppMetricaIdDirective } from '../../../core/analytics/app-metrica-id.directive';
import { ImageService } from '../../../core/image.service';
import { InlineStyleBase } from '../../../core/inline-style/inline-style-base';
import { PlatformService } from '../../../platform/platform.service';
import { blockFrameCss, blockWidth, pictureRatio } from '../block-size';
import { BlockTapService } from '../block-tap.service';
import { FadeInDirective } from '../fade-in.directive';

type PictureButton = ButtonsBlock['block_content'][number];

/** A row of picture buttons. */
@Component({
  selector: 'main-page-block-with-buttons',
  imports: [AppMetricaIdDirective, FadeInDirective],
  template: `
    <div class="buttons">
      @for (button of buttons(); track $index) {
        <button
          type="button"
          data-location="mainpage"
          [attr.data-action]="button.data.action_code"
          [attr.aria-label]="button.data.name || 'Кнопка ' + ($index + 1)"
          [appMetricaId]="button.data.element_code"
          (click)="choose(button.data)"
        >
          <img appFadeIn alt="" [src]="button.file" />
        </button>
      }
    </div>
  `,
  styleUrl: './buttons-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonsBlockComponent extends InlineStyleBase {
  private readonly platform = inject(PlatformService);
  private readonly images = inject(ImageService);
  private readonly taps = inject(BlockTapService);

  readonly block = input.required<ButtonsBlock>();

  /**
   * Sizes come from the width of the whole block, not of one column. On a screen 360 wide with
   * side margins of 16 and no borders the width is 328, and without image_param the ratio falls
   * back to 2, so the height is 164.
   */
  protected readonly buttons = computed(() => {
    const { block_content: content, image_param: size, style } = this.block();
    const width = Math.round(blockWidth(this.platform.width, style));
    const height = Math.round(width / pictureRatio(size));
    return content.map((data) => ({
      data,
      file: this.images.resizeCover({ url: data.file, width, height, coefficient: 2 }),
    }));
  });

  /**
   * The title is the block's, since the button's own name serves as its label, while the showcase
   * comes from the button.
   */
  protected choose(button: PictureButton): Promise<unknown> {
    return this.taps.run({
      code: button.action_code,
      param: button.action_params,
      title: this.block().title,
      showcaseId: button.upper_block_product_showcase_id,
    });
  }

  protected override inlineCss(): string {
    const block = this.block();
    // Without options only the first button is in view.
    const inView = block.block_options ? Math.max(this.buttons().length, 1) : 1;
    // With options, three buttons get columns of 33.3% each; without them a column takes 100%. The
    // minimum of 1 keeps an empty row from dividing by zero. The block's customCss stands last so
    // that it wins over rules of equal weight above it.
    return `
      ${blockFrameCss(block, '.element .buttons')}
      .element .buttons { grid-auto-columns: ${100 / inView}%; }
      .element img { aspect-ratio: ${pictureRatio(block.image_param)}; }
      ${block.style?.customCss ?? ''}`;
  }
}
