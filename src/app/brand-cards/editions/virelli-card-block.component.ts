/*
 * Shows a balance with its noun in the right plural form, next to the buyer's name and phone. The
 * signed-in face takes no tap; just the guest picture does, and it starts the login. It names no
 * fonts, so the base has none to register.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { num2str } from '../frame/card-texts';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

/**
 * A screen 420 wide without a block margin gives (420 - 2 * 10) / 400 = 1 and a height of 240 in
 * both states.
 */
const SIZE = { width: 400, height: 240, margin: [2, 10] } as const;

@Component({
  selector: 'block-card-virelli',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card">
        <div>
          <div class="total">{{ member.balance_total }}</div>
          {{ bonuses(member.balance_total) }}
        </div>
        <div class="owner">
          @if (member.name) {
            <span class="one-line">{{ member.name }}</span>
          }
          {{ member.phone | phone | async }}
        </div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './virelli-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirelliCardBlockComponent extends CardBlockBase {
  /**
   * The order matters: the forms for one, few and many, as in 1 балл, 3 балла, 5 баллов.
   */
  protected readonly langData = { balanceTextForms: ['балл', 'балла', 'баллов'] } as const;
  protected readonly guest: CardArt = { ...SIZE, picture: 'manual/virelli_balance_block_image_1.jpg' };
  protected readonly card: CardArt = { ...SIZE, picture: 'manual/virelli_balance_block_image_2.jpg' };

  protected bonuses(count: number): string {
    return num2str(count, this.langData.balanceTextForms);
  }
}
