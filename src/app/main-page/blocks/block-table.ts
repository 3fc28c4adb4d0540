import type { Type } from '@angular/core';
import type { MainPageBlock } from '../../backend/types/main-page';
import { MainPageCardBlockComponent } from '../../brand-cards/main-page-card-block.component';
import type { MainPageModel } from '../../core/main-page/main-page.model';

type BlockOf<T extends MainPageBlock['type']> = Extract<MainPageBlock, { type: T }>;

interface BlockEntry<B extends MainPageBlock> {
  /** Id of the block's element, which brands' own styles address. */
  id: string;
  /** For the first picture. */
  component?: Type<unknown>;
  /** In place of `component`, for all that comes behind it. */
  load?: () => Promise<Type<unknown>>;
  /** What the component gets besides its block. */
  inputs?: (block: B, place: { data: MainPageModel; index: number }) => Record<string, unknown>;
  /** Whether the page shows the block; without it always. */
  isShown?: (block: B, data: MainPageModel) => boolean;
}

type BlockTable = { readonly [T in MainPageBlock['type']]: BlockEntry<BlockOf<T>> };

/** How each type of block is drawn. One that only a newer backend knows shows nothing. */
const BLOCKS: BlockTable = {
  balance: {
    id: 'main-page-block-balance',
    component: MainPageCardBlockComponent,
    inputs: (_, { data }) => ({ data }),
  },
  image_with_buttons: {
    id: 'main-page-block-image',
    load: () =>
      import('./image-with-buttons/image-with-buttons-block.component').then(
        (m) => m.ImageWithButtonsBlockComponent,
      ),
  },
  slider: {
    id: 'main-page-block-slider',
    load: () =>
      import('./image-slider/image-slider-block.component').then((m) => m.ImageSliderBlockComponent),
    inputs: (block) => ({ isFromMainRecommendation: !!block.is_from_main_recommendation }),
    isShown: ({ slider_options }) => ['all', 'main'].includes(slider_options?.show_slider_mode ?? ''),
  },
  text: {
    id: 'main-page-block-text',
    load: () => import('./text/text-block.component').then((m) => m.TextBlockComponent),
  },
  block_with_buttons: {
    id: 'main-page-block-buttons',
    load: () => import('./buttons/buttons-block.component').then((m) => m.ButtonsBlockComponent),
  },
  shtamps: {
    id: 'main-page-block-shtamps',
    load: () =>
      import('../../loyalty/stamps/main-page-block-shtamps.component').then(
        (m) => m.MainPageBlockShtampsComponent,
      ),
    inputs: () => ({ isFromMain: true }),
    isShown: ({ data = [] }, { isLoggedIn }) =>
      isLoggedIn() && !data.some((promotion) => promotion.hide_block_on_main),
  },
  widget: {
    id: 'main-page-block-widget',
    load: () => import('./widget/widget-block.component').then((m) => m.WidgetBlockComponent),
    inputs: (_, { index }) => ({ index }),
  },
};

export function blockEntry(block: MainPageBlock): BlockEntry<MainPageBlock> | undefined {
  return BLOCKS[block.type] as BlockEntry<MainPageBlock> | undefined;
}

export function isBlockShown(block: MainPageBlock, data: MainPageModel): boolean {
  const entry = blockEntry(block);
  return !!entry && (entry.isShown?.(block, data) ?? true);
}
