import { computed, Directive, inject, input } from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';
import { cssUrl } from '../../core/css-url';
import { ImageService } from '../../core/image.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { PlatformService } from '../../platform/platform.service';

/** Artwork behind a part of a card, in the size in which it was drawn. */
export interface CardArt {
  /** Path in the asset store; without one the part only gets the height. */
  readonly picture: string;
  /** Where the picture is kept instead. */
  readonly host?: string;
  readonly width: number;
  readonly height: number;
  /** How often the block's side margin narrows the artwork, and what counts when there is none. */
  readonly margin?: readonly [times: 1 | 2, unset: number];
  /** Height at which the copy is asked for, where it isn't the height shown. */
  readonly copyHeight?: number;
  /** Pixels of the copy for one of the screen. */
  readonly density?: number;
}

/** Lays artwork behind an element and gives it the artwork's height, scaled to the screen. */
@Directive({
  selector: '[cardArt]',
  host: {
    class: 'card-art',
    '[class.filled]': "artFit() === 'cover'",
    '[style.height.px]': 'height()',
    '[style.background]': 'background()',
  },
})
export class CardArtDirective {
  private readonly platform = inject(PlatformService);
  private readonly images = inject(ImageService);
  private readonly style = inject(StyleStateService);

  readonly cardArt = input.required<CardArt>();
  /** Whether the artwork fills an element of another shape, or is seen whole. */
  readonly artFit = input<'cover' | 'contain'>('contain');

  private readonly scale = computed(() => {
    const { width, margin: [times, unset] = [1, 0] } = this.cardArt();
    return (this.platform.width - times * (this.style.getBlockBalanceHorizontalMargin() || unset)) / width;
  });

  protected readonly height = computed(() => this.cardArt().height * this.scale());

  protected readonly background = computed(() => {
    const { picture, host = ASSET_STORE, height, copyHeight = height, density = 2 } = this.cardArt();
    const copy = this.images.resizeCoverH({
      url: picture && host + picture,
      height: copyHeight * this.scale(),
      coefficient: density,
    });
    return copy && `${cssUrl(copy)} center / ${this.artFit()} no-repeat`;
  });
}
