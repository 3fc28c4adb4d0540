/*
 * Shows a buyer's status, cashback and balance on a picture that leads to the profile, with a
 * second picture below it that opens the till code. Status and cashback come from a table keyed by
 * the group's name, as the backend sends both in one text. A guest sees one picture that starts
 * the login.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/zelvo';

/** By the group's full name, leading blank included. Others are shown as they come. */
const STATUSES: Readonly<Partial<Record<string, { name: string; cashback: string }>>> = {
  ' Знакомый 5%': { name: 'Знакомый', cashback: '5%' },
  ' Друг 7%': { name: 'Друг', cashback: '7%' },
  ' Лучший друг 10%': { name: 'Лучший друг', cashback: '10%' },
  ' Часть семьи 15%': { name: 'Часть семьи', cashback: '15%' },
};

@Component({
  selector: 'block-card-zelvo',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div [cardArt]="card" (cardTap)="profile()">
        <div class="facts">
          <span class="label">{{ langData.status }}</span>
          <span class="value two-lines" [class.long]="member.hasLongGroup">{{
            statuses[member.group]?.name ?? member.group
          }}</span>
          <span class="label">{{ langData.cashback }}</span>
          <span class="value one-line">{{ statuses[member.group]?.cashback }}</span>
          <span class="label">{{ langData.bonuses }}</span>
          <span class="value">{{ member.balance_total }}</span>
        </div>
      </div>
      <div class="code" (cardTap)="showCode()">
        <img alt="Показать код" [src]="codePicture | asset" />
      </div>
    } @else {
      <div class="guest" aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './zelvo-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZelvoCardBlockComponent extends CardBlockBase {
  protected readonly langData = { status: 'статус', cashback: 'кэшбэк', bonuses: 'бонусы' };
  /**
   * Templates reach just class members, hence this field. " Друг 7%" is shown as "Друг" and "7%";
   * an unlisted group keeps its own name and leaves the cashback empty. The long class goes by the
   * full group, not the shown name: " Лучший друг 10%" has 16 characters, over the limit of 14,
   * though 11 are shown.
   */
  protected readonly statuses = STATUSES;
  protected readonly guest = {
    picture: `${FOLDER}/img/auth3.png`,
    width: 1146,
    height: 510,
    copyHeight: 470,
  };
  protected readonly card = { picture: `${FOLDER}/img/main-card-redesign.png`, width: 1242, height: 562 };
  protected readonly codePicture = `${FOLDER}/img/get-code.png`;
  protected override readonly fonts = {
    'MuseoSansCyrl-500': `${FOLDER}/fonts/MuseoSansCyrl-500.woff`,
  };
}
