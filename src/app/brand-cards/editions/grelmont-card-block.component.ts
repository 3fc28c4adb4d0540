/*
 * Draws a member's name, group and balance on an area that opens the profile, or a login picture
 * for a guest. Both areas go through the same cardArt input and share one set of dimensions.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

@Component({
  selector: 'block-card-grelmont',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="member" artFit="cover" [cardArt]="card" (cardTap)="profile()">
        <span class="name">{{ member.name }}</span>
        <div class="facts">
          <span class="two-lines">{{ member.group }}</span>
          <span class="total">{{ member.balance_total }}</span>
        </div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './grelmont-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GrelmontCardBlockComponent extends CardBlockBase {
  protected readonly guest: CardArt = {
    picture: 'kvr-upload/brands/Grelmont/img/gm_auth.png',
    width: 1242,
    height: 597,
    margin: [1, 2],
  };
  /** The brand has no artwork for it, only the app's colours. */
  protected readonly card: CardArt = { ...this.guest, picture: '' };
}
