/*
 * Describes a poll that sits within the main page: a question with three pictured drinks, then a
 * page of thanks once the vote is submitted. It goes through popUp like the real pop-ups, but
 * switches the overlay off and sets its own margins. The list of drinks feeds both the options and
 * the captions under them, which keeps the two in step.
 */
import { type Brush, button, element, fade, must, popUp, text } from './draw.mts';

/**
 * Its own width, not the 328 of the pop-ups: 16 + 326 + 16.
 */
const WIDTH = 358;
const HEIGHT = 300;
/**
 * The first word is both the option's id and the name of its picture; the second is the submitted
 * value and the caption. Three pictures of 102 with gaps of 10 fill the row of 326, so captions
 * start at 16, 128 and 240. A fourth would start at 352 and run off the ground.
 */
const DRINKS = [
  ['raf', 'Раф'],
  ['flat-white', 'Флэт уайт'],
  ['cocoa', 'Какао'],
] as const;

/** Lies in the main page, as wide as the other blocks. */
export function coffeePoll(brush: Brush): object {
  const { palette } = brush;
  // Serves both pages, so they keep one height and the block doesn't jump after voting: 232 + 52 +
  // 16 = 300.
  const ground = element('rectangle', [0, 0, WIDTH, HEIGHT], 24, { backgroundColor: palette.surface });
  return popUp(
    brush,
    {
      question: [
        ground,
        text(brush, 'title', [16, 18, 326, 26], 'Что сварить гостям в субботу?', {
          fontSize: 19,
          lineHeight: 26,
        }),
        text(brush, 'small', [16, 46, 326, 18], 'Первые 50 чашек победителя за наш счёт'),
        element('imgMultiselect', [16, 84, 326, 126], 0, {
          name: 'arrayText',
          select: {
            options: DRINKS.map(([id, value]) => ({ id, value, url: brush.picture(id) })),
            imgBlockSize: { width: 102, height: 102 },
            imgSize: 'cover',
          },
          required: must('Выберите напиток'),
        }),
        ...DRINKS.map(([, name], index) =>
          text(brush, 'small', [16 + index * 112, 192, 102, 18], name, { textAlign: 'center' }),
        ),
        button(brush, 'Голосую', [16, 232, 326, 52], {
          buttonAction: { type: 'submitAndPage', pageId: 'thanks' },
        }),
      ],
      thanks: [
        ground,
        element('rectangle', [119, 36, 120, 120], 60, {
          imageUrl: brush.picture('cappuccino'),
          backgroundSize: 'cover',
        }),
        text(brush, 'title', [16, 180, 326, 30], 'Голос учтён', { textAlign: 'center' }),
        text(brush, 'body', [16, 216, 326, 46], 'Итоги в субботу утром.\nПриходите на чашку.', {
          textAlign: 'center',
        }),
      ],
    },
    {
      margins: { top: 8, right: 16, bottom: 8, left: 16 },
      overlay: { use: false },
      animation: fade('fade', 250),
    },
  );
}
