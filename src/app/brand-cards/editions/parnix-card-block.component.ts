/*
 * Uses one picture for both faces and changes only what lies over it: phone and balance for a
 * member, a line of text for a guest. The tap covers the whole picture and calls profile() or
 * login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

/**
 * Each branch creates its own element bound to the same art, so logging in replaces the element
 * though the picture stays the same.
 */
@Component({
  selector: 'block-card-parnix',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div [cardArt]="art" (cardTap)="profile()">
        <div class="facts">
          <div class="fact">
            <span class="label">{{ langData.profile }}</span>
            <span class="phone">{{ member.phone | phone | async }}</span>
          </div>
          <div class="fact balance">
            <span class="label">{{ langData.balance }}</span>
            <span class="total">{{ member.balance_total }}</span>
          </div>
        </div>
      </div>
    } @else {
      <div [cardArt]="art" (cardTap)="login()">
        <p class="enter">{{ langData.login }}</p>
      </div>
    }
  `,
  styleUrl: './parnix-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParnixCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    login: 'ВОЙТИ/ЗАРЕГИСТРИРОВАТЬСЯ',
    profile: 'ПРОФИЛЬ:',
    balance: 'БАЛАНС:',
  };
  /**
   * A change of size or margin here moves both faces at once.
   */
  protected readonly art: CardArt = {
    picture: 'kvr-upload/brands/parnix/logo-header.svg',
    width: 1242,
    height: 760,
    margin: [2, 10],
  };
  /**
   * These files belong to another brand's folder and must stay there for this card to find them.
   */
  protected override readonly fonts = {
    'Gilroy-Medium': 'kvr-upload/brands/bravik/Gilroy-Medium.ttf',
    'Gilroy-Bold': 'kvr-upload/brands/bravik/Gilroy-Bold.ttf',
  };
}
