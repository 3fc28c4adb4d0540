/*
 * Shows phone, balance and group on a picture that leads to the profile as a whole; this card has
 * no tap for the till code. A guest sees another picture of the same size, which starts the login.
 * Both get their measurements from one constant, so they can't drift apart in height.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Phone2Pipe } from '../frame/phone2.pipe';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/yostra';
/**
 * Density 1 replaces the directive's default of 2, so the copy is asked for at a coefficient of 1.
 * On a screen 414 wide without a block margin the height is 563 / 3, about 188.
 */
const SIZE = { width: 1242, height: 563, density: 1 };

@Component({
  selector: 'block-card-yostra',
  imports: [CARD_PARTS, Phone2Pipe],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card" (cardTap)="profile()">
        <span class="phone">{{ member.phone | phone2 }}</span>
        <div class="fact">
          <span class="value">{{ member.balance_total }}</span>
          {{ langData.bonuses }}
        </div>
        <div class="fact">
          <span class="value one-line">{{ member.group }}</span>
          {{ langData.status }}
        </div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './yostra-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YostraCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусы', status: 'Статус' };
  protected readonly guest = { ...SIZE, picture: `${FOLDER}/img/auth-yosk.png` };
  protected readonly card = { ...SIZE, picture: `${FOLDER}/img/main-yosk4.png` };
  protected override readonly fonts = {
    'Gilroy-Bold': `${FOLDER}/fonts/Gilroy-Bold.ttf`,
    'Gilroy-Medium': `${FOLDER}/fonts/Gilroy-Medium.ttf`,
    'Roboto-Regular': `${FOLDER}/fonts/Roboto-Regular.ttf`,
  };
}
