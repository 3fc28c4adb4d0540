/*
 * Draws a framed card with a logo, a greeting and three tiles for a member, or a registration
 * picture that leads to login() for a guest. The values come from the inherited member(), the
 * fixed texts from langData and the picture paths from pictures, which the template passes through
 * the asset pipe. Of the member's tiles only the code one reacts to a tap, by calling showCode().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/brastel';

@Component({
  selector: 'block-card-brastel',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="frame">
        <div class="top">
          <div class="brand">
            <img alt="логотип" [src]="pictures.logo | asset" />
            <p>{{ langData.logoText }}</p>
          </div>
          <div class="greeting">
            @if (member.name) {
              <span class="one-line">{{ langData.name.filled.first }} </span>
              <span class="one-line">{{ member.name }}!</span>
            } @else {
              <span class="one-line">{{ langData.name.nonFilled.first }} </span>
              <span class="one-line">{{ langData.name.nonFilled.second }}</span>
            }
          </div>
        </div>
        <div class="tiles">
          <div class="tile">
            {{ langData.balance }}
            <span class="value"
              ><img alt="" [src]="pictures.mark | asset" /><span
                >{{ member.balance_total }} {{ langData.balancePostfix }}</span
              ></span
            >
          </div>
          <div class="tile">
            {{ langData.status }}
            <span class="value"
              ><img alt="" [src]="pictures.mark | asset" /><span class="two-lines">{{
                member.group
              }}</span></span
            >
          </div>
          <div class="tile code" aria-label="Показать код" (cardTap)="showCode()">
            <img alt="" [src]="pictures.code | asset" />
          </div>
        </div>
      </div>
    } @else {
      <div (cardTap)="login()">
        <img class="registration" alt="логотип" [src]="pictures.registration | asset" />
      </div>
    }
  `,
  styleUrl: './brastel-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrastelCardBlockComponent extends CardBlockBase {
  /**
   * The two branches of name follow the member's name. For "Anna" the greeting reads "Привет,
   * Anna!", the exclamation mark coming from the template; for an empty name it reads "Заполни
   * профиль". The postfix goes after the balance, so 250 is shown as "250 баллов".
   */
  protected readonly langData = {
    logoText: 'место, куда хочется возвращаться',
    balance: 'Баланс баллов',
    balancePostfix: 'баллов',
    status: 'Мой статус',
    name: { nonFilled: { first: 'Заполни', second: 'профиль' }, filled: { first: 'Привет,' } },
  };
  /**
   * The mark picture serves both the balance and the status tile, so replacing it changes the two
   * together. The registration picture is the whole content of the guest's card.
   */
  protected readonly pictures = {
    registration: `${FOLDER}/registration.svg`,
    logo: `${FOLDER}/header-logo.png`,
    mark: `${FOLDER}/mini-logo.svg`,
    code: `${FOLDER}/QR_2.png`,
  };
}
