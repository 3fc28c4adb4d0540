/*
 * Draws a header picture with content laid over it: a logo and three tiles for a member, or an
 * entry picture for a guest. The tap handler sits on the whole face, so the tiles have none of
 * their own; it calls showCode() for a member and login() for a guest. The balance and the group
 * come from the inherited member().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CardFactComponent } from '../frame/card-fact.component';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/haldren';

@Component({
  selector: 'block-card-faldren',
  imports: [CARD_PARTS, CardFactComponent],
  template: `
    @if (member(); as member) {
      <div class="face" (cardTap)="showCode()">
        <div artFit="cover" [cardArt]="art"></div>
        <img class="logo" alt="" [src]="logo | asset" />
        <div class="tiles">
          <card-fact class="tile" [value]="member.balance_total" [title]="langData.bonuses" [arrow]="arrow" />
          <card-fact class="tile" [value]="member.group" [title]="langData.status" [arrow]="arrow" />
          <div class="tile code"><img alt="" [src]="code | asset" /></div>
        </div>
      </div>
    } @else {
      <div class="face" aria-label="Войти" (cardTap)="login()">
        <div artFit="cover" [cardArt]="art"></div>
        <img class="entry" alt="" [src]="entry | asset" />
      </div>
    }
  `,
  styleUrl: './faldren-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaldrenCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусы', status: 'Статус' };
  /**
   * Both branches use this background, so a change of its picture or size affects members and
   * guests alike. It sets no margin, unlike cards that give one with their art.
   */
  protected readonly art = { picture: `${FOLDER}/img/header-bg.png`, width: 1242, height: 915 };
  protected readonly entry = `${FOLDER}/img/auth-header.png`;
  protected readonly logo = `${FOLDER}/img/header-logo.png`;
  /**
   * The arrow and the code picture lie in a folder of common icons, outside FOLDER.
   */
  protected readonly arrow = 'kvr-upload/brands/common-icons/arrow-long-right.svg';
  protected readonly code = 'kvr-upload/brands/common-icons/QR.png';
  protected override readonly fonts = {
    'GothamPro Regular': `${FOLDER}/fonts/GothaProReg.otf`,
    'GothamPro Bold': `${FOLDER}/fonts/GothaProBol.otf`,
  };
}
