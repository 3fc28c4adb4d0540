/*
 * Draws two facts, the balance and the group, for a member, or a login picture for a guest. The
 * tap handler is on the element around both facts, so either of them leads to showCode().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CardFactComponent } from '../frame/card-fact.component';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/jorvel';

@Component({
  selector: 'block-card-jorvel',
  imports: [CARD_PARTS, CardFactComponent],
  template: `
    @if (member(); as member) {
      <div class="member" (cardTap)="showCode()">
        <card-fact
          class="tile total"
          [value]="member.balance_total"
          [title]="langData.bonuses"
          [arrow]="arrow"
        />
        <card-fact class="tile" [value]="member.group" [title]="langData.status" [arrow]="arrow" />
      </div>
    } @else {
      <div class="guest" aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './jorvel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JorvelCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусы', status: 'Статус' };
  /**
   * Only a guest sees this picture; the member's area has no art. Its type is inferred from the
   * literal, so it is checked where the template binds it to cardArt.
   */
  protected readonly guest = { picture: `${FOLDER}/auth-header.png`, width: 1146, height: 204 };
  /**
   * One icon serves both facts and comes from the common folder, not from FOLDER.
   */
  protected readonly arrow = 'kvr-upload/brands/common-icons/arrow-long-right.svg';
  protected override readonly fonts = {
    'Open Sans Regular': `${FOLDER}/font/OpenSans-Regular.ttf`,
    'Open Sans Bold': `${FOLDER}/font/OpenSans-Bold.ttf`,
  };
}
