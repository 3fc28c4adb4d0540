/*
 * Draws a member's two star counts over a card picture that opens the profile, or a login picture
 * for a guest. The first number is balance_action as it comes; the second is worked out in the
 * template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

/**
 * The second number adds balance_present and balance_accumulated before rounding: 10.4 and 5.3 go
 * to round() as 15.7, so the fractions of both parts count.
 */
const FOLDER = 'kvr-upload/brands/brenik/img';
const SIZE = { width: 1240, height: 292, margin: [2, 0] } as const;

@Component({
  selector: 'block-card-brenik',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card" (cardTap)="profile()">
        <span class="number">{{ member.balance_action }}</span>
        <img alt="" [src]="bigStar | asset" />
        <span class="number sum">{{ round(member.balance_present + member.balance_accumulated) }}</span>
        <img alt="" [src]="smallStar | asset" />
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './brenik-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrenikCardBlockComponent extends CardBlockBase {
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/authnew1.png`, density: 1 };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/maincardnew.png` };
  protected readonly bigStar = `${FOLDER}/big-star.svg`;
  protected readonly smallStar = `${FOLDER}/small-star.svg`;
}
