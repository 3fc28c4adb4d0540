/*
 * Shows a member's level, the next level to reach and the balance, or a login line for a guest,
 * under the same logo. The level is not calculated from purchases: the group's name picks a ready
 * list from LEVELS, and the template draws each entry in order. A tap on the block calls
 * showCode() or login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/selvik-lounge-bar';

/**
 * One column of the level display. Values and ranges are finished texts, printed as they stand.
 */
interface Level {
  title: string;
  value: string;
  /** Purchases that open it. */
  range?: string;
}

/** By the group's full name: the buyer's level, and the next one to reach. */
const LEVELS: Readonly<Partial<Record<string, readonly Level[]>>> = {
  'Энсин 3%': [
    { title: 'Энсин', value: '3%', range: '0₽' },
    { title: 'Лейтенант', value: '5%', range: 'от 40000₽' },
  ],
  'Лейтенант 5%': [
    { title: 'Лейтенант', value: '5%', range: '40000₽' },
    { title: 'Коммандер', value: '7%', range: 'от 150000₽' },
  ],
  'Коммандер 7%': [{ title: 'Коммандер', value: '7%' }],
};

@Component({
  selector: 'block-card-selvik',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div (cardTap)="showCode()">
        <div class="logo" [cardArt]="logo"></div>
        <div class="row-of-facts">
          <div class="levels">
            <div class="fact">
              <span class="pill">{{ langData.status }}</span>
              <img class="rank" alt="" [src]="icons.status | asset" />
            </div>
            @for (level of levels[member.group]; track level.title) {
              <div class="fact level" [class.next]="!$first">
                <span class="name">{{ level.title }}</span>
                <span class="value">{{ level.value }}</span>
                <span class="range">{{ level.range }}</span>
              </div>
            }
          </div>
          <div class="fact">
            <span class="pill">{{ langData.bonuses }}</span>
            <span class="value bonuses"
              ><img alt="" [src]="icons.bonus | asset" />{{ member.balance_total }}</span
            >
          </div>
        </div>
      </div>
    } @else {
      <div (cardTap)="login()">
        <div class="logo" [cardArt]="logo"></div>
        <div class="login">{{ langData.login }}</div>
      </div>
    }
  `,
  styleUrl: './selvik-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelvikCardBlockComponent extends CardBlockBase {
  protected readonly langData = { login: 'Регистрация / Вход', bonuses: 'Бонусы', status: 'Статус' };
  /**
   * Makes the module's table reachable from the template. A renamed group needs its key changed
   * there, since the match is exact, percentage included.
   */
  protected readonly levels = LEVELS;
  protected readonly logo = { picture: `${FOLDER}/img/logo.png`, width: 100, height: 15 };
  protected readonly icons = {
    status: `${FOLDER}/icons/status-icon.svg`,
    bonus: `${FOLDER}/icons/bonus-icon.svg`,
  };
  protected override readonly fonts = {
    'Gilroy-Light': `${FOLDER}/fonts/Gilroy-Light.otf`,
    'Gilroy-Medium': `${FOLDER}/fonts/Gilroy-Medium.otf`,
  };
}
