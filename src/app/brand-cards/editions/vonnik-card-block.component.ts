/*
 * Shows the group's percentage and a sum of balances as two tiles on a picture, and a gift row
 * below when there are present points. Accumulated and action points make up the sum; present
 * points stay out of it and go to the row alone. Tiles and row both open the till code, and a
 * guest gets one picture that starts the login.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { CardTileComponent } from '../frame/card-tile.component';
import { GiftRowComponent } from '../frame/gift-row.component';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/vonnik';

@Component({
  selector: 'block-card-vonnik',
  imports: [CARD_PARTS, CardTileComponent, GiftRowComponent],
  template: `
    @if (member(); as member) {
      <div [cardArt]="card" (cardTap)="showCode()">
        <div class="facts">
          <card-tile class="fact" [title]="langData.cardStatus" [icon]="arrow" [value]="status()" />
          <card-tile
            class="fact total"
            [title]="langData.bonusesBalance"
            [icon]="arrow"
            [value]="round(member.balance_accumulated + member.balance_action)"
          />
        </div>
      </div>
      @if (member.balance_present) {
        <card-gift-row
          [icon]="gift"
          [title]="langData.myGifts"
          [action]="langData.takeGift"
          [points]="member.balance_present"
          [price]="199"
          (cardTap)="showCode()"
        />
      }
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './vonnik-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VonnikCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    cardStatus: 'Статус карты',
    bonusesBalance: 'Баланс бонусов',
    myGifts: 'Мои подарки',
    takeGift: 'Забрать',
  };
  protected readonly guest = { picture: `${FOLDER}/img/header-logout-new.png`, width: 1146, height: 687 };
  /**
   * As large as the guest picture, so the height holds on login: 687 * 382 / 1146 = 229 on a
   * screen 382 wide without a block margin.
   */
  protected readonly card = { picture: `${FOLDER}/img/header-new-with-blocks.png`, width: 1146, height: 687 };
  protected readonly arrow = `${FOLDER}/icons/arrow-in-circle.svg`;
  protected readonly gift = `${FOLDER}/img/gift-yellow.svg`;
  protected override readonly fonts = {
    'Montserrat-Regular': `${FOLDER}/fonts/Montserrat-Regular.ttf`,
    'Montserrat-Bold': `${FOLDER}/fonts/Montserrat-Bold.ttf`,
  };

  /** The percentage at the end of the group's name, else what it ends with. */
  protected readonly status = computed(() => {
    const group = this.data().group();
    // The sign has to be the very last character: "Карта 7,5%" gives "7,5%", decimals included.
    // Without a match exec returns null and the last two characters stand in, so "Gold" gives "ld"
    // and an empty group an empty text.
    return /[\d.,]+%$/.exec(group)?.[0] ?? group.slice(-2);
  });
}
