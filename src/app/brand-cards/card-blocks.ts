/*
 * Keeps a lazy loader for each brand's loyalty card and hands the running brand's card class to
 * the app through a signal. CardBlocks lets the organization service pick the loader and runs it
 * in two steps: fetch starts the download early and drops the result, while load waits until the
 * app is ready, runs the loader and publishes the class. A module that has been imported is kept
 * by the module loader, so the second step doesn't download the same card again.
 */
import { inject, Injectable, signal, type Type } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Variants } from '../../editions/editions';
import { AppStateService } from '../core/app-state/app-state.service';
import { OrgService } from '../core/org/org.service';
import type { CardBlockBase } from './frame/card-block-base';
// Comes with the app, so that a card is one file more and not four.
import './frame/card-block-base';
import './frame/card-parts';

/**
 * The component class itself, not an instance: whoever reads it still has to create the component
 * and set its inputs.
 */
type CardBlock = Type<CardBlockBase>;

/** The brands' loyalty cards; only the running brand's is downloaded. */
export const CARD_BLOCKS: Variants<() => Promise<CardBlock>> = {
  // The arrow function puts the import off until somebody calls the entry; a bare import() here
  // would download the cards as soon as the table is built. The path is written out in each entry
  // because the bundler can split a card into its own chunk only when it can read the path at
  // build time.
  default: () => import('./default/default-card-block.component').then((m) => m.DefaultCardBlockComponent),
  zelvo: () => import('./editions/zelvo-card-block.component').then((m) => m.ZelvoCardBlockComponent),
  parnix: () => import('./editions/parnix-card-block.component').then((m) => m.ParnixCardBlockComponent),
  virelli: () => import('./editions/virelli-card-block.component').then((m) => m.VirelliCardBlockComponent),
  olmedra: () => import('./editions/olmedra-card-block.component').then((m) => m.OlmedraCardBlockComponent),
  // The key differs from the spelling in the path and the class. The key is what the lookup by
  // edition name goes by, so the two spellings can't be swapped for each other.
  quentova: () => import('./editions/quento-card-block.component').then((m) => m.QuentoCardBlockComponent),
  harfeld: () => import('./editions/harfeld-card-block.component').then((m) => m.HarfeldCardBlockComponent),
  dromsel: () => import('./editions/dromsel-card-block.component').then((m) => m.DromselCardBlockComponent),
  skarvia: () => import('./editions/skarvia-card-block.component').then((m) => m.SkarviaCardBlockComponent),
  tillavo: () => import('./editions/tillavo-card-block.component').then((m) => m.TillavoCardBlockComponent),
  brenik: () => import('./editions/brenik-card-block.component').then((m) => m.BrenikCardBlockComponent),
  yostra: () => import('./editions/yostra-card-block.component').then((m) => m.YostraCardBlockComponent),
  felmaro: () => import('./editions/felmaro-card-block.component').then((m) => m.FelmaroCardBlockComponent),
  custeva: () => import('./editions/custeva-card-block.component').then((m) => m.CustevaCardBlockComponent),
  nordaki: () => import('./editions/nordaki-card-block.component').then((m) => m.NordakiCardBlockComponent),
  ambrelt: () => import('./editions/ambrelt-card-block.component').then((m) => m.AmbreltCardBlockComponent),
  pexora: () => import('./editions/pexora-card-block.component').then((m) => m.PexoraCardBlockComponent),
  gavreloGroup: () =>
    import('./editions/gavrelogroup-card-block.component').then((m) => m.GavreloGroupCardBlockComponent),
  lumisk: () => import('./editions/lumisk-card-block.component').then((m) => m.LumiskCardBlockComponent),
  ostravel: () =>
    import('./editions/ostravel-card-block.component').then((m) => m.OstravelCardBlockComponent),
  kelvora: () => import('./editions/kelvora-card-block.component').then((m) => m.KelvoraCardBlockComponent),
  brovink: () => import('./editions/brovink-card-block.component').then((m) => m.BrovinkCardBlockComponent),
  // This entry and the next take other classes from the module that the entry above imports. A
  // change in that module therefore reaches three editions, though each shows a class of its own.
  brovinkKz: () =>
    import('./editions/brovink-card-block.component').then((m) => m.BrovinkKzCardBlockComponent),
  brovinkBy: () =>
    import('./editions/brovink-card-block.component').then((m) => m.BrovinkByCardBlockComponent),
  sorvane: () => import('./editions/sorvane-card-block.component').then((m) => m.SorvaneCardBlockComponent),
  // Shares its module with the entry above and differs only in the class it takes.
  sorvaneUz: () =>
    import('./editions/sorvane-card-block.component').then((m) => m.SorvaneUzCardBlockComponent),
  teplarn: () => import('./editions/teplarn-card-block.component').then((m) => m.TeplarnCardBlockComponent),
  kavrel: () => import('./editions/kavrel-card-block.component').then((m) => m.KavrelCardBlockComponent),
  misvalt: () => import('./editions/misvalt-card-block.component').then((m) => m.MisvaltCardBlockComponent),
  wistral: () => import('./editions/wistral-card-block.component').then((m) => m.WistralCardBlockComponent),
  penvira: () => import('./editions/penvira-card-block.component').then((m) => m.PenviraCardBlockComponent),
  grelmont: () =>
    import('./editions/grelmont-card-block.component').then((m) => m.GrelmontCardBlockComponent),
  vonnik: () => import('./editions/vonnik-card-block.component').then((m) => m.VonnikCardBlockComponent),
  talvesa: () => import('./editions/talvesa-card-block.component').then((m) => m.TalvesaCardBlockComponent),
  rumbold: () => import('./editions/rumbold-card-block.component').then((m) => m.RumboldCardBlockComponent),
  kestrava: () =>
    import('./editions/kestrava-card-block.component').then((m) => m.KestravaCardBlockComponent),
  molvik: () => import('./editions/molvik-card-block.component').then((m) => m.MolvikCardBlockComponent),
  brastel: () => import('./editions/brastel-card-block.component').then((m) => m.BrastelCardBlockComponent),
  jorvel: () => import('./editions/jorvel-card-block.component').then((m) => m.JorvelCardBlockComponent),
  faldren: () => import('./editions/faldren-card-block.component').then((m) => m.FaldrenCardBlockComponent),
  nuvelo: () => import('./editions/nuvelo-card-block.component').then((m) => m.NuveloCardBlockComponent),
  prastov: () => import('./editions/prastov-card-block.component').then((m) => m.PrastovCardBlockComponent),
  selvik: () => import('./editions/selvik-card-block.component').then((m) => m.SelvikCardBlockComponent),
  tarnovel: () =>
    import('./editions/tarnovel-card-block.component').then((m) => m.TarnovelCardBlockComponent),
  quorvik: () => import('./editions/quorvik-card-block.component').then((m) => m.QuorvikCardBlockComponent),
};

/** Loads the one card that this build shows. */
@Injectable({ providedIn: 'root' })
export class CardBlocks {
  private readonly appState = inject(AppStateService);
  private readonly org = inject(OrgService);
  /**
   * Written only by load; the outside gets the read-only view, so no other code can swap the card.
   */
  private readonly loaded = signal<CardBlock | undefined>(undefined);

  /** Unset until it has been loaded. */
  readonly component = this.loaded.asReadonly();

  /** Sends for the card's code while the app still starts around it. */
  fetch(): void {
    // The result isn't put into the signal, because this runs without waiting for readyToLoad and
    // may pick the card of another organization than the one this run ends up with. A failed
    // download is swallowed here to avoid an unhandled rejection; load runs the loader again and
    // passes its own failure to its caller.
    this.org
      .variant(CARD_BLOCKS)()
      .catch(() => undefined);
  }

  /**
   * Does nothing once a card is set. Calls that overlap before that both pass the check, and for
   * the same variant they set the same class, which the signal doesn't report as a change. When
   * the import fails, the signal stays unset, so a later call goes through all the steps again.
   */
  async load(): Promise<void> {
    if (!this.loaded()) {
      // Where there are several, the organization of this run is known only then.
      await firstValueFrom(this.appState.readyToLoad);
      // The variant is picked anew after the wait, not taken over from fetch. The first pair of
      // brackets picks the loader, the second runs it.
      this.loaded.set(await this.org.variant(CARD_BLOCKS)());
    }
  }
}
