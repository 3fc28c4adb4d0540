import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { CardBlockBase } from '../frame/card-block-base';
import type { CardEdition } from '../frame/card-edition';
import { CARD_FACE, CardFace } from '../frame/card-face.component';

const FOLDER = 'kvr-upload/brands/tarnovel';

const TARNOVEL: CardEdition = {
  fonts: {
    'Montserrat-Regular': `${FOLDER}/fonts/Montserrat-Regular.ttf`,
    'Montserrat-Bold': `${FOLDER}/fonts/Montserrat-Bold.ttf`,
  },
  guest: {
    area: 'guest',
    tap: 'login',
    label: 'Войти',
    art: { picture: `${FOLDER}/img/auth-header.png`, width: 1146, height: 300 },
  },
  member: {
    area: 'member',
    tap: 'code',
    parts: [
      {
        area: 'owner',
        parts: [
          { area: 'name', text: ({ name }) => name },
          { area: 'phone', text: ({ phone }) => `+${phone}` },
        ],
      },
      {
        area: 'bar',
        parts: [
          {
            area: 'bonuses',
            parts: [
              { area: 'title', text: 'Бонусов' },
              { area: 'total', text: ({ balance_total }) => balance_total },
            ],
          },
          { area: 'logo', picture: `${FOLDER}/img/logo.png` },
          {
            area: 'status',
            parts: [
              { area: 'title', text: 'Статус' },
              { area: 'group', text: ({ group }) => group },
            ],
          },
        ],
      },
    ],
  },
};

@Component({
  selector: 'block-card-tarnovel',
  imports: [CardFace],
  template: CARD_FACE,
  styleUrl: './tarnovel-card-block.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TarnovelCardBlockComponent extends CardBlockBase {
  protected readonly edition = TARNOVEL;
}
