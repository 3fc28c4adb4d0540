/*
 * Draws a card of tiles for a member and one tappable picture for a guest, choosing by what the
 * inherited member() returns. The balance and status tiles lead to profile(), the code tile to
 * showCode(), and the guest picture to login(). The status text isn't taken straight from the
 * member: splitGroup derives it from the base's data(), so it follows that source whenever it
 * changes.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForwardOutline, qrCodeSharp } from 'ionicons/icons';
import type { CardArt } from '../frame/card-art.directive';
import { capitalizeFirstLetter, splitWord } from '../frame/card-texts';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/ambrelt';

@Component({
  selector: 'block-card-ambrelt',
  imports: [CARD_PARTS, IonIcon],
  template: `
    @if (member(); as member) {
      <div class="tiles">
        <div class="tile" (cardTap)="profile()">
          <span class="title">{{ langData.balanceBonuses }}</span>
          <span class="value total"
            ><ion-icon aria-hidden="true" [icon]="forward" />{{ member.balance_total }}</span
          >
        </div>
        <div class="tile" (cardTap)="profile()">
          <span class="title">{{ langData.cardStatus }}</span>
          <span class="value"
            ><ion-icon aria-hidden="true" [icon]="forward" /><span class="two-lines">{{
              splitGroup()
            }}</span></span
          >
        </div>
        <div class="tile code" aria-label="Показать код" (cardTap)="showCode()">
          <ion-icon aria-hidden="true" [icon]="code" />
        </div>
      </div>
      <div class="tile stars">
        <img alt="" [src]="star | asset" />
        <span class="title">{{ langData.stars }}</span>
        <span class="more">{{ langData.starsMore }}</span>
        <ion-icon aria-hidden="true" [icon]="forward" />
        <span class="count">{{ member.balance_present }}</span>
      </div>
    } @else {
      <div class="guest" aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './ambrelt-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmbreltCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    balanceBonuses: 'Баланс бонусов',
    cardStatus: 'Статус карты',
    stars: 'Ваши звезды',
    starsMore: 'Подробнее',
  };
  protected readonly guest: CardArt = {
    picture: `${FOLDER}/header-logo-out.svg`,
    width: 1146,
    height: 600,
    margin: [2, 10],
  };
  protected readonly star = `${FOLDER}/icons/header-star.svg`;
  protected readonly forward = chevronForwardOutline;
  protected readonly code = qrCodeSharp;
  /**
   * Replaces the base's fonts. The %20 in the paths is an already encoded space, so encoding them
   * again would turn it into %2520 and miss the files. Derived fields are set after the base
   * constructor has run, so that constructor can't read this value.
   */
  protected override readonly fonts = {
    'Gilroy-bold': `${FOLDER}/fonts/Kelbrook%20-%20Gilroy-Bold.otf`,
    'Gilroy-medium': `${FOLDER}/fonts/Kelbrook%20-%20Gilroy-Medium.otf`,
    'Gilroy-regular': `${FOLDER}/fonts/Kelbrook%20-%20Gilroy-Regular.otf`,
  };

  /** The first two words of the status; a status of one word isn't shown. */
  protected readonly splitGroup = computed(() => {
    // Both data() and group() are read inside the computed, so a change in either recalculates the
    // text. The default for first keeps it a string even when the split gives no words.
    const [first = '', second] = splitWord(this.data().group());
    // With the parts "gold" and "client" the tile shows "Gold client": only the first word is
    // passed for capitalising. With "gold" alone second is undefined and the tile stays empty.
    return second === undefined ? '' : `${capitalizeFirstLetter(first)} ${second}`;
  });
}
