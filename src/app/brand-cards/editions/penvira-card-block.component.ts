/*
 * Draws a frosted panel with the logo, the owner and the balance for a member, or with the logo
 * and a login line for a guest. A tap on the panel calls showCode() or login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/penvira';

/**
 * The group is compared by its exact full name: the standard one gets 'Карта 5%', with the
 * percentage written in the template, and the others get the word for bonuses. The long class
 * starts above 99999, so 99999 keeps the usual look and 100000 gets the other.
 */
@Component({
  selector: 'block-card-penvira',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="panel frosted" (cardTap)="showCode()">
        <div class="owner">
          <img alt="логотип" [src]="logo | asset" />
          @if (member.name) {
            <span class="name one-line">{{ member.name }}</span>
          }
          <span class="phone one-line">{{ member.phone | phone | async }}</span>
        </div>
        <div class="balance">
          @if (member.group === 'Стандартная группа') {
            {{ langData.card }} 5%
          } @else {
            <span class="name">{{ langData.bonuses }}</span>
          }
          <div class="total" [class.long]="member.balance_total > 99999">{{ member.balance_total }}</div>
        </div>
      </div>
    } @else {
      <div class="panel frosted" (cardTap)="login()">
        <img alt="логотип" [src]="logo | asset" />
        <span class="login">{{ langData.login }}</span>
      </div>
    }
  `,
  styleUrl: './penvira-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PenviraCardBlockComponent extends CardBlockBase {
  protected readonly langData = { login: 'Войти', card: 'Карта', bonuses: 'Бонусы' };
  protected readonly logo = `${FOLDER}/img/new-logo.png`;
  protected override readonly fonts = {
    'AeonikProTRIAL-Regular': `${FOLDER}/fonts/AeonikProTRIAL-Regular.otf`,
  };
}
