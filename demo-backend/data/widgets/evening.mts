/*
 * Describes a pop-up with an offer under a running timer and falling snow. The offer page has two
 * ways on: its button submits, while the end of the timer turns to the 'late' page, whose button
 * only closes. The snow is a string of HTML and CSS built once when the module loads, so it is the
 * same for every brand; the rest is drawn anew from the brush on each call.
 */
import { type Brush, button, card, cross, element, fade, INNER, PAD, popUp, poster, text } from './draw.mts';

/**
 * The frame repeats the card's width, the poster's height of 190 and the corner radius of 28, so
 * these must change together. Flakes start 8 pixels above it and fall 206, ending at 198, so the
 * jump back to the start is clipped from sight. Multiplying and taking the remainder scatters them
 * without chance: flake 6 stands at 366 % 320 = 46 pixels. The negative delays start each fall
 * partway, so the snow is already spread out at first sight.
 */
const SNOW = `<style>
  .demo-snow { position: absolute; width: 328px; height: 190px; overflow: hidden; border-radius: 28px 28px 0 0; pointer-events: none }
  .demo-snow i { position: absolute; top: -8px; width: 6px; height: 6px; border-radius: 50%; background: #fff; opacity: .8; animation: demo-snow 6s linear infinite }
  @keyframes demo-snow { to { transform: translate(24px, 206px) } }
</style><div class="demo-snow">${Array.from(
  { length: 16 },
  (_, i) => `<i style="left:${(i * 61) % 320}px;animation-delay:-${((i * 37) % 60) / 10}s"></i>`,
).join('')}</div>`;

/** An offer that ends while one looks at it. */
export function eveningTreat(brush: Brush): object {
  const { palette } = brush;
  // The snow comes after the poster and before the cross, and takes no pointer events, so it
  // doesn't catch taps. The zoom replaces popUp's default entrance; the exit stays a short fade.
  return popUp(
    brush,
    {
      offer: [
        card(brush, 470),
        poster(brush, 'poster-evening', 190),
        element('html-input', [0, 0, 0, 0], 0, { defaultHtml: SNOW }),
        cross(brush),
        text(brush, 'title', [PAD, 212, INNER, 30], 'Какао за полцены'),
        text(brush, 'body', [PAD, 248, INNER, 46], 'Успейте заказать, пока оно горячее: скидка тает.'),
        element('timer', [PAD, 312, INNER, 66], 14, {
          label: 'Какао за полцены',
          // Of the date only the time of day counts: twenty minutes.
          timestamp: { type: 'forAWhile', value: '2020-01-01T00:20:00' },
          actionOnEnd: { type: 'page', pageId: 'late', needTrack: true },
          border: { size: 0, color: 'transparent' },
          backgroundColor: palette.accentSoft,
          textColor: palette.accent,
          fontSize: 6.25,
          fontWeight: 700,
        }),
        button(brush, 'Беру', [PAD, 394, INNER, 52], {
          buttonAction: { type: 'submit' },
          hoverAnimation: { type: 'hZoom', duration: 200 },
        }),
      ],
      late: [
        card(brush, 400),
        poster(brush, 'poster-evening', 190),
        cross(brush),
        text(brush, 'title', [PAD, 212, INNER, 30], 'Какао остыло'),
        text(brush, 'body', [PAD, 250, INNER, 46], 'Скидка закончилась, но завтра вечером сварим снова.'),
        button(brush, 'Приду завтра', [PAD, 324, INNER, 52], { buttonAction: { type: 'cancel' } }),
      ],
    },
    { animation: fade('zoom', 250) },
  );
}
