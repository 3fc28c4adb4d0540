import { inject, Injectable, signal, type Type } from '@angular/core';
import { OrgService } from '../core/org/org.service';
import type { CardBlockBase } from './frame/card-block-base';

type CardBlock = Type<CardBlockBase>;
type BrandFlag = Extract<keyof OrgService, `is${Capitalize<string>}`>;

/** The brands with a loyalty card of their own; the first one whose flag is true counts. */
const BRAND_CARDS: readonly [flag: BrandFlag, load: () => Promise<CardBlock>][] = [
  [
    'isTarnovel',
    () => import('./editions/tarnovel-card-block.component').then((m) => m.TarnovelCardBlockComponent),
  ],
  [
    'isQuorvik',
    () => import('./editions/quorvik-card-block.component').then((m) => m.QuorvikCardBlockComponent),
  ],
];

const defaultCard = (): Promise<CardBlock> =>
  import('./default/default-card-block.component').then((m) => m.DefaultCardBlockComponent);

/** Loads the one card that this build shows. */
@Injectable({ providedIn: 'root' })
export class CardBlocks {
  private readonly org = inject(OrgService);
  private readonly loaded = signal<CardBlock | undefined>(undefined);

  /** Unset until it has been loaded. */
  readonly component = this.loaded.asReadonly();

  async load(): Promise<void> {
    if (!this.loaded()) {
      const [, brandCard] = BRAND_CARDS.find(([flag]) => this.org[flag]) ?? [];
      this.loaded.set(await (brandCard ?? defaultCard)());
    }
  }
}
