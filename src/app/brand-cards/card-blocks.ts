import { inject, Injectable, signal, type Type } from '@angular/core';
import type { Variants } from '../../editions/editions';
import { OrgService } from '../core/org/org.service';
import type { CardBlockBase } from './frame/card-block-base';

type CardBlock = Type<CardBlockBase>;

/** The brands' loyalty cards; only the running brand's is downloaded. */
export const CARD_BLOCKS: Variants<() => Promise<CardBlock>> = {
  default: () => import('./default/default-card-block.component').then((m) => m.DefaultCardBlockComponent),
  tarnovel: () =>
    import('./editions/tarnovel-card-block.component').then((m) => m.TarnovelCardBlockComponent),
  quorvik: () => import('./editions/quorvik-card-block.component').then((m) => m.QuorvikCardBlockComponent),
};

/** Loads the one card that this build shows. */
@Injectable({ providedIn: 'root' })
export class CardBlocks {
  private readonly org = inject(OrgService);
  private readonly loaded = signal<CardBlock | undefined>(undefined);

  /** Unset until it has been loaded. */
  readonly component = this.loaded.asReadonly();

  async load(): Promise<void> {
    if (!this.loaded()) {
      this.loaded.set(await this.org.variant(CARD_BLOCKS)());
    }
  }
}
