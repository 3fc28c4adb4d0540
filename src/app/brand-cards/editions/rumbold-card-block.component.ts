/*
 * Shows a member's phone, logo and two fact tiles, or a guest's logo with a login line. The whole
 * block is one tap area that calls the inherited profile() or login(), so the tiles bind no tap of
 * their own here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CardFactComponent } from '../frame/card-fact.component';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/rumbold';

/**
 * CardFactComponent is listed next to CARD_PARTS because the template uses its card-fact element
 * for the two tiles.
 */
@Component({
  selector: 'block-card-rumbold',
  imports: [CARD_PARTS, CardFactComponent],
  template: `
    @if (member(); as member) {
      <div class="member" (cardTap)="profile()">
        <div class="owner">
          <span class="title">{{ langData.profile }}</span>
          {{ member.phone | phone | async }}
        </div>
        <img class="logo" alt="" [src]="art.picture | asset" />
        <card-fact class="tile" [value]="member.balance_total" [title]="langData.bonuses" [arrow]="arrow" />
        <card-fact class="tile" [value]="member.group" [title]="langData.status" [arrow]="arrow" />
      </div>
    } @else {
      <div class="guest" (cardTap)="login()">
        <div [cardArt]="art"></div>
        <span class="login"><i class="app-icon-user" aria-hidden="true"></i>{{ langData.login }}</span>
      </div>
    }
  `,
  styleUrl: './rumbold-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RumboldCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    login: 'Войти в приложение',
    profile: 'Профиль',
    bonuses: 'Бонусов',
    status: 'Статус',
  };
  /**
   * Serves both faces in different ways: the guest's face passes the whole object to cardArt,
   * while the member's face takes only the picture for an img. Width and height therefore matter
   * to the guest's face alone.
   */
  protected readonly art = { picture: `${FOLDER}/images/logo.png`, width: 1035, height: 280 };
  protected readonly arrow = `${FOLDER}/icons/arrow-right.svg`;
  protected override readonly fonts = {
    'Gilroy-Regular': `${FOLDER}/fonts/Gilroy-Regular.ttf`,
    'Gilroy-Extrabold': `${FOLDER}/fonts/Gilroy-Extrabold.ttf`,
  };
}
