/*
 * Builds the block's style text from its sizes, colours and spacings. Whatever the backend leaves
 * out falls back to zero or to a neutral value, so a block without a style still gives valid
 * rules.
 */
import type { ImageWithButtonsBlock } from '../../../backend/types/main-page';
import { cssUrl } from '../../../core/css-url';

/** Lays the buttons over the picture: two rows of two, and `button0` alone below them. */
export function imageWithButtonsCss(block: ImageWithButtonsBlock, picture: string | null): string {
  const { style = {}, image_param: size } = block;
  const { borderWidthVertical: vertical = 0, borderWidthHorizontal: horizontal = 0 } = style;
  const { buttonHeight: height = 0, buttonInnerSpacing: inner = 0, buttonOuterSpacing: outer = 0 } = style;

  // With outer 10, height 40 and inner 8 a row is 58. Without `button0` the two pairs stand 10 and
  // 58 from the bottom; with it they move up to 58 and 116.
  const row = outer + height + inner;
  const lower = block.button0 ? row : outer;
  const upper = block.button0 ? 2 * row : row;
  // Each half stops `inner / 2` short of the middle, so an inner spacing of 8 leaves 4 on either
  // side.
  const left = (bottom: number) =>
    `left: ${outer}px; right: calc(50% + ${inner / 2}px); bottom: ${bottom}px;`;
  const right = (bottom: number) =>
    `left: calc(50% + ${inner / 2}px); right: ${outer}px; bottom: ${bottom}px;`;

  // The box is `content-box`, so its borders come on top of the height and are taken off here
  // first.
  const pictureHeight =
    size && size.width > 0 && size.height > 0
      ? `aspect-ratio: ${size.width} / ${size.height}`
      : `height: ${(style.height ?? 0) - 2 * vertical}px`;

  // `customCss` stands last, so that it wins over the rules above that are equally specific.
  return `
    .element { margin: ${style.marginVertical ?? 0}px ${style.marginHorizontal ?? 0}px; }
    .element .block {
      box-sizing: content-box;
      ${pictureHeight};
      ${picture ? `background-image: ${cssUrl(picture)};` : ''}
      border: 0 solid ${style.borderColor ?? 'transparent'};
      border-width: ${vertical}px ${horizontal}px;
    }
    .element .block-button {
      height: ${height}px;
      color: ${style.buttonTextColor ?? 'inherit'};
      background: ${style.buttonBackgroundColor ?? 'transparent'};
      opacity: ${style.buttonOpacity ?? 1};
    }
    .element .button0 { left: ${outer}px; right: ${outer}px; bottom: ${outer}px; }
    .element .button1 { ${left(upper)} }
    .element .button2 { ${right(upper)} }
    .element .button3 { ${left(lower)} }
    .element .button4 { ${right(lower)} }
    ${style.customCss ?? ''}`;
}
