/*
 * Lays a logo and two tiles, balance and group, over a background for a member, and shows a
 * picture alone to a guest. A tap anywhere on the face calls showCode() or login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/ostrel/img';

/**
 * Whether the group counts as long is read ready-made from the member, so the template does no
 * measuring of its own and just switches a class.
 */
@Component({
  selector: 'block-card-prastov',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" [cardArt]="card" (cardTap)="showCode()">
        <img alt="" [src]="logo | asset" />
        <div class="tile">
          <span class="tab">{{ langData.bonuses }}</span>
          <span class="total">{{ member.balance_total }}</span>
        </div>
        <div class="tile status">
          <span class="tab">{{ langData.status }}</span>
          <span class="group two-lines" [class.long]="member.hasLongGroup">{{ member.group }}</span>
        </div>
      </div>
    } @else {
      <div aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './prastov-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrastovCardBlockComponent extends CardBlockBase {
  protected readonly langData = { bonuses: 'Бонусы', status: 'Статус' };
  /**
   * The guest's picture is 510 high against 435 for the member's at the same width, so the two
   * sizes cannot be merged into one constant.
   */
  protected readonly guest = { picture: `${FOLDER}/header-bg-auth.png`, width: 1242, height: 510 };
  protected readonly card = { picture: `${FOLDER}/header-bg.png`, width: 1242, height: 435 };
  protected readonly logo = `${FOLDER}/logo.png`;
}
