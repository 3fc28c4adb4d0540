/*
 * Lays one picture and logo behind both states, and the whole face takes the tap: the till code
 * for a buyer, the login for a guest. A buyer also sees balance, phone and a percentage that is
 * looked up by the group's name. The phone passes through async, so its place stays blank until
 * the formatted text arrives.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/wistralgroup';

@Component({
  selector: 'block-card-wistral',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="art" (cardTap)="showCode()">
        <img class="logo" alt="" [src]="logo | asset" />
        <div class="facts">
          <div class="balance">
            <span class="title">{{ langData.balance }}</span>
            <span class="field"
              ><i class="app-icon-coins" aria-hidden="true"></i>{{ member.balance_total }}</span
            >
          </div>
          <div class="status">
            <span class="title">{{ langData.card }}</span>
            <span class="field">
              <i class="app-icon-raiting" aria-hidden="true"></i>
              @if (percents[member.group]; as percent) {
                <span>{{ percent }}<small>%</small></span>
              }
            </span>
          </div>
          <span class="field phone"
            ><i class="app-icon-user" aria-hidden="true"></i>{{ member.phone | phone | async }}</span
          >
        </div>
      </div>
    } @else {
      <div class="face" artFit="cover" [cardArt]="art" (cardTap)="login()">
        <img class="logo" alt="" [src]="logo | asset" />
        <span class="registration">{{ langData.registration }}</span>
      </div>
    }
  `,
  styleUrl: './wistral-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WistralCardBlockComponent extends CardBlockBase {
  protected readonly langData = { registration: 'Регистрация', balance: 'Баланс', card: 'Карта' };
  /**
   * The key must equal the group's full name, blanks and capitals included: "Карта 7%" shows 7,
   * while "Скидка 7%" isn't listed and leaves the icon alone. Partial makes the compiler treat a
   * lookup as possibly undefined, which the template's condition relies on. A new group needs its
   * own entry, as the number isn't read from the name.
   */
  protected readonly percents: Readonly<Partial<Record<string, number>>> = {
    'Карта 7%': 7,
    'Карта 10%': 10,
    'Карта 15%': 15,
    'Скидка 10%': 10,
    'Скидка 15%': 15,
  };
  /**
   * Used in both states, so the height is the same: 1050 * 414 / 1242 = 350 on a screen 414 wide
   * without a block margin.
   */
  protected readonly art = { picture: `${FOLDER}/img/header-bg-new.png`, width: 1242, height: 1050 };
  protected readonly logo = `${FOLDER}/img/logo-left-menu-blue.png`;
  protected override readonly fonts = {
    'Montserrat-Regular': `${FOLDER}/Montserrat-Regular.ttf`,
    'Montserrat-Medium': `${FOLDER}/Montserrat-Medium.ttf`,
    'Montserrat-Bold': `${FOLDER}/Montserrat-Bold.ttf`,
  };
}
