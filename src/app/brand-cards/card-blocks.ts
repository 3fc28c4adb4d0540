import { inject, Injectable, signal, type Type } from '@angular/core';
import type { Variants } from '../../editions/editions';
import { OrgService } from '../core/org/org.service';
import type { CardBlockBase } from './frame/card-block-base';

type CardBlock = Type<CardBlockBase>;

/** The brands' loyalty cards; only the running brand's is downloaded. */
export const CARD_BLOCKS: Variants<() => Promise<CardBlock>> = {
  default: () => import('./default/default-card-block.component').then((m) => m.DefaultCardBlockComponent),
  zelvo: () => import('./editions/zelvo-card-block.component').then((m) => m.ZelvoCardBlockComponent),
  parnix: () => import('./editions/parnix-card-block.component').then((m) => m.ParnixCardBlockComponent),
  virelli: () => import('./editions/virelli-card-block.component').then((m) => m.VirelliCardBlockComponent),
  olmedra: () => import('./editions/olmedra-card-block.component').then((m) => m.OlmedraCardBlockComponent),
  quentova: () => import('./editions/quento-card-block.component').then((m) => m.QuentoCardBlockComponent),
  harfeld: () => import('./editions/harfeld-card-block.component').then((m) => m.HarfeldCardBlockComponent),
  dromsel: () => import('./editions/dromsel-card-block.component').then((m) => m.DromselCardBlockComponent),
  skarvia: () => import('./editions/skarvia-card-block.component').then((m) => m.SkarviaCardBlockComponent),
  tillavo: () => import('./editions/tillavo-card-block.component').then((m) => m.TillavoCardBlockComponent),
  brenik: () => import('./editions/brenik-card-block.component').then((m) => m.BrenikCardBlockComponent),
  yostra: () => import('./editions/yostra-card-block.component').then((m) => m.YostraCardBlockComponent),
  felmaro: () => import('./editions/felmaro-card-block.component').then((m) => m.FelmaroCardBlockComponent),
  custeva: () => import('./editions/custeva-card-block.component').then((m) => m.CustevaCardBlockComponent),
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
