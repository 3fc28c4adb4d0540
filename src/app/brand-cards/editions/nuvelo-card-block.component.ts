/*
 * Builds the card from plain markup rather than a background picture: name and phone, the logo,
 * then balance and group. One tap area covers the whole block and calls profile() for a member or
 * login() for a guest; both faces share the same logo file.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/nuvelo';

/**
 * The phone is shown without the phone pipe, so it appears at once. Plus binds tighter than &&, so
 * the sign is added only to a phone that is there: '7900' becomes '+7900', while an empty phone
 * stays empty instead of leaving a lone '+'.
 */
@Component({
  selector: 'block-card-nuvelo',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="member" (cardTap)="profile()">
        <div>
          <span class="title one-line">{{ member.name }}</span>
          <span class="line">{{ member.phone && '+' + member.phone }}</span>
        </div>
        <img class="logo" alt="" [src]="logo | asset" />
        <div class="end">
          <span class="title">{{ member.balance_total }}</span>
          <span class="line two-lines">{{ member.group }}</span>
        </div>
      </div>
    } @else {
      <div class="guest" (cardTap)="login()">
        <img class="logo" alt="" [src]="logo | asset" />
        <span class="title enter">{{ langData.loginTitle }}<img alt="" [src]="arrow | asset" /></span>
      </div>
    }
  `,
  styleUrl: './nuvelo-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NuveloCardBlockComponent extends CardBlockBase {
  protected readonly langData = { loginTitle: 'Вход' };
  protected readonly logo = `${FOLDER}/img/header-logo.png`;
  protected readonly arrow = `${FOLDER}/icons/arrow-in-circle.png`;
  protected override readonly fonts = {
    'Circe-Bold': `${FOLDER}/fonts/Circe-Bold.otf`,
    'Circe-Light': `${FOLDER}/fonts/Circe-Light.otf`,
  };
}
