/*
 * Shows a full-picture card with the member's name over it, or another picture for a guest; a tap
 * opens profile() or login() accordingly.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/lumisk';
/**
 * Shared by both faces, which differ only in their picture. The const assertion keeps margin a
 * readonly pair instead of a plain array of numbers.
 */
const SIZE = { width: 1242, height: 504, margin: [1, 2] } as const;

@Component({
  selector: 'block-card-lumisk',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div artFit="cover" [cardArt]="card" (cardTap)="profile()">
        <span class="name">{{ member.name }}</span>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './lumisk-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LumiskCardBlockComponent extends CardBlockBase {
  /**
   * The spread comes first and picture is added after it, so each face gets its own object.
   */
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/lumisk_auth.png` };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/lumisk_card.png` };
}
