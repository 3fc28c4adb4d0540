/*
 * Draws a member's phone, name and balance over a card picture, or a request to log in for a
 * guest. The pictures themselves don't react to taps: only the two buttons do, calling showCode()
 * and login(). The name block appears only when the member has a name, and its two parts come from
 * the names signal, which is derived from the base's data().
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { MAKERS_STORE } from '../../../editions/hosts';
import type { CardArt } from '../frame/card-art.directive';
import { splitWord } from '../frame/card-texts';
import { Phone2Pipe } from '../frame/phone2.pipe';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

/**
 * The host travels with the size into both arts, which is why their pictures are bare file names
 * and not paths under a brand folder.
 */
const SIZE = { host: MAKERS_STORE, width: 400, height: 240, margin: [2, 10] } as const;

@Component({
  selector: 'block-card-harfeld',
  imports: [CARD_PARTS, Phone2Pipe],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card">
        <span class="button code" (cardTap)="showCode()">{{ langData.showCode }}</span>
        <div class="account">
          {{ member.phone | phone2 }}
          @if (member.name) {
            <div class="name">
              <span class="harfeld-name-first-word">{{ names()[0] }}</span> {{ names()[1] }}
            </div>
          }
        </div>
        <div class="balance">
          <span class="title">{{ langData.balance }}</span> {{ member.balance_total }}
        </div>
      </div>
    } @else {
      <div class="face" artFit="cover" [cardArt]="guest">
        <p>{{ langData.notRegisterTitle }}</p>
        <span class="button login" (cardTap)="login()">{{ langData.login }}</span>
      </div>
    }
  `,
  styleUrl: './harfeld-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HarfeldCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    notRegisterTitle: 'Для использования всех возможностей приложения Вам необходимо войти',
    login: 'Войти',
    balance: 'Баланс:',
    showCode: 'Показать код',
  };
  protected readonly guest: CardArt = { ...SIZE, picture: 'harfeld_auth.png' };
  protected readonly card: CardArt = { ...SIZE, picture: 'harfeld_main.png' };
  protected override readonly fonts = { RobotoSlab: 'kvr-upload/fonts/ROBOTOSLAB-REGULAR.otf' };

  /** The first two words of the name; the card has no room for more. */
  protected readonly names = computed(() => splitWord(this.data().name()));
}
