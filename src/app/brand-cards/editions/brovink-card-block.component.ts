/*
 * Declares one card under three selectors, with the markup held in a shared constant. A member
 * sees the phone, two tiles and a code picture over the card art; a guest sees a picture that
 * leads to login(). The phone and the tiles open the profile, while the code picture calls
 * showCode(). The two derived classes add nothing of their own and inherit the texts, pictures and
 * fonts.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';
import { CardTileComponent } from '../frame/card-tile.component';

const FOLDER = 'kvr-upload/brands/brovink';
const SIZE = { width: 1146, height: 354, margin: [2, 0] } as const;

/**
 * Angular has to resolve this string at build time, so it can't hold values known only at run
 * time. The phone pipe gives an asynchronous result, hence the async pipe after it. The group must
 * be a string, because toLowerCase() is called on it directly.
 */
const TEMPLATE = `
    @if (member(); as member) {
      <div class="face" [cardArt]="card">
        <div class="phone" (cardTap)="profile()">{{ member.phone | phone | async }}</div>
        <card-tile
          class="tile total"
          [title]="langData.balance"
          [icon]="arrow"
          [value]="member.balance_total"
          (cardTap)="profile()"
        />
        <card-tile
          class="tile"
          [title]="langData.statusCard"
          [icon]="arrow"
          [value]="member.group.toLowerCase()"
          (cardTap)="profile()"
        />
        <div class="code" aria-label="Показать код" (cardTap)="showCode()">
          <img alt="" [src]="code | asset" />
        </div>
      </div>
    } @else {
      <div class="guest" aria-label="Войти" (cardTap)="login()">
        <img class="stain" alt="" [src]="stain | asset" />
        <div [cardArt]="guest"></div>
      </div>
    }
`;

@Component({
  selector: 'block-card-brovink',
  imports: [CARD_PARTS, CardTileComponent],
  template: TEMPLATE,
  styleUrl: './brovink-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrovinkCardBlockComponent extends CardBlockBase {
  protected readonly langData = { balance: 'Баланс бонусов', statusCard: 'Статус карты' };
  /**
   * The entries after the spread add to the shared size, so this picture keeps 1146 by 354 and
   * also gets its own copyHeight and density.
   */
  protected readonly guest: CardArt = {
    ...SIZE,
    picture: `${FOLDER}/images/auth-brovink2.png`,
    copyHeight: 266,
    density: 1,
  };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/images/main-brovink.png` };
  protected readonly stain = `${FOLDER}/images/stain.png`;
  protected readonly arrow = `${FOLDER}/icons/arrow-in-card.svg`;
  protected readonly code = `${FOLDER}/icons/qr-in-card.svg`;
  protected override readonly fonts = {
    'Roboto-Regular': `${FOLDER}/fonts/Roboto-Regular.ttf`,
    'Akrobat-Bold': `${FOLDER}/Akrobat-Bold.otf`,
  };
}

/**
 * A derived component doesn't take over the template, imports or styles of its base's decorator,
 * so they are repeated here. The selector is the only difference; a new part used in TEMPLATE has
 * to be imported in all three decorators.
 */
@Component({
  selector: 'block-card-brovinkKz',
  imports: [CARD_PARTS, CardTileComponent],
  template: TEMPLATE,
  styleUrl: './brovink-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrovinkKzCardBlockComponent extends BrovinkCardBlockComponent {}

@Component({
  selector: 'block-card-brovinkBy',
  imports: [CARD_PARTS, CardTileComponent],
  template: TEMPLATE,
  styleUrl: './brovink-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrovinkByCardBlockComponent extends BrovinkCardBlockComponent {}
