/*
 * Derives all that a brand's stamp block shows from the promotions in `block`, through computed
 * signals that follow each new input. The block itself displays the shortened list from
 * `toBlockItems`, while a tap groups the full list by sale point for the sheet.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import type { StampsBlock } from '../../backend/types/main-page';
import { NavService } from '../../core/nav/nav.service';
import { groupBySalePoint, isFull, type ShtampBlockItem, toBlockItems } from './stamps';

/** The buyer's stamp cards; a tap tells more about them. */
@Directive()
export abstract class ShtampsBlockBase {
  private readonly nav = inject(NavService);

  /** The block of all promotions, which stand in its `data`. */
  readonly block = input.required<StampsBlock>();
  readonly isFromMain = input(false);

  /**
   * A block without `data` becomes an empty list, so the signals below need no checks of their
   * own.
   */
  private readonly promotions = computed(() => this.block().data ?? []);
  protected readonly startTitle = computed(() => this.promotions()[0]?.title ?? '');
  protected readonly startData = computed(() => toBlockItems(this.promotions()));
  /** The card that has the block to itself. */
  protected readonly singleShtampAction = computed(() => {
    // Gives a card only if there is exactly one: two or more leave `others` filled, and with none
    // `first` is `undefined` already.
    const [first, ...others] = this.startData();
    return others.length ? undefined : first;
  });

  protected readonly moreIcon = chevronForward;

  protected isSurprise({ value, maxValue }: ShtampBlockItem): boolean {
    return isFull(value, maxValue);
  }

  /**
   * Indexes for the template to loop over: a `maxValue` of 5 gives 0 to 4.
   */
  protected placesOf({ maxValue }: ShtampBlockItem): number[] {
    return Array.from({ length: maxValue }, (_, index) => index);
  }

  /**
   * Groups the promotions at the tap, not in advance, and from the full list, so the sheet can
   * hold cards the block leaves out.
   */
  protected async onNextClick(): Promise<void> {
    await this.nav.openModal('ShtampsMoreModal', {
      title: this.startTitle(),
      data: groupBySalePoint(this.promotions()),
    });
  }
}
