/*
 * Draws a loyalty card on one picture for both states and lets member() choose what lies on it.
 * For a signed-in buyer the whole face opens the till code. For a guest just the registration
 * words react to a tap and start the login, after which the base reloads the page data and the
 * template switches by itself.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

@Component({
  selector: 'block-card-skarvia',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="art" (cardTap)="showCode()">
        <div class="account">
          {{ langData.showCard }}
          @if (member.name) {
            <span class="name one-line">{{ member.name }}</span>
          }
        </div>
        <div class="balance">
          {{ langData.balance }}
          <div class="total">{{ member.balance_total }}</div>
        </div>
      </div>
    } @else {
      <div class="face" artFit="cover" [cardArt]="art">
        <span class="registration" (cardTap)="login()">{{ langData.registration }}</span>
      </div>
    }
  `,
  styleUrl: './skarvia-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkarviaCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    registration: 'ЗАРЕГИСТРИРОВАТЬСЯ',
    showCard: 'ПОКАЗАТЬ КАРТУ',
    balance: 'Баланс',
  };
  /**
   * The margin counts twice, as 10 where the block sets none: a screen 420 wide gives (420 - 2 *
   * 10) / 400 = 1, so the face is 230 high.
   */
  protected readonly art: CardArt = {
    picture: 'kvr-upload/brands/skarvia/card.png',
    width: 400,
    height: 230,
    margin: [2, 10],
  };
}
