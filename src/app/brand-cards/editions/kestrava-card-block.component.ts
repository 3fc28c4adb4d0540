/*
 * Lays out a strip with a status, a balance and a code picture for a member, or a single login
 * picture for a guest. The member's strip has no tap of its own: status and balance each call
 * profile(), the code picture calls showCode(), and the logo does nothing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/kestrava';

@Component({
  selector: 'block-card-kestrava',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="member">
        <img class="logo" alt="" [src]="pictures.logo | asset" />
        <span class="status one-line" (cardTap)="profile()">{{
          member.group.includes('%') ? member.group : langData.elseStatus
        }}</span>
        <span class="balance" (cardTap)="profile()"
          ><img alt="" [src]="pictures.money | asset" />{{ member.balance_total }}</span
        >
        <span aria-label="Показать код" (cardTap)="showCode()"
          ><img class="code" alt="" [src]="pictures.code | asset"
        /></span>
      </div>
    } @else {
      <div class="guest" aria-label="Войти" (cardTap)="login()">
        <img alt="" [src]="pictures.login | asset" />
      </div>
    }
  `,
  styleUrl: './kestrava-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KestravaCardBlockComponent extends CardBlockBase {
  /**
   * Stands in for a group whose name holds no percent sign: 'Gold 5%' is shown as it is, while
   * 'Gold' gives this text. The check calls includes() on the group, so the group must be a
   * string, though it may be empty.
   */
  protected readonly langData = { elseStatus: 'Уточняется' };
  protected readonly pictures = {
    login: `${FOLDER}/images/login.png`,
    logo: `${FOLDER}/images/my-kestrava-logged-in-new.png`,
    money: `${FOLDER}/icons/money-icon.png`,
    code: `${FOLDER}/images/QR.png`,
  };
}
