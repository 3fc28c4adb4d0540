import Swiper from 'swiper';
import { A11y, Autoplay, FreeMode, Pagination } from 'swiper/modules';
import type { ImageSliderOptions } from './image-slider-options';

const SLIDE_STAYS_MS = 4000;

/** Makes a row of slides follow the finger. Loaded after the page is drawn: the row looks the same without it. */
export function startCarousel(
  slider: HTMLElement,
  options: ImageSliderOptions,
  onChange: (index: number) => void,
): Swiper {
  const pagination = slider.querySelector<HTMLElement>('.swiper-pagination');
  const holdStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const { autoplay } = options;
  return new Swiper(slider, {
    modules: [A11y, Autoplay, FreeMode, Pagination],
    initialSlide: options.initialSlide,
    speed: options.speed,
    slidesPerView: options.slidesPerView,
    spaceBetween: options.spaceBetween,
    loop: options.loop,
    freeMode: options.freeMode,
    autoplay:
      autoplay && !holdStill
        ? { delay: autoplay === true ? SLIDE_STAYS_MS : autoplay, disableOnInteraction: false }
        : false,
    pagination: pagination ? { el: pagination, clickable: true } : false,
    a11y: { slideRole: '', slideLabelMessage: '', paginationBulletMessage: 'Слайд {{index}}' },
    on: { slideChange: ({ realIndex }) => onChange(realIndex) },
  });
}
