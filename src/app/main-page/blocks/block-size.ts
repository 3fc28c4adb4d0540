import type { BlockStyle, ImageSize, MainPageBlock } from '../../backend/types/main-page';

/** Width in CSS pixels that a block's content has on the screen. */
export function blockWidth(screenWidth: number, style: BlockStyle = {}): number {
  return screenWidth - 2 * (style.marginHorizontal ?? 0) - 2 * (style.borderWidthHorizontal ?? 0);
}

/** Width divided by height of a block's pictures. */
export function pictureRatio(size: Partial<ImageSize> | undefined): number {
  return size?.width && size.height ? size.width / size.height : 2;
}

/** The CSS that blocks share: margins around them, borders at the sides of `content`. */
export function blockFrameCss({ style = {} }: Pick<MainPageBlock, 'style'>, content: string): string {
  return `
    .element { margin: ${style.marginVertical ?? 0}px ${style.marginHorizontal ?? 0}px; }
    ${content} {
      border: 0 solid ${style.borderColor ?? 'transparent'};
      border-width: 0 ${style.borderWidthHorizontal ?? 0}px;
    }`;
}
