/*
 * Shows the card as one picture, with the member's group and name laid over it, or a separate
 * picture for a guest. A tap leads to showCode() for a member and to login() for a guest, both
 * inherited.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/kelvora';
/**
 * Spread into both pictures, so a change here reaches both faces. Without as const, margin would
 * widen from a fixed pair to number[].
 */
const SIZE = { width: 388, height: 158, margin: [1, 2] } as const;

/**
 * A member without a name gets no second span at all, so the group stands alone.
 */
@Component({
  selector: 'block-card-kelvora',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card" (cardTap)="showCode()">
        <div class="owner">
          <span class="group two-lines">{{ member.group }}</span>
          @if (member.name) {
            <span class="two-lines">{{ member.name }}</span>
          }
        </div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './kelvora-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KelvoraCardBlockComponent extends CardBlockBase {
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/auth.png` };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/card.png` };
}
