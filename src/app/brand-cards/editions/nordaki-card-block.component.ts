/*
 * Lays the balance, the owner and the group over a full-size picture for a member, and shows
 * another picture for a guest. A tap calls showCode() or login() from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

/**
 * Both pictures take their size and margin from here, so they must be drawn to the same
 * proportions.
 */
const SIZE = { width: 1242, height: 642, margin: [2, 10] } as const;

/**
 * The owner line falls back to the phone when the name is empty, so one of the two spans is
 * present in either case. The phone is filled in once its asynchronous pipe delivers.
 */
@Component({
  selector: 'block-card-nordaki',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card" (cardTap)="showCode()">
        <div class="balance">
          <div class="total">{{ member.balance_total }}</div>
          {{ langData.bonuses }}
        </div>
        <div class="owner">
          @if (member.name) {
            <span class="account one-line" [innerHTML]="member.name"></span>
          } @else {
            <span class="account">{{ member.phone | phone | async }}</span>
          }
          <span class="group two-lines">{{ member.group }}</span>
        </div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './nordaki-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NordakiCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусов' };
  protected readonly guest: CardArt = { ...SIZE, picture: 'kvr-upload/images/nordaki_auth.jpg' };
  protected readonly card: CardArt = { ...SIZE, picture: 'kvr-upload/images/nordaki_card.jpg' };
  /**
   * The font file lies in another brand's folder, so moving that folder affects this card too.
   */
  protected override readonly fonts = { OlmedraFontLig: 'kvr-upload/brands/olmedra/font/GothaProLig.otf' };
}
