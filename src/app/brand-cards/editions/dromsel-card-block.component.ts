/*
 * Draws a bar with the brand's logo that opens the profile for a member and calls login() for a
 * guest. The member's bar adds the status and the balance, and both bars share one logo
 * definition.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

@Component({
  selector: 'block-card-dromsel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="bar" (cardTap)="profile()">
        <div class="logo" [cardArt]="logo"></div>
        <dl class="frosted">
          <dt>{{ langData.status }}</dt>
          <dd class="two-lines">
            {{ member.group.startsWith(langData.card) ? member.group : langData.card + ' ' + member.group }}
          </dd>
          <dt>{{ langData.bonuses }}</dt>
          <dd class="total">{{ member.balance_total }}</dd>
        </dl>
      </div>
    } @else {
      <div class="bar frosted guest" (cardTap)="login()">
        <div class="logo" [cardArt]="logo"></div>
        <span class="login">{{ langData.login }}</span>
      </div>
    }
  `,
  styleUrl: './dromsel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DromselCardBlockComponent extends CardBlockBase {
  /**
   * The card text is also a prefix for the status: "Gold" is shown as "Карта Gold", while "Карта
   * Gold" stays as it is. The comparison is case-sensitive, so changing this text also changes
   * which groups get the prefix.
   */
  protected readonly langData = { login: 'Войти', status: 'Статус:', card: 'Карта', bonuses: 'Бонусы:' };
  protected readonly logo: CardArt = {
    picture: 'kvr-upload/brands/dromsel/img/logo-header.png',
    width: 160,
    height: 25,
    margin: [1, 2],
  };
}
