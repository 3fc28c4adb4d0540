/*
 * Puts a login or member panel over a decorated scene. The scene stands outside the member check,
 * so it stays in place when the panel changes, and it is hidden from screen readers. Its two
 * backgrounds are built by background(), while the img elements take their paths through the asset
 * pipe. A tap on the panel calls the inherited profile() or login(); the scene itself has no tap.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';
import { cssUrl } from '../../core/css-url';
import { groupBadge } from '../frame/group-badge';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

@Component({
  selector: 'block-card-misvalt',
  imports: [CARD_PARTS],
  template: `
    <div class="scene" aria-hidden="true" [style.background-image]="background(glow)">
      <div class="stars" [style.background-image]="background(stars)"></div>
      <img alt="" [src]="pizza | asset" />
      <svg viewBox="0 0 390 420">
        <path d="M300 0q-16 24 0 48t0 48" />
        <path d="M190 0q-16 24 0 48t0 48" />
        <path d="M350 0q-16 24 0 48t0 48" />
      </svg>
    </div>
    @if (member(); as member) {
      <div class="panel frosted member" (cardTap)="profile()">
        <img class="logo" alt="kavrel" [src]="logo | asset" />
        <div class="status">
          @if (groupBadge(member.group); as badge) {
            <div>
              {{ badge.label }}
              <div class="value">{{ badge.value }}</div>
            </div>
          }
          <div>
            {{ langData.bonuses }}
            <div class="total">{{ member.balance_total }}</div>
          </div>
        </div>
        <div class="profile">
          {{ langData.profile }}
          <div class="phone">{{ member.phone | phone | async }}</div>
        </div>
      </div>
    } @else {
      <div class="panel frosted" (cardTap)="login()">
        <img class="logo" alt="kavrel" [src]="guestLogo | asset" />
        <p>{{ langData.login }}</p>
      </div>
    }
  `,
  styleUrl: './misvalt-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MisvaltCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    login: 'вход/регистрация',
    profile: 'Профиль:',
    bonuses: 'Бонусы:',
  };
  /**
   * The guest's panel and the member's panel use different logo files, so replacing one leaves the
   * other as it was.
   */
  protected readonly guestLogo = 'kvr-upload/brands/kavrel/logo-kavrel.png';
  protected readonly logo = 'kvr-upload/brands/dromsel/img/logo.png';
  protected readonly pizza = 'kvr-upload/brands/dromsel/img/pizza_with_line.png';
  protected readonly glow = 'kvr-upload/brands/kavrel/Red.png';
  protected readonly stars = 'kvr-upload/brands/kavrel/twinkling_custom2.png';
  /**
   * Held as a field because the template cannot call an imported function directly. When it
   * returns nothing for a group, the badge is left out and the bonuses stay.
   */
  protected readonly groupBadge = groupBadge;
  protected override readonly fonts = {
    'Roboto-Medium': 'kvr-upload/brands/kavrel/Roboto-Medium.ttf',
    'Roboto-Bold': 'kvr-upload/brands/kavrel/Roboto-Bold.ttf',
  };

  /**
   * A style binding needs a CSS value rather than a plain address, so the path is prefixed with
   * the store and wrapped by cssUrl(). The two strings are joined with nothing between them, and
   * the paths here have no leading slash, so any separator must come from ASSET_STORE.
   */
  protected background(picture: string): string {
    return cssUrl(ASSET_STORE + picture);
  }
}
