/*
 * Divides a member's card into separate tap areas over one background: the owner line and both
 * tiles call profile(), and the code picture calls showCode(). The background has no tap of its
 * own, so the gaps between the areas do nothing. A guest sees a single picture that calls login()
 * wherever it is tapped.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';
import { CardTileComponent } from '../frame/card-tile.component';

const FOLDER = 'kvr-upload/brands/olmedra';

/**
 * The group is lowercased before it reaches the tile, so 'GOLD' is shown as 'gold'. This needs the
 * group to be a string; an empty one gives an empty value.
 */
@Component({
  selector: 'block-card-olmedra',
  imports: [CARD_PARTS, CardTileComponent],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card">
        <div class="owner" (cardTap)="profile()">
          <div class="title">{{ langData.profile }}</div>
          {{ member.phone | phone | async }}
        </div>
        <card-tile
          class="tile total"
          [title]="langData.bonusesBalance"
          [icon]="arrow"
          [value]="member.balance_total"
          (cardTap)="profile()"
        />
        <card-tile
          class="tile"
          [title]="langData.cardStatus"
          [icon]="arrow"
          [value]="member.group.toLowerCase()"
          (cardTap)="profile()"
        />
        <div class="code" aria-label="Показать код" (cardTap)="showCode()">
          <img alt="" [src]="code | asset" />
        </div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './olmedra-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OlmedraCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    profile: 'Профиль',
    bonusesBalance: 'Баланс бонусов',
    cardStatus: 'Статус карты',
  };
  /**
   * Has the same width and height as the member's picture; keep the two in step when replacing
   * either.
   */
  protected readonly guest = { picture: `${FOLDER}/img/auth-olmedra.png`, width: 1146, height: 315 };
  /**
   * Unlike the guest's picture, this one sets a density of its own.
   */
  protected readonly card = {
    picture: `${FOLDER}/img/main-olmedra-tranparent.png`,
    width: 1146,
    height: 315,
    density: 1,
  };
  protected readonly arrow = `${FOLDER}/img/olmedra-arrow.svg`;
  protected readonly code = `${FOLDER}/img/qr-card.svg`;
  protected override readonly fonts = {
    gothampro: `${FOLDER}/font/gothampro.ttf`,
    gothampro_bold: `${FOLDER}/font/gothampro_bold.ttf`,
  };
}
