/*
 * Describes a pop-up with a film on two pages, one per video site, whose main buttons lead back
 * and forth between them. Both pages share their layout and even some element objects, which works
 * because popUp copies each element before giving it a page and a number.
 */
import {
  type Brush,
  button,
  card,
  cross,
  element,
  INNER,
  PAD,
  popUp,
  quietButton,
  text,
  WIDTH,
} from './draw.mts';

const FILM = 'https://www.youtube.com/watch?v=aqz-KE-bpKQ';
const NEXT_FILM = 'https://player.vimeo.com/video/1084537';

/** Something to watch while the order is being made. */
export function coffeeFilm(brush: Brush): object {
  // Used on both pages without an id of its own, so popUp numbers the copies '8' and '16'. A fixed
  // id here would appear twice.
  const later = quietButton(brush, 'Закрыть', [PAD, 376, INNER, 44], { buttonAction: { type: 'cancel' } });
  // Roughly 16:9 at the card's full width: 328 * 9 / 16 = 184.5, rounded up. The dark ground, both
  // players and the iframe's attributes take their size from here.
  const screen = [0, 56, WIDTH, 185] as const;
  const ground = element('rectangle', screen, 0, { backgroundColor: '#231209' });
  // The ground comes last so that the player, added right after these, directly follows it in the
  // list.
  const words = (title: string, note: string) => [
    card(brush, 436),
    text(brush, 'title', [PAD, 18, 230, 24], title, { fontSize: 18, lineHeight: 24 }),
    text(brush, 'body', [PAD, 258, INNER, 46], note),
    cross(brush),
    ground,
  ];
  return popUp(brush, {
    film: [
      ...words('Пока варится кофе', 'Кролик, три вредины и десять минут тишины за столиком.'),
      element('video', screen, 0, { label: 'Мультфильм', video: { link: FILM, repeat: true } }),
      button(brush, 'Открыть на другом сайте', [PAD, 320, INNER, 52], {
        buttonAction: { type: 'page', pageId: 'more' },
      }),
      later,
    ],
    more: [
      ...words('Пока варится кофе', 'Тот же кролик на другом сайте.'),
      element('socials', screen, 0, {
        elementSubtype: 'vimeoPost',
        postHtml: `<iframe src="${NEXT_FILM}" width="${screen[2]}" height="${screen[3]}" frameborder="0" allowfullscreen title="Мультфильм"></iframe>`,
      }),
      button(brush, 'Вернуться', [PAD, 320, INNER, 52], {
        buttonAction: { type: 'page', pageId: 'film' },
      }),
      later,
    ],
  });
}
