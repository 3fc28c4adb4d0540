/*
 * Two cards with different selectors run on one template and one set of pictures and fonts. The
 * template takes its fields by name from the class, so the second component gets them by
 * inheritance and adds none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/sorvane';

const TEMPLATE = `
    @if (member(); as member) {
      <div artFit="cover" [cardArt]="card" (cardTap)="showCode()">
        <span class="total">{{ member.balance_total }}</span>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
`;

@Component({
  selector: 'block-card-sorvane',
  imports: [CARD_PARTS],
  template: TEMPLATE,
  styleUrl: './sorvane-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SorvaneCardBlockComponent extends CardBlockBase {
  protected readonly guest = { picture: `${FOLDER}/card_auth.png`, width: 1242, height: 330 };
  /**
   * Same measurements as the guest picture, so signing in doesn't change the card's height.
   */
  protected readonly card = { picture: `${FOLDER}/card_balance.png`, width: 1242, height: 330 };
  protected override readonly fonts = { 'Manrope-Semibold': `${FOLDER}/Manrope-Semibold.ttf` };
}

/**
 * Angular doesn't pass a template or style sheet on through extends, so both are named again here.
 */
@Component({
  selector: 'block-card-sorvaneUz',
  imports: [CARD_PARTS],
  template: TEMPLATE,
  styleUrl: './sorvane-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SorvaneUzCardBlockComponent extends SorvaneCardBlockComponent {}
