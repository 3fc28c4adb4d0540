/*
 * Shows four facts over a picture for a member: bonuses, chips, status and name. Accumulated and
 * present balances are added into one number, while the action balance is shown apart as chips.
 * The status is looked up in a table rather than printed from the group. A tap on the face calls
 * showCode(), and a guest's picture calls login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/quentovy';

/**
 * With 200 accumulated, 50 present and 30 of action, bonuses read 250 and chips 30. round() is
 * there for sums of fractions, where 0.1 + 0.2 gives 0.30000000000000004.
 */
@Component({
  selector: 'block-card-quento',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card" (cardTap)="showCode()">
        <div class="balance">
          <div class="title"><img alt="" [src]="icons.bonus | asset" />{{ langData.bonuses }}</div>
          <div class="number">{{ round(member.balance_accumulated + member.balance_present) }}</div>
        </div>
        <div class="chips">
          <div class="title"><img alt="" [src]="icons.chips | asset" />{{ langData.chips }}</div>
          <div class="number">{{ member.balance_action }}</div>
        </div>
        <div class="status">
          <div class="title"><img alt="" [src]="icons.status | asset" />{{ langData.status }}</div>
          <span class="text two-lines">{{ statuses[member.group] }}</span>
        </div>
        <div class="profile">
          <div class="title"><img alt="" [src]="icons.profile | asset" />{{ langData.profile }}</div>
          <span class="text one-line">{{ member.name }}</span>
        </div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './quento-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuentoCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    bonuses: 'Бонусы:',
    chips: 'Фишки:',
    status: 'Статус:',
    profile: 'Профиль',
  };
  /** By the group's full name, leading blank included. */
  protected readonly statuses: Readonly<Partial<Record<string, string>>> = {
    ' Золотая карта': 'Золотая карта',
    ' Серебряная карта': 'Серебряная карта',
  };
  /**
   * The login file is the guest's face and the auth file the member's, whereas several other cards
   * here use an auth file for the guest.
   */
  protected readonly guest = { picture: `${FOLDER}/img/quentovy_login.png`, width: 1146, height: 465 };
  protected readonly card = { picture: `${FOLDER}/img/quentovy_auth.png`, width: 1146, height: 465 };
  /**
   * Decorative icons, one per fact; the template gives them an empty alt because a text title
   * follows each.
   */
  protected readonly icons = {
    bonus: `${FOLDER}/img/bonus.svg`,
    chips: `${FOLDER}/img/bonus_action.svg`,
    status: `${FOLDER}/img/raiting.svg`,
    profile: `${FOLDER}/img/profile.svg`,
  };
  protected override readonly fonts = {
    'Roboto-Regular': `${FOLDER}/fonts/Roboto-Regular.ttf`,
    'Roboto-Bold': `${FOLDER}/fonts/Roboto-Bold.ttf`,
  };
}
