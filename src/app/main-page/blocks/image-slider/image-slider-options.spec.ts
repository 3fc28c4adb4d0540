/*
 * Runs fillData on fresh options for one case after another and compares the fields that the case
 * names. Each case lays its own place flags over a neutral source, so a row states just what sets
 * it apart.
 */
import type { SliderOptions } from '../../../backend/types/main-page';
import { ImageSliderOptions } from './image-slider-options';

const source = {
  isFromCart: false,
  isFromMainRecommendation: false,
  isFromPointList: false,
  isOneSlide: false,
};

// In the first case "2" is parsed to 2 and an offset of 30 adds 0.3, which makes 2.3. Its autoplay
// and pager end up false although they default to true, because fillData overwrites both even when
// the backend leaves them out.
it.each<[string, SliderOptions, Partial<typeof source>, Partial<ImageSliderOptions>]>([
  [
    'lets the next slide peek in, numbers as text',
    { slides_per_view: '2' as unknown as number, slides_offset: 30, space_between: 12 },
    {},
    { slidesPerView: 2.3, spaceBetween: 12, autoplay: false, loop: false, pager: false },
  ],
  [
    'has dots on the main page',
    { pager: true, autoplay: true, loop: true },
    {},
    { pager: true, autoplay: true, loop: true },
  ],
  ['has no dots under the cart', { pager: true }, { isFromCart: true }, { pager: false }],
  [
    'has no dots among recommendations',
    { pager: true },
    { isFromMainRecommendation: true },
    { pager: false },
  ],
  [
    'keeps a lone sale point still',
    { autoplay: true, loop: true },
    { isFromPointList: true, isOneSlide: true },
    { autoplay: false, loop: false },
  ],
  ['keeps a name switched off', { show_slide_name: false }, {}, { showSlideName: false }],
])('%s', (_, data, place, expected) => {
  const options = new ImageSliderOptions();
  options.fillData({ ...source, ...place, data });
  expect(options).toMatchObject(expected);
});
