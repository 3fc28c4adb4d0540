import EmblaCarousel, { type EmblaCarouselType } from 'embla-carousel';
import Autoplay from 'embla-carousel-autoplay';
import type { ImageSliderOptions } from './image-slider-options';

const SLIDE_STAYS_MS = 4000;

/** Makes a row of slides follow the finger. Loaded after the page is drawn: the row looks the same without it. */
export function startCarousel(slider: HTMLElement, options: ImageSliderOptions): EmblaCarouselType {
  const { autoplay, freeMode, initialSlide, loop } = options;
  const holdStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const delay = autoplay === true ? SLIDE_STAYS_MS : Number(autoplay);
  return EmblaCarousel(
    slider,
    { align: 'start', dragFree: freeMode, loop, startIndex: initialSlide },
    delay && !holdStill ? [Autoplay({ delay, stopOnInteraction: false })] : [],
  );
}
