import { AssetPipe } from './asset.pipe';
import { CardArtDirective } from './card-art.directive';
import { CardTapDirective } from './card-tap.directive';

/** What the template of every card is written with. */
export const CARD_PARTS = [AssetPipe, CardArtDirective, CardTapDirective] as const;
