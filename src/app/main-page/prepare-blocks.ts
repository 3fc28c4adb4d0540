import type { BlockStyle, MainPageBlock, Slide, SliderBlock } from '../backend/types/main-page';
import { PRODUCT_PICTURE, productSlide } from '../ordering/catalog/product-slide';

/** The answer's blocks as the page shows them; `margins`, where given, overrule those of each block. */
export function prepareBlocks(
  blocks: readonly MainPageBlock[],
  margins: Pick<BlockStyle, 'marginHorizontal' | 'marginVertical'> | undefined,
): MainPageBlock[] {
  return blocks.map((block) => {
    const style = {
      ...block.style,
      marginHorizontal: margins?.marginHorizontal ?? block.style?.marginHorizontal,
      marginVertical: margins?.marginVertical ?? block.style?.marginVertical,
    };
    if (block.type !== 'slider') {
      return { ...block, style };
    }
    return block.cashbox_products
      ? recommendationSlider(block, style)
      : { ...block, style, is_from_main_recommendation: false };
  });
}

/** A slider with till products offers them to be ordered as well. */
function recommendationSlider(source: SliderBlock, style: BlockStyle | undefined): SliderBlock {
  const products = (source.cashbox_products ?? []).map((product): Slide => ({
    ...productSlide(product, source.id),
    showcase_id: product.product_showcase_id,
    element_code: product.element_code,
  }));
  return {
    type: 'slider',
    title: 'Добавьте к заказу',
    slider_options: source.slider_options,
    image_param: PRODUCT_PICTURE,
    style,
    is_from_main_recommendation: true,
    slider_content: [...source.slider_content, ...products],
  };
}

/**
 * The new blocks, with the old object in place of each that is still the same. The page redraws by
 * object, so a refresh touches only what changed: sliders keep their place and pictures don't blink.
 */
export function keepUnchanged(
  shown: readonly MainPageBlock[],
  fresh: readonly MainPageBlock[],
): MainPageBlock[] {
  const known = new Map<string, MainPageBlock[]>();
  for (const block of shown) {
    const key = JSON.stringify(block);
    known.set(key, [...(known.get(key) ?? []), block]);
  }
  return fresh.map((block) => known.get(JSON.stringify(block))?.shift() ?? block);
}
