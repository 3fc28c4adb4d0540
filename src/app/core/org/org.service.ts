/*
 * Compares the organization id in the page globals with the ids listed in EDITIONS and so answers
 * which brand is running. isOrg makes the comparison, isEdition repeats it over the ids of one
 * record, and the rest, apart from orgId, builds on those two. The edition and variant lookups
 * search for the first record that matches, while the flags test one named record each. Nothing is
 * cached, so apart from orgId an answer is worked out anew whenever it is asked for.
 */
import { Injectable } from '@angular/core';
import { EDITIONS, type Edition, type EditionName, type Variants } from '../../../editions/editions';
import { pageGlobals } from '../../platform/page-globals';

/** Tells which client brand this build is, and what is special about it. */
@Injectable({ providedIn: 'root' })
export class OrgService {
  /**
   * Read once, when the service is created; callers get a string even when the page sets no id.
   */
  readonly orgId = pageGlobals.ORGANIZATION_ID ?? '';

  isOrg(id: string): boolean {
    // Compares with the page global itself and not with orgId, so while the id is unset no string
    // matches.
    return id === pageGlobals.ORGANIZATION_ID;
  }

  /** The brand's record; empty for a brand without pieces of its own. */
  get edition(): Partial<Edition> {
    const name = this.editionName;
    // A brand found in no record gets an empty object and not undefined, so callers can read a
    // field at once but must expect it to be missing.
    return name ? EDITIONS[name] : {};
  }

  /** What the brand has of something that differs by brand. */
  variant<T>(variants: Variants<T>): T {
    // Falls back twice: a brand without a record asks for 'default' directly, and a brand whose
    // record has no entry in variants gets undefined first and then the default. With ??, an entry
    // of false or 0 counts as the brand's own and stays.
    return variants[this.editionName ?? 'default'] ?? variants.default;
  }

  private get editionName(): EditionName | undefined {
    // Key order decides: if two records listed the same id, the first would supply edition and
    // variant, though the flags of both would be true.
    return (Object.keys(EDITIONS) as EditionName[]).find((name) => this.isEdition(EDITIONS[name]));
  }

  private isEdition({ ids }: Edition): boolean {
    // A brand may run under several ids, and one match is enough; an empty list matches nothing.
    return ids.some((id) => this.isOrg(id));
  }

  /**
   * This flag and those below go past editionName straight to one record, so key order doesn't
   * matter to them.
   */
  get isZelvo(): boolean {
    return this.isEdition(EDITIONS.zelvo);
  }

  get isParnix(): boolean {
    return this.isEdition(EDITIONS.parnix);
  }

  get isOlmedra(): boolean {
    return this.isEdition(EDITIONS.olmedra);
  }

  get isVirelli(): boolean {
    return this.isEdition(EDITIONS.virelli);
  }

  get isQuentova(): boolean {
    return this.isEdition(EDITIONS.quentova);
  }

  get isHarfeld(): boolean {
    return this.isEdition(EDITIONS.harfeld);
  }

  get isDromsel(): boolean {
    return this.isEdition(EDITIONS.dromsel);
  }

  get isSkarvia(): boolean {
    return this.isEdition(EDITIONS.skarvia);
  }

  get isTillavo(): boolean {
    return this.isEdition(EDITIONS.tillavo);
  }

  get isBrenik(): boolean {
    return this.isEdition(EDITIONS.brenik);
  }

  get isYostra(): boolean {
    return this.isEdition(EDITIONS.yostra);
  }

  get isFelmaro(): boolean {
    return this.isEdition(EDITIONS.felmaro);
  }

  get isCusteva(): boolean {
    return this.isEdition(EDITIONS.custeva);
  }

  get isNordaki(): boolean {
    return this.isEdition(EDITIONS.nordaki);
  }

  get isAmbrelt(): boolean {
    return this.isEdition(EDITIONS.ambrelt);
  }

  get isPexora(): boolean {
    return this.isEdition(EDITIONS.pexora);
  }

  get isGavreloGroup(): boolean {
    return this.isEdition(EDITIONS.gavreloGroup);
  }

  get isLumisk(): boolean {
    return this.isEdition(EDITIONS.lumisk);
  }

  get isOstravel(): boolean {
    return this.isEdition(EDITIONS.ostravel);
  }

  get isKelvora(): boolean {
    return this.isEdition(EDITIONS.kelvora);
  }

  get isBrovink(): boolean {
    return this.isEdition(EDITIONS.brovink);
  }

  /**
   * A record of its own with its own ids: isBrovink is true here as well only if that record lists
   * the same id.
   */
  get isBrovinkKz(): boolean {
    return this.isEdition(EDITIONS.brovinkKz);
  }

  get isBrovinkBy(): boolean {
    return this.isEdition(EDITIONS.brovinkBy);
  }

  get isSorvane(): boolean {
    return this.isEdition(EDITIONS.sorvane);
  }

  get isSorvaneUz(): boolean {
    return this.isEdition(EDITIONS.sorvaneUz);
  }

  get isTeplarn(): boolean {
    return this.isEdition(EDITIONS.teplarn);
  }

  get isKavrel(): boolean {
    return this.isEdition(EDITIONS.kavrel);
  }

  get isMisvalt(): boolean {
    return this.isEdition(EDITIONS.misvalt);
  }

  get isWistral(): boolean {
    return this.isEdition(EDITIONS.wistral);
  }

  get isPenvira(): boolean {
    return this.isEdition(EDITIONS.penvira);
  }

  get isDasmero(): boolean {
    return this.isEdition(EDITIONS.dasmero);
  }

  get isGrelmont(): boolean {
    return this.isEdition(EDITIONS.grelmont);
  }

  get isVonnik(): boolean {
    return this.isEdition(EDITIONS.vonnik);
  }

  get isTalvesa(): boolean {
    return this.isEdition(EDITIONS.talvesa);
  }

  get isRumbold(): boolean {
    return this.isEdition(EDITIONS.rumbold);
  }

  get isKestrava(): boolean {
    return this.isEdition(EDITIONS.kestrava);
  }

  get isMolvik(): boolean {
    return this.isEdition(EDITIONS.molvik);
  }

  get isBrastel(): boolean {
    return this.isEdition(EDITIONS.brastel);
  }

  get isIvenra(): boolean {
    return this.isEdition(EDITIONS.ivenra);
  }

  get isJorvel(): boolean {
    return this.isEdition(EDITIONS.jorvel);
  }

  get isFaldren(): boolean {
    return this.isEdition(EDITIONS.faldren);
  }

  get isNuvelo(): boolean {
    return this.isEdition(EDITIONS.nuvelo);
  }

  get isPrastov(): boolean {
    return this.isEdition(EDITIONS.prastov);
  }

  get isSelvik(): boolean {
    return this.isEdition(EDITIONS.selvik);
  }

  get isTarnovel(): boolean {
    return this.isEdition(EDITIONS.tarnovel);
  }

  get isQuorvik(): boolean {
    return this.isEdition(EDITIONS.quorvik);
  }
}
