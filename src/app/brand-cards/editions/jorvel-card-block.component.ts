import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/jorvel';

@Component({
  selector: 'block-card-jorvel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="member" (cardTap)="showCode()">
        <div class="tile">
          <span class="value total">{{ member.balance_total }}</span>
          <span class="title">{{ langData.bonuses }}<img alt="" [src]="arrow | asset" /></span>
        </div>
        <div class="tile">
          <span class="value two-lines" [class.long]="member.hasLongGroup">{{ member.group }}</span>
          <span class="title">{{ langData.status }}<img alt="" [src]="arrow | asset" /></span>
        </div>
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
  protected readonly guest = { picture: `${FOLDER}/auth-header.png`, width: 1146, height: 204 };
  protected readonly arrow = 'kvr-upload/brands/common-icons/arrow-long-right.svg';
  protected override readonly fonts = {
    'Open Sans Regular': `${FOLDER}/font/OpenSans-Regular.ttf`,
    'Open Sans Bold': `${FOLDER}/font/OpenSans-Bold.ttf`,
  };
}
