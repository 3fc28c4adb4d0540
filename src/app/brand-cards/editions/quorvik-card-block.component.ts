/*
 * Shows a dark block where a member sees the group, the total and the logo above a row of details,
 * and a guest sees the logo and an entry line between two arrows. The details break the balance
 * into its accumulated, present and action parts as the member supplies them, with no arithmetic
 * here. A tap anywhere on the block calls showCode() or login().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/msv';

/**
 * The plus sign is added only when there is a phone: '7900' gives '+7900', an empty phone gives an
 * empty line. The long class for the group follows a flag on the member.
 */
@Component({
  selector: 'block-card-quorvik',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="dark" (cardTap)="showCode()">
        <div class="header">
          <div class="status">
            <div class="title">Статус</div>
            <span class="value two-lines" [class.long]="member.hasLongGroup">{{ member.group }}</span>
          </div>
          <div class="bonuses">
            <div class="title">Бонусы</div>
            <div class="value">{{ member.balance_total }}</div>
          </div>
          <img class="logo" alt="" [src]="logo | asset" />
        </div>
        <div class="details">
          <div>
            <p>{{ member.name }}</p>
            <p>{{ member.phone && '+' + member.phone }}</p>
          </div>
          <div>
            <p>{{ member.balance_accumulated }} - накопленные,</p>
            <p>{{ member.balance_present }} - подарочные,</p>
            <p>{{ member.balance_action }} - акционные</p>
          </div>
        </div>
      </div>
    } @else {
      <div class="dark" (cardTap)="login()">
        <div class="entry">
          <img alt="" [src]="logo | asset" />
          <div class="enter">
            <img alt="" [src]="arrowRight | asset" />
            <span class="word">Вход</span>
            <img alt="" [src]="arrowLeft | asset" />
          </div>
        </div>
      </div>
    }
  `,
  styleUrl: './quorvik-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuorvikCardBlockComponent extends CardBlockBase {
  /**
   * Used by both faces, so a new file must suit the header as well as the entry line.
   */
  protected readonly logo = `${FOLDER}/logo-kvr.png`;
  protected readonly arrowRight = `${FOLDER}/long-arrow-right.svg`;
  protected readonly arrowLeft = `${FOLDER}/long-arrow-left.svg`;
}
