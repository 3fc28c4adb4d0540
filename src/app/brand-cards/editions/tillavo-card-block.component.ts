/*
 * Splits a buyer's balances over two places: present and accumulated points add up on the picture,
 * while action points get a gift row of their own. The facts on the picture lead to the profile,
 * and the tab and the gift row both open the till code. With no action points the row is left out.
 * A guest sees one picture that starts the login.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftRowComponent } from '../frame/gift-row.component';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/tillavo';

@Component({
  selector: 'block-card-tillavo',
  imports: [CARD_PARTS, GiftRowComponent],
  template: `
    @if (member(); as member) {
      <div artFit="cover" [cardArt]="card">
        <div class="facts" (cardTap)="profile()">
          <div>
            {{ langData.status }}
            <span class="group one-line">{{ member.group }}</span>
          </div>
          <div>
            {{ langData.balance }}
            <div class="total">{{ round(member.balance_present + member.balance_accumulated) }}</div>
          </div>
        </div>
      </div>
      <div class="tab" (cardTap)="showCode()">{{ langData.showCard }}</div>
      @if (member.balance_action) {
        <card-gift-row
          [icon]="icons.gift"
          [title]="langData.myGifts"
          [action]="langData.takeGifts"
          [points]="member.balance_action"
          [price]="350"
          (cardTap)="showCode()"
        >
          <img alt="стаканчик кофе" [src]="icons.cup | asset" />
        </card-gift-row>
      }
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './tillavo-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    status: 'Статус',
    balance: 'Баланс',
    showCard: 'показать карту',
    myGifts: 'Мои подарки',
    takeGifts: 'Забрать',
  };
  protected readonly guest = { picture: `${FOLDER}/header-summer-logout.png`, width: 1146, height: 648 };
  /**
   * Both pictures measure the same, so the card keeps its height on login: 648 * 382 / 1146 = 216
   * on a screen 382 wide without a block margin.
   */
  protected readonly card = { picture: `${FOLDER}/header-summer.png`, width: 1146, height: 648 };
  /**
   * The asset pipe joins paths as they are, so the blank in the cup's file name has to be written
   * as %20 already.
   */
  protected readonly icons = { gift: `${FOLDER}/gift-tillav.svg`, cup: `${FOLDER}/tlv%201.svg` };
  protected override readonly fonts = {
    'Roboto-Bold': `${FOLDER}/fonts/Roboto-Bold.ttf`,
    'Roboto-Medium': `${FOLDER}/fonts/Roboto-Medium.ttf`,
    'OpenSans-SemiBold': `${FOLDER}/fonts/OpenSans-SemiBold.ttf`,
  };
}
