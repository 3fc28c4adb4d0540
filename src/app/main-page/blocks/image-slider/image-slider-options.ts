import type { SliderOptions } from '../../../backend/types/main-page';

interface SliderSource {
  data: SliderOptions;
  isFromCart: boolean;
  isFromMainRecommendation: boolean;
  isFromPointList: boolean;
  isOneSlide: boolean;
}

/** What the carousel is told; the backend's options are laid over the defaults. */
export class ImageSliderOptions {
  initialSlide = 0;
  slidesPerView = 1;
  /** In CSS pixels. */
  spaceBetween = 0;
  /** True, or how long a slide stays in milliseconds. */
  autoplay: boolean | number = true;
  loop = false;
  freeMode = false;
  /** Whether the page dots are shown. */
  pager = true;
  showSlideName = true;

  fillData(source: SliderSource): void {
    const { data, isFromPointList, isOneSlide } = source;
    const mayMove = !(isFromPointList && isOneSlide);
    this.autoplay = (mayMove && data.autoplay) || false;
    this.loop = (mayMove && data.loop) || false;
    this.pager = !!data.pager && !source.isFromCart && !source.isFromMainRecommendation;
    this.freeMode = !!data.free_mode;
    this.spaceBetween = wholeNumber(data.space_between) ?? this.spaceBetween;
    this.slidesPerView = wholeNumber(data.slides_per_view) ?? this.slidesPerView;
    // Lets the next slide peek in.
    this.slidesPerView += (wholeNumber(data.slides_offset) ?? 0) / 100;
    this.showSlideName = data.show_slide_name ?? this.showSlideName;
  }
}

/** The backend writes some numbers as text. */
function wholeNumber(value: number | string | undefined): number | undefined {
  const number = parseInt(String(value), 10);
  return number || undefined;
}
