/*
 * Splits the member's balance into two tappable numbers over one picture, or shows a login picture
 * to a guest. The left number calls showCode(), the other opens the deposit catalogue.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/ostravel';

/**
 * The first number is the total without the action part: a total of 500 with 120 of action gives
 * 380 and 120. Subtraction of fractions can leave a tail, as 0.3 - 0.1 gives 0.19999999999999998,
 * hence round().
 */
@Component({
  selector: 'block-card-ostravel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card">
        <div class="balance" (cardTap)="showCode()">
          {{ round(member.balance_total - member.balance_action) }}
        </div>
        <div class="deposit" (cardTap)="goToDepositCatalogOstravel()">{{ member.balance_action }}</div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './ostravel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OstravelCardBlockComponent extends CardBlockBase {
  protected readonly guest: CardArt = {
    picture: `${FOLDER}/ostravel_auth.png`,
    width: 1146,
    height: 198,
    margin: [1, 2],
  };
  /**
   * Starts from the guest's art and replaces the picture, so width, height and margin stay equal.
   * Initialisers run from top to bottom, so guest must be declared first.
   */
  protected readonly card: CardArt = {
    ...this.guest,
    picture: `${FOLDER}/balance_dep.png`,
    copyHeight: 360,
  };
  protected override readonly fonts = { Ostravel_font: `${FOLDER}/Ostravel_font.otf` };
}
