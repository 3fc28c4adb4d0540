/*
 * Draws a member's group, balance and payment total over a card picture that calls showCode() when
 * tapped. A guest gets two pictures instead, and both lead to login(). The pictures start from one
 * shared size, which the strip partly replaces.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/images';
const SIZE = { width: 1242, height: 1110, margin: [1, 2] } as const;

@Component({
  selector: 'block-card-custeva',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card" (cardTap)="showCode()">
        <span class="group one-line">{{ member.group }}</span>
        <div class="facts">
          <span
            >{{ langData.balance }} <b>{{ member.balance_total }}{{ langData.currencySign }}</b></span
          >
          <span
            >{{ langData.totalSum }}
            <b>{{ floor(member.payment_amount) }} {{ langData.currencySign }}</b></span
          >
        </div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
      <div aria-label="Войти" artFit="cover" [cardArt]="guestStrip" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './custeva-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustevaCardBlockComponent extends CardBlockBase {
  protected readonly langData = { balance: 'БАЛАНС', currencySign: 'Р', totalSum: 'ОБЩАЯ СУММА' };
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/custeva_auth.png` };
  /**
   * The order matters: width and height after the spread replace those of SIZE, so the strip is
   * 1239 by 150 but keeps the margin [1, 2].
   */
  protected readonly guestStrip: CardArt = {
    ...SIZE,
    picture: `${FOLDER}/custeva_auth_2.png`,
    width: 1239,
    height: 150,
  };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/custeva_card.png` };
  /**
   * Templates can't reach the global Math, so the function is exposed as a field; it works without
   * its object. A payment total of 1234.9 is shown as 1234, while the balance isn't cut.
   */
  protected readonly floor = Math.floor;
}
