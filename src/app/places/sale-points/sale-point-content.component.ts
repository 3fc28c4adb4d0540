/*
 * Renders what a café wrote about itself: a video or else pictures, then title and text as HTML.
 * The item input feeds the computed video and pictures, and its style goes to the base class
 * through inlineCss(). The context input goes unchanged to the contentActions directive around it
 * all, which serves the buttons inside the written text.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { SalePointContentItem } from '../../backend/types/place';
import { ImageService } from '../../core/image.service';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { fitVideo } from '../../core/markup/fit-video';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { readImages } from '../../core/read-json';
import { PicturesComponent } from '../../core/ui/pictures.component';
import { ContentActionsDirective } from '../../navigation/content-actions/content-actions.directive';
import type { ContentContext } from '../../navigation/content-actions/content-actions';
import { PlatformService } from '../../platform/platform.service';

/** The page that a café has written about itself, in its own style. */
@Component({
  selector: 'app-sale-point-content',
  imports: [ContentActionsDirective, LinkyHtmlExtPipe, PicturesComponent, SafeHtmlPipe],
  template: `
    <div class="point-content" [contentActions]="context()">
      @if (video(); as markup) {
        <div class="point-content__image" [innerHTML]="markup | safeHtml"></div>
      } @else if (images().length) {
        <app-pictures class="point-content__image" [pictures]="images()" />
      }
      <div class="point-content__info">
        <div class="point-content__title" [innerHTML]="item().content_title | safeHtml"></div>
        <div class="point-content__text" [innerHTML]="item().content_text | linkyHtmlExt"></div>
      </div>
    </div>
  `,
  styles: `
    /* The café's own style wins against everything that stands in :where. */
    :host,
    :where(.point-content__image) {
      display: block;
    }

    app-pictures {
      aspect-ratio: 1.5;
    }

    :where(.point-content__info) {
      padding: var(--s-4) var(--s-4) var(--s-6);
      overflow-wrap: break-word;
    }

    :where(.point-content__title) {
      margin-bottom: var(--s-2);
      font: var(--t-title);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointContentComponent extends InlineStyleBase {
  private readonly imageService = inject(ImageService);
  private readonly platform = inject(PlatformService);

  readonly item = input.required<SalePointContentItem>();
  readonly context = input.required<ContentContext>();

  /**
   * Null without a video_url, which sends the template on to the pictures. Otherwise the markup is
   * fitted to the screen's width by the item's ratio: a width of 375 and a ratio of 1.5 give a
   * height of 250.
   */
  protected readonly video = computed(() => {
    const { video_url, image_ratio } = this.item();
    return video_url ? fitVideo(video_url, this.platform.width, image_ratio) : null;
  });
  /**
   * A picture for which the image service gives no address becomes an empty array, which flatMap
   * drops, so the list may be shorter than content_images. When nothing is left, the template
   * draws no picture block.
   */
  protected readonly images = computed(() =>
    readImages(this.item().content_images).flatMap(
      (url) => this.imageService.resizeCoverW({ url, coefficient: 2 }) ?? [],
    ),
  );

  /**
   * Hook of InlineStyleBase. A rule written for ".element .wide" comes out under a generated class
   * such as ".style-1 .wide", which keeps the café's style off the rest of the app.
   */
  protected override inlineCss(): string | undefined {
    return this.item().content_style;
  }
}
