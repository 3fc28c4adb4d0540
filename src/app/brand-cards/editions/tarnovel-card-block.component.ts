/*
 * Puts a signed-in buyer's name and phone above a bar with the balance, logo and group, and a tap
 * anywhere on it opens the till code. That state has no artwork, so its height comes from content
 * and style sheet. A guest sees one picture that starts the login.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/tarnovel';

@Component({
  selector: 'block-card-tarnovel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div (cardTap)="showCode()">
        <div class="owner">
          <span class="name">{{ member.name }}</span>
          <span>{{ member.phone && '+' + member.phone }}</span>
        </div>
        <div class="bar">
          <div class="bonuses">
            <span class="title">{{ langData.bonuses }}</span>
            <span class="total">{{ member.balance_total }}</span>
          </div>
          <img class="logo" alt="" [src]="logo | asset" />
          <div class="status">
            <span class="title">{{ langData.status }}</span>
            <span class="group two-lines" [class.long]="member.hasLongGroup">{{ member.group }}</span>
          </div>
        </div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './tarnovel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TarnovelCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусов', status: 'Статус' };
  /**
   * Without artFit the picture is seen whole. On a screen 382 wide with no block margin it is 300
   * * 382 / 1146 = 100 high.
   */
  protected readonly guest = { picture: `${FOLDER}/img/auth-header.png`, width: 1146, height: 300 };
  protected readonly logo = `${FOLDER}/img/logo.png`;
  /**
   * The base registers these on init in either state, so the families are there before a guest
   * signs in.
   */
  protected override readonly fonts = {
    'Montserrat-Regular': `${FOLDER}/fonts/Montserrat-Regular.ttf`,
    'Montserrat-Bold': `${FOLDER}/fonts/Montserrat-Bold.ttf`,
  };
}
