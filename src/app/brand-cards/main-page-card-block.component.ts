/*
 * Creates whichever component `CardBlocks` currently names and passes it the page's data and the
 * card's block, so this host knows nothing of the brand's own card. While no component is there,
 * the outlet gets null and draws nothing. A logged-in buyer also sees a note under the card when
 * the balance service calls the 'card' balance old.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { BalanceService } from '../backend/balance.service';
import type { BalanceBlock } from '../backend/types/main-page';
import { OrgService } from '../core/org/org.service';
import { StyleStateService } from '../core/style/style-state.service';
import type { MainPageModel } from '../core/main-page/main-page.model';
import { CardBlocks } from './card-blocks';

/** The place of the loyalty card on the main page; shows the card of the build's brand. */
@Component({
  selector: 'main-page-block-card',
  imports: [NgComponentOutlet],
  template: `
    <ng-container *ngComponentOutlet="cards.component() ?? null; inputs: { data: data(), block: block() }" />
    @if (data().isLoggedIn() && balance.isOld('card')) {
      <p class="old-balance" role="status">Баланс мог измениться, скоро обновим</p>
    }
  `,
  styleUrl: './main-page-card-block.component.scss',
  host: {
    '[style.margin-block.px]': 'isFullWidth ? 0 : style.getBlockBalanceVerticalMargin()',
    '[style.margin-inline.px]': 'isFullWidth ? 0 : style.getBlockBalanceHorizontalMargin()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageCardBlockComponent {
  protected readonly balance = inject(BalanceService);
  protected readonly cards = inject(CardBlocks);
  protected readonly style = inject(StyleStateService);

  /**
   * Read once, on creation. A full-width card gets zero margins on both axes; the others take
   * theirs from the style service.
   */
  protected readonly isFullWidth = inject(OrgService).edition.hasFullWidthCard;

  readonly data = input.required<MainPageModel>();
  readonly block = input.required<BalanceBlock>();
}
