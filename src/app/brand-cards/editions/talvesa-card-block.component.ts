/*
 * Shows a signed-in buyer a strip with name and phone ending above a face with the group and two
 * balances, or a guest one picture that leads to the login. Strip and face share a tap, which
 * opens the till code. The group's text is taken apart in status, while the other values come from
 * member() in the base.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { splitWord } from '../frame/card-texts';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/talvesa';

@Component({
  selector: 'block-card-talvesa',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div (cardTap)="showCode()">
        <div class="strip">
          <img alt="" [src]="icons.user | asset" />
          <span class="name two-lines">{{ member.name }}</span>
          <span class="phone"><img alt="" [src]="ellipsis | asset" />{{ member.phone.slice(-4) }}</span>
        </div>
        <div class="face" artFit="cover" [cardArt]="card">
          <dl>
            <dt class="heading">{{ langData.status }}</dt>
            <dt class="wide two-lines">{{ status().name }}</dt>
            <dd>{{ status().value }}</dd>
            <dt class="heading second">{{ langData.bonuses }}</dt>
            <dt><img alt="" [src]="icons.balance | asset" />{{ langData.accumulatedBalance }}</dt>
            <dd>{{ member.balance_accumulated }}</dd>
            <dt><img alt="" [src]="icons.present | asset" />{{ langData.presentBalance }}</dt>
            <dd>{{ member.balance_present }}</dd>
          </dl>
        </div>
      </div>
    } @else {
      <div class="guest" aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './talvesa-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TalvesaCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    status: 'Статус',
    bonuses: 'Бонусы',
    accumulatedBalance: 'Накопленные',
    presentBalance: 'Подарочные',
  };
  protected readonly guest = {
    picture: `${FOLDER}/images/auth-card-without-shadow.png`,
    width: 1146,
    height: 602,
  };
  /**
   * Sizes just the face; the strip above adds its own height. On a screen 382 wide without a block
   * margin the scale is 382 / 1146 = 1/3, so the face is about 123 high and the guest picture
   * about 201.
   */
  protected readonly card = { picture: `${FOLDER}/images/new-header-bg.svg`, width: 1146, height: 370 };
  /**
   * Stands before the last four characters of the phone, in place of the rest.
   */
  protected readonly ellipsis = `${FOLDER}/images/ellipsis.svg`;
  protected readonly icons = {
    user: `${FOLDER}/icons/icon-header-user.svg`,
    balance: `${FOLDER}/icons/icon-header-balance.svg`,
    present: `${FOLDER}/icons/icon-header-present.svg`,
  };
  protected override readonly fonts = {
    'Circe-Bold': `${FOLDER}/fonts/Circe-Bold.ttf`,
    'Circe-Regular': `${FOLDER}/fonts/Circe-Regular.ttf`,
  };

  /** "5% Золотой" in its two parts; a group without a percentage is all name. */
  protected readonly status = computed(() => {
    const group = this.data().group();
    // The default keeps name a string when the group has no second word, as with "5%" alone.
    const [value, name = ''] = splitWord(group);
    // The percent sign decides, not the number of words: "5% Золотой" fills both places, while a
    // group of two words without the sign stays whole as the name. Its value is then undefined,
    // which Angular renders as empty text.
    return group.includes('%') ? { name, value } : { name: group };
  });
}
