/*
 * Describes a survey that branches on the first answer. A tap on a star opens either the page
 * about what went well or the one about what went wrong; both submit and end on the same thanks.
 * The stars page has a layout of its own, while the three others begin with the shared elements
 * from step and put their content below them. The widget engine makes the moves, so the code only
 * names the target page in each action, and those names must match the keys of the pages.
 */
import {
  type Brush,
  button,
  card,
  cross,
  element,
  field,
  INNER,
  must,
  PAD,
  popUp,
  poster,
  text,
} from './draw.mts';

/**
 * The height of the three pages built with step, so the card doesn't jump between them. Their
 * buttons hang from it: 452 - 76 = 376, which with a height of 52 leaves 24 pixels below. The
 * answers end at 354 at the latest, so a longer list needs a larger height.
 */
const HEIGHT = 452;

/** Asks how the visit was: few stars lead to another question than many. */
export function visitSurvey(brush: Brush): object {
  const { palette } = brush;
  // Takes the page first and the star second, so that toPage('sorry') can go straight into map,
  // which then supplies the stars: 2 becomes { star: 2, actionType: 'page', pageId: 'sorry' }. One
  // to three lead there, four and five to 'liked'. The two lists together must cover starsCount,
  // or some star would have no action.
  const toPage = (pageId: string) => (star: number) => ({ star, actionType: 'page', pageId });
  // The last radio option and the hidden text area are tied by the id '40', written in both
  // places; it lies beyond popUp's running numbers, which end at 28 here. Both page branches show
  // 60 percent because a guest sees only one of them. The overlay is passed whole to make it
  // unclickable, since popUp doesn't merge it with the default.
  return popUp(
    brush,
    {
      stars: [
        card(brush, 400),
        poster(brush, 'poster-thanks', 190),
        cross(brush),
        text(brush, 'title', [PAD, 212, INNER, 30], 'Как вам у нас?', { textAlign: 'center' }),
        text(brush, 'body', [PAD, 248, INNER, 23], 'Нажмите на звезду', { textAlign: 'center' }),
        element('star-rating', [PAD, 292, INNER, 72], 0, {
          name: 'customNumber',
          label: 'Оценка',
          starsCount: 5,
          activeStarColor: '#eda63a',
          unActiveStarColor: palette.line,
          fontSize: 52,
          starActions: [...[1, 2, 3].map(toPage('sorry')), ...[4, 5].map(toPage('liked'))],
        }),
      ],
      liked: [
        ...step(brush, 60, 'Что понравилось?', 'Отметьте до трёх'),
        element('checkbox', [PAD, 150, INNER, 204], 0, {
          elementSubtype: 'checkboxGroup',
          name: 'arrayText',
          fontSize: 16,
          group: {
            items: ['Кофе', 'Выпечка', 'Люди за стойкой', 'Музыка и свет', 'Быстро приготовили'].map(
              (label) => ({
                label,
                value: label,
              }),
            ),
            flexDirection: 'column',
            spaceBetweenBtn: 18,
            checkboxSize: 24,
            textColor: palette.text,
            color: palette.muted,
            backgroundColor: palette.surface,
            checkedColor: palette.accent,
          },
          requiredCheckboxes: { from: 1, to: 3 },
          required: must(''),
        }),
        button(brush, 'Отправить', [PAD, HEIGHT - 76, INNER, 52], {
          buttonAction: { type: 'submitAndPage', pageId: 'thanks' },
        }),
      ],
      sorry: [
        ...step(brush, 60, 'Что было не так?', 'Прочтёт управляющий'),
        element('radioBtn', [PAD, 150, INNER, 108], 0, {
          name: 'customText',
          fontSize: 16,
          textColor: palette.text,
          radio: {
            availableBtns: [
              { label: 'Долго ждал', value: 'Долго ждал' },
              { label: 'Невкусно', value: 'Невкусно' },
              { label: 'Другое', value: 'Другое', elementId: '40' },
            ],
            spaceBetweenBtn: 16,
            size: 24,
            color: palette.muted,
            backgroundColor: palette.surface,
            checkedColor: palette.accent,
          },
          required: must('Выберите, что случилось'),
        }),
        field(brush, 'textArea', [PAD, 270, INNER, 84], {
          id: '40',
          name: 'customText',
          placeholder: 'Расскажите',
          color: palette.text,
          hidden: true,
          paddingsProps: { top: 12, right: 14, bottom: 12, left: 14 },
          required: must('Пара слов, и мы всё исправим'),
        }),
        button(brush, 'Отправить', [PAD, HEIGHT - 76, INNER, 52], {
          buttonAction: { type: 'submitAndPage', pageId: 'thanks' },
        }),
      ],
      thanks: [
        ...step(brush, 100, 'Спасибо!', 'Ваш ответ уже у нас.'),
        element('rectangle', [64, 150, 200, 200], 100, {
          imageUrl: brush.picture('cappuccino'),
          backgroundSize: 'cover',
        }),
        button(brush, 'Пожалуйста', [PAD, HEIGHT - 76, INNER, 52], { buttonAction: { type: 'cancel' } }),
      ],
    },
    { overlay: { use: true, color: 'rgba(43, 26, 16, 0.55)', clickable: false } },
  );
}

/** How far one has come, and the question. */
function step(brush: Brush, percent: number, title: string, note: string) {
  const { palette } = brush;
  // Callers spread these first, so the card comes before the answers in the list. The note ends at
  // 129, or 137 with the air that text adds, which is why the content starts at 150. The bar ends
  // at 220, well short of the cross at 276.
  return [
    card(brush, HEIGHT),
    cross(brush),
    element('progressbar', [PAD, 22, 200, 16], 8, {
      progressbar: { percent, backgroundColor: palette.accentSoft, lineColor: palette.accent },
      textColor: 'transparent',
      fontSize: 10,
    }),
    text(brush, 'title', [PAD, 72, INNER, 30], title),
    text(brush, 'body', [PAD, 106, INNER, 23], note),
  ];
}
