/*
 * Draws a row of picture slides and, once the page is in view, lets a carousel move it. The block
 * input and the flags for the place it stands in are turned into slideOptions, from which the
 * picture size, the inline CSS and the carousel settings follow. Taps go through BlockTapService,
 * whose answer may ask the parent to close its modal. The carousel reports back through the stops
 * and current signals and the onSlide output.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { EmblaCarouselType } from 'embla-carousel';
import type { Slide, SliderBlock } from '../../../backend/types/main-page';
import { AppMetricaIdDirective } from '../../../core/analytics/app-metrica-id.directive';
import { ImageService } from '../../../core/image.service';
import { InlineStyleBase } from '../../../core/inline-style/inline-style-base';
import { cutText } from '../../../core/texts';
import { oneRun } from '../../../core/one-run';
import { PlatformService } from '../../../platform/platform.service';
import { SplashScreenDevice } from '../../../platform/splash-screen-device';
import { blockFrameCss, blockWidth, pictureRatio } from '../block-size';
import { BlockTapService } from '../block-tap.service';
import { FadeInDirective } from '../fade-in.directive';
import { ImageSliderOptions } from './image-slider-options';
import { PointSlideComponent } from './point-slide.component';

/**
 * Actions that answer on the whole slide, use the slide's own title and offer guests to sign in.
 */
const SHOP_ACTIONS = ['shop_product', 'shop_group'];

/** A slider of pictures, each with an action of its own: on the main page, the cart and the product view. */
@Component({
  selector: 'main-page-block-image-slider',
  imports: [AppMetricaIdDirective, FadeInDirective, NgTemplateOutlet, PointSlideComponent],
  templateUrl: './image-slider-block.component.html',
  styleUrl: './image-slider-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageSliderBlockComponent extends InlineStyleBase {
  private readonly platform = inject(PlatformService);
  private readonly images = inject(ImageService);
  private readonly taps = inject(BlockTapService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly splashScreen = inject(SplashScreenDevice);

  readonly block = input.required<SliderBlock>();
  readonly isFromCart = input(false);
  readonly isFromPointList = input(false);
  readonly isFromItemPage = input(false);
  /**
   * Set by the block table on the main page. It switches the dots off and lets product names run
   * to 20 instead of 17 before they are cut.
   */
  readonly isFromMainRecommendation = input(false);

  readonly putInCart = output<{ productId: string; sliderId: string }>();
  /** The slide that came into view. */
  readonly onSlide = output<Partial<Slide>>();
  readonly closeSliderModal = output<void>();

  private readonly slider = viewChild.required<ElementRef<HTMLElement>>('slider');

  /**
   * Builds a fresh object each time, so nothing of an earlier block lingers in the defaults.
   * Without slider_options those defaults stay as they are: one slide in view, autoplay and dots
   * on.
   */
  protected readonly slideOptions = computed(() => {
    const options = new ImageSliderOptions();
    const { slider_options: data, slider_content: slides } = this.block();
    const isOneSlide = slides?.length === 1;
    const offMainPage = this.isFromCart() || this.isFromItemPage() || this.isFromPointList();
    if (data) {
      // A lone slide off the main page is widened to the row and held still. Its slides_offset
      // still counts: with 30 it ends up at 1.3 slides per view, not 1.
      options.fillData({
        data: isOneSlide && offMainPage ? { ...data, slides_per_view: 1, autoplay: false } : data,
        isFromCart: this.isFromCart(),
        isFromMainRecommendation: this.isFromMainRecommendation(),
        isFromPointList: this.isFromPointList(),
        isOneSlide,
      });
    }
    return options;
  });

  protected readonly slides = computed(() => {
    const size = this.pictureSize();
    return this.block().slider_content.map((data) => ({
      data,
      file: this.images.resizeCover({ url: data.file, ...size, coefficient: 2 }),
      pictureId: data.action_code ? `${data.action_code}-_-_-${data.action_params ?? ''}` : '',
    }));
  });

  /** Where the row comes to rest: at every slide, until the carousel knows better. */
  protected readonly stops = linkedSignal<readonly unknown[]>(() => this.slides());
  /** The stop in view. */
  protected readonly current = signal(0);
  /**
   * Stays undefined until startCarousel is through, and for good when there are fewer than two
   * slides.
   */
  protected carousel?: EmblaCarouselType;

  private readonly pictureSize = computed(() => {
    const { slidesPerView, spaceBetween } = this.slideOptions();
    const { image_param: size, style } = this.block();
    // The gap is taken off each slide's share. With a width of 360, 2.3 slides and a gap of 12
    // this gives 156.5 - 12, rounded to 145, and at a ratio of 2 a height of 73.
    const width = Math.round(blockWidth(this.platform.width, style) / slidesPerView - spaceBetween);
    return { width, height: Math.round(width / pictureRatio(size)) };
  });

  constructor() {
    super();
    // The slider element is a required view child and can't be read before the view has been
    // rendered.
    afterNextRender(() => this.startCarousel());
  }

  protected formatProductName(name: string | undefined): string {
    return cutText(name, this.isFromMainRecommendation() ? 20 : 17);
  }

  /** Products and groups answer anywhere on their slide, everything else on the picture alone. */
  protected readonly choose = oneRun(async (event: Event, slide: Slide): Promise<void> => {
    const { action_code: code, action_params: param } = slide;
    const isShopAction = SHOP_ACTIONS.includes(code ?? '');
    // The target is tested for clicks alone; an event of another type passes wherever it happened.
    const isBesidePicture = event.type === 'click' && !(event.target instanceof HTMLImageElement);
    // Over a dish's card no other one opens, and so none may have a say in whose food it will be.
    const isOverCard = this.isFromItemPage() && code === 'shop_product';
    if ((!isShopAction && isBesidePicture) || isOverCard) {
      return;
    }
    // An empty upper_block_product_showcase_id falls through to showcase_id as well. The closeAll
    // option matters when the tap opens a content item as a sheet; its answer then comes back
    // here.
    const answer = await this.taps.run(
      {
        code,
        param,
        title: isShopAction ? slide.title : this.block().title,
        showcaseId: slide.upper_block_product_showcase_id || slide.showcase_id,
      },
      { closeAll: true, offerLogin: isShopAction },
    );
    // A stopped tap answers false, and other answers leave the modal open too.
    if (answer === 'isActionAndCloseModals') {
      this.closeSliderModal.emit();
    }
  });

  protected add(event: Event, { action_params, parent_slider_id }: Slide): void {
    // Keeps the event from bubbling to the elements around, whose own handlers would otherwise run
    // as well.
    event.stopPropagation();
    this.putInCart.emit({
      productId: action_params ?? '',
      sliderId: String(parent_slider_id ?? ''),
    });
  }

  protected override inlineCss(): string {
    const block = this.block();
    const { slidesPerView, spaceBetween } = this.slideOptions();
    const active = block.style?.buttonBackgroundColor;
    // Order counts here: the edge-to-edge rules repeat the margin selector of the frame and must
    // follow it to win, and customCss comes last to override both. A lone slide with an offset, at
    // 1.3 per view, counts as a row of several.
    return `
      ${blockFrameCss(block, '.element .swiper')}
      ${slidesPerView > 1 ? edgeToEdgeCss(block) : ''}
      .element { --slides: ${slidesPerView}; --gap: ${spaceBetween}px; }
      .element .slider-image-wrapper { aspect-ratio: ${pictureRatio(block.image_param)}; }
      ${active ? `.element .swiper-pagination-bullet-active { background: ${active}; }` : ''}
      ${block.style?.customCss ?? ''}`;
  }

  private async startCarousel(): Promise<void> {
    // A single slide has nowhere to go, so the carousel code isn't even loaded.
    if (this.slides().length < 2) {
      return;
    }
    // Nobody can swipe beneath the splash screen.
    await this.splashScreen.uncovered;
    const { startCarousel } = await import('./carousel');
    // The block may have been destroyed during the two waits above; a carousel started now would
    // cling to an element that has left the page.
    if (this.destroyRef.destroyed) {
      return;
    }
    const carousel = startCarousel(this.slider().nativeElement, this.slideOptions());
    // There can be fewer stops than slides, as the last slides may come into view together and
    // share one.
    const countStops = () => this.stops.set(carousel.scrollSnapList());
    countStops();
    // The carousel starts itself anew when its slides or its size change, so the stops are counted
    // again.
    carousel.on('reInit', countStops).on('select', () => {
      const index = carousel.selectedScrollSnap();
      this.current.set(index);
      this.onSlide.emit(this.slides()[index]?.data ?? {});
    });
    this.carousel = carousel;
    // Ends the listeners and the autoplay timer along with the block.
    this.destroyRef.onDestroy(() => carousel.destroy());
  }
}

/** A row of several slides runs on to the edges of the screen, and starts in line with all else. */
function edgeToEdgeCss({ style = {} }: SliderBlock): string {
  const { marginVertical = 0, marginHorizontal = 0, borderWidthHorizontal } = style;
  // A block with side borders keeps its frame, as the borders have to stay in sight. Otherwise a
  // side margin of 16 moves from the element into the row as padding: the first slide still starts
  // at 16, but the row scrolls to the screen's edge.
  return borderWidthHorizontal
    ? ''
    : `.element { margin: ${marginVertical}px 0; }
      .element .swiper { padding: 0 ${marginHorizontal}px; border-radius: 0; }
      .element .recommend-slider-title { margin-inline: ${marginHorizontal}px; }`;
}
