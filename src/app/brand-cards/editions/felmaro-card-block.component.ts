/*
 * Draws the group and balance over a card picture that calls showCode() for a member, or a picture
 * that calls login() for a guest. The inherited member() decides which one appears.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/felmaro';
/**
 * Both pictures spread this size, so they keep the same 828 by 304 proportions in either state.
 * With as const the margin is typed as a fixed pair, not as a list of any length.
 */
const SIZE = { width: 828, height: 304, margin: [1, 2] } as const;

@Component({
  selector: 'block-card-felmaro',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card" (cardTap)="showCode()">
        <span class="group two-lines">{{ member.group }}</span>
        <span class="total">{{ member.balance_total }}</span>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './felmaro-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FelmaroCardBlockComponent extends CardBlockBase {
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/auth.png` };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/card.png` };
  protected override readonly fonts = { 'Roboto-Bold': `${FOLDER}/Roboto-Bold.ttf` };
}
