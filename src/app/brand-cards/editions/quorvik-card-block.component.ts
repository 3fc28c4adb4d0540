import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import type { CardEdition } from '../frame/card-edition';
import { CARD_FACE, CardFace } from '../frame/card-face.component';

const FOLDER = 'kvr-upload/brands/msv';
const LOGO = `${FOLDER}/logo-kvr.png`;

const QUORVIK: CardEdition = {
  guest: {
    area: 'panel',
    parts: [
      {
        area: 'dark',
        tap: 'login',
        parts: [
          {
            area: 'entry',
            parts: [
              { area: 'logo', picture: LOGO },
              {
                area: 'enter',
                parts: [
                  { area: 'arrow', picture: `${FOLDER}/long-arrow-right.svg` },
                  { area: 'word', text: 'Вход' },
                  { area: 'arrow', picture: `${FOLDER}/long-arrow-left.svg` },
                ],
              },
            ],
          },
        ],
      },
    ],
  },
  member: {
    area: 'panel',
    parts: [
      {
        area: 'dark',
        tap: 'code',
        parts: [
          {
            area: 'header',
            parts: [
              {
                area: 'status',
                parts: [
                  { area: 'title', text: 'Статус' },
                  { area: 'value', text: ({ group }) => group },
                ],
              },
              {
                area: 'bonuses',
                parts: [
                  { area: 'title', text: 'Бонусы' },
                  { area: 'value', text: ({ balance_total }) => balance_total },
                ],
              },
              { area: 'logo', picture: LOGO },
            ],
          },
          {
            area: 'details',
            parts: [
              {
                area: 'column',
                parts: [
                  { area: 'line', text: ({ name }) => name },
                  { area: 'line', text: ({ phone }) => `+${phone}` },
                ],
              },
              {
                area: 'column',
                parts: [
                  { area: 'line', text: (member) => `${member.balance_accumulated} - накопленные,` },
                  { area: 'line', text: (member) => `${member.balance_present} - подарочные,` },
                  { area: 'line', text: (member) => `${member.balance_action} - акционные` },
                ],
              },
            ],
          },
        ],
      },
    ],
  },
};

@Component({
  selector: 'block-card-quorvik',
  imports: [CardFace],
  template: CARD_FACE,
  styleUrl: './quorvik-card-block.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuorvikCardBlockComponent extends CardBlockBase {
  protected readonly edition = QUORVIK;
}
