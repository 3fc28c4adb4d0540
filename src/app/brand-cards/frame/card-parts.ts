import { AsyncPipe } from '@angular/common';
import { PhonePipe } from '../../core/phones/phone.pipe';
import { AssetPipe } from './asset.pipe';
import { CardArtDirective } from './card-art.directive';
import { CardTapDirective } from './card-tap.directive';

/** What the templates of cards are written with. */
export const CARD_PARTS = [AssetPipe, AsyncPipe, CardArtDirective, CardTapDirective, PhonePipe] as const;
