/*
 * Draws a bonus card with two faces, picked by whether member() yields a value. For a member the
 * whole block answers a tap with profile(), and the panel shows the phone, the balance and, when
 * there is one, a badge made from the group. For a guest the same kind of panel holds the logo and
 * an invitation, and a tap calls login(). The class adds only texts, paths and fonts: the member
 * and the tap actions come from CardBlockBase.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { groupBadge } from '../frame/group-badge';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/kavrel';

/**
 * The phone passes through two pipes: the first hands back something asynchronous, and async
 * leaves the spot empty until it delivers.
 */
@Component({
  selector: 'block-card-kavrel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div (cardTap)="profile()">
        <div class="heading">
          <b>{{ langData.bonusCard }}</b>
          <span class="more">{{ langData.bonusCardMore }}<img alt="" [src]="arrow | asset" /></span>
        </div>
        <div class="panel frosted">
          <img class="logo" alt="kavrel" [src]="logo | asset" />
          <div class="fact end">
            <span class="label">{{ langData.profile }}</span>
            <span class="phone">{{ member.phone | phone | async }}</span>
          </div>
          <div class="fact">
            <span class="label">{{ langData.balance }}</span>
            <span class="total">{{ member.balance_total }}</span>
          </div>
          @if (groupBadge(member.group); as badge) {
            <div class="fact end">
              <span class="label">{{ badge.label }}</span>
              <span class="status">{{ badge.value }}</span>
            </div>
          }
        </div>
      </div>
    } @else {
      <div class="panel frosted" (cardTap)="login()">
        <img class="logo" alt="kavrel" [src]="logo | asset" />
        <p>{{ langData.login }}<br />{{ langData.registration }}</p>
      </div>
    }
  `,
  styleUrl: './kavrel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KavrelCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    login: 'вход/',
    registration: 'регистрация',
    bonusCard: 'Карта бонусов',
    bonusCardMore: 'См.примеры',
    profile: 'Профиль:',
    balance: 'Баланс:',
  };
  protected readonly logo = `${FOLDER}/logo-kavrel.png`;
  protected readonly arrow = `${FOLDER}/arrow-right.svg`;
  /**
   * Templates see class members, not module imports, so the function has to be held in a field to
   * be callable there. A falsy result drops the whole badge row, label included.
   */
  protected readonly groupBadge = groupBadge;
  protected override readonly fonts = {
    'Roboto-Medium': `${FOLDER}/Roboto-Medium.ttf`,
    'Roboto-Bold': `${FOLDER}/Roboto-Bold.ttf`,
  };
}
