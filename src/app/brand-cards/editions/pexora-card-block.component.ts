/*
 * Shows a member's balance, name and phone over a picture, with two picture buttons beneath it.
 * The card picture has no tap; the buttons call profile() and showCode(). A guest sees one picture
 * of the card's size, and a tap on it calls login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/images';
/**
 * Used by the card and the guest picture, not by the buttons, which have their own size below.
 */
const SIZE = { width: 1125, height: 573, margin: [1, 2] } as const;
/** Two stand side by side, so each is half as wide as the card. */
const BUTTON = { width: 2 * 561, height: 219, margin: [1, 2] } as const;

@Component({
  selector: 'block-card-pexora',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card">
        <div class="total">{{ member.balance_total }}</div>
        <div class="title">{{ langData.bonuses }}</div>
        <div class="name one-line" [innerHTML]="member.name || langData.emptyName"></div>
        <div class="phone">{{ member.phone | phone | async }}</div>
      </div>
      <div class="buttons">
        <div aria-label="Профиль" [cardArt]="profileButton" (cardTap)="profile()"></div>
        <div aria-label="Показать код" [cardArt]="codeButton" (cardTap)="showCode()"></div>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './pexora-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PexoraCardBlockComponent extends CardBlockBase {
  /**
   * emptyName takes the place of a missing or empty name, so that line of the card does not
   * collapse.
   */
  protected readonly langData = { bonuses: 'БОНУСОВ', emptyName: 'не указано' };
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/pexora_auth.png` };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/pexora_card.png` };
  /**
   * Both buttons spread the same BUTTON size, 2 * 561 = 1122 wide, so they keep equal proportions
   * next to each other.
   */
  protected readonly profileButton: CardArt = { ...BUTTON, picture: `${FOLDER}/pexora_button_1.png` };
  protected readonly codeButton: CardArt = { ...BUTTON, picture: `${FOLDER}/pexora_button_2.png` };
  /**
   * Taken from another brand's folder, so the card depends on that file staying in place.
   */
  protected override readonly fonts = { OlmedraFont: 'kvr-upload/brands/olmedra/font/GothaProMed.otf' };
}
