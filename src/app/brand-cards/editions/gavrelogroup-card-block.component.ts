/*
 * Draws a bar with the logo between the group and the balance for a member, or beside a login text
 * for a guest. Tapping it calls showCode() or login() respectively. Unlike a plain picture path,
 * the logo's address is made by ImageService for the width the template asks for.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';
import { ImageService } from '../../core/image.service';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

@Component({
  selector: 'block-card-gavrelogroup',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="bar member" (cardTap)="showCode()">
        <div class="status">
          <i class="app-icon-raiting" aria-hidden="true"></i>
          <span class="group two-lines" [class.long]="member.hasLongGroup">{{
            member.group.toLowerCase()
          }}</span>
        </div>
        <img alt="" [src]="logo(74)" />
        <div class="balance">
          <i class="app-icon-coins" aria-hidden="true"></i>
          <span class="total">{{ member.balance_total }}</span>
        </div>
      </div>
    } @else {
      <div class="bar guest" (cardTap)="login()">
        <img alt="" [src]="logo(98)" />
        <span class="login">{{ langData.login }}</span>
      </div>
    }
  `,
  styleUrl: './gavrelogroup-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GavreloGroupCardBlockComponent extends CardBlockBase {
  private readonly images = inject(ImageService);

  protected readonly langData = { login: 'Войти в приложение' };

  /**
   * The template calls this with 74 for a member and 98 for a guest, and again whenever the view
   * is checked, so it should stay cheap.
   */
  protected logo(width: number): string | null {
    // No slash is added after ASSET_STORE, so its value has to end with one. The %40 is an encoded
    // @ in the file name.
    const url = `${ASSET_STORE}kvr-upload/brands/Gavrelo/logo%403x.png`;
    return this.images.resizeCoverW({ url, width, coefficient: 2 });
  }
}
