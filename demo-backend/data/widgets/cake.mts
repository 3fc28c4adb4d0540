/*
 * Describes a pop-up of three pages for ordering a cake, as plain data for the widget engine. The
 * guest goes from the cake and the number of guests to the date and contacts, then to a
 * confirmation; the second button submits before it turns the page, and the last one closes.
 * Answers travel between pages through placeholders such as {{50}}, which name a field by its id,
 * so those fields carry fixed ids instead of the running numbers that popUp hands out. Positions
 * are absolute, so moving one element doesn't shift the others.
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
 * Two equal columns with 12 pixels between them: (288 - 12) / 2 = 138, so the left one spans 20 to
 * 158 and the right one 170 to 308. The second page shifts the split by 20, giving the date 158
 * pixels and the time 118 with the same gap.
 */
const HALF = (INNER - 12) / 2;
/**
 * Fixed ids start at 50 to stay clear of popUp's numbering, which counts through all pages and
 * ends at 32 here. The guests field has its '53' written out both in its id and in the second
 * page's text, so the two must change together.
 */
const CAKE = '50';
/**
 * Names the date field, whose answer the last page repeats next to the cake.
 */
const DAY = '51';
/**
 * Ties the tooltip to the question mark: the mark takes this as its id, and the tooltip names it
 * in elementId. If they differed, the tooltip would point at no element.
 */
const HINT = '52';

/** Takes an order for a cake: what, when and for whom. */
export function cakeOrder(brush: Brush): object {
  const { palette } = brush;
  // The last argument replaces the whole default overlay, so the colour is repeated just to make
  // clickable false. Cake ids come from their position, so 'cake-0' preselects whichever option
  // stands first, and reordering the list changes the default. Each card ends 24 pixels below its
  // lowest button, as in 424 + 52 + 24 = 500; a taller page needs a new card height.
  return popUp(
    brush,
    {
      cake: [
        card(brush, 500),
        poster(brush, 'poster-cake', 170),
        cross(brush),
        text(brush, 'title', [PAD, 188, INNER, 30], 'Торт к празднику'),
        text(brush, 'body', [PAD, 222, INNER, 23], 'Испечём за два дня.'),
        field(brush, 'multiselect', [PAD, 262, INNER, 52], {
          id: CAKE,
          name: 'arrayText',
          label: 'Какой торт',
          select: {
            options: ['Медовик', 'Шоколадный', 'Чизкейк', 'Пока не знаю'].map((label, index) => ({
              id: `cake-${index}`,
              label,
              value: label,
            })),
            defaultOption: 'cake-0',
          },
          required: must('Выберите торт'),
        }),
        field(brush, 'numInput', [PAD, 330, HALF, 52], {
          id: '53',
          name: 'customNumber',
          label: 'Сколько гостей',
          placeholder: 'Гостей',
          numberProps: { min: 2, max: 60 },
          required: must('Сколько вас?'),
        }),
        element('fileInput', [PAD + HALF + 12, 330, HALF, 52], 16, {
          name: 'fileData',
          border: { size: 1, color: palette.line },
          file: {
            formats: ['.jpg', '.jpeg', '.png'],
            button: part('Эскиз', palette.accent, palette.accentSoft),
            hint: part('фото', palette.muted, palette.page),
          },
        }),
        button(brush, 'Дальше', [PAD, 424, INNER, 52], {
          // Unlike a plain change of page, a draw among pages asks for a filled one first.
          buttonAction: { type: 'randomPage', pages: ['when'] },
        }),
      ],
      when: [
        card(brush, 556),
        cross(brush),
        text(brush, 'title', [PAD, 24, 230, 30], 'Когда и кому?'),
        text(brush, 'body', [PAD, 58, INNER, 23], `{{${CAKE}}}, гостей: {{53}}`),
        text(brush, 'small', [PAD, 92, HALF, 18], 'День'),
        text(brush, 'small', [PAD + HALF + 32, 92, HALF - 20, 18], 'Время'),
        field(brush, 'datepicker', [PAD, 114, HALF + 20, 52], {
          id: DAY,
          name: 'bookingDate',
          label: 'День',
          required: must('В какой день?'),
        }),
        field(brush, 'timepicker', [PAD + HALF + 32, 114, HALF - 20, 52], {
          name: 'customTime',
          label: 'Время',
          required: must('К которому часу?'),
        }),
        field(brush, 'textInput', [PAD, 188, INNER, 52], {
          name: 'firstName',
          placeholder: 'Имя',
          required: must('Для кого печём?'),
        }),
        field(brush, 'phoneInput', [PAD, 262, INNER, 52], {
          elementSubtype: 'homeland',
          name: 'phone',
          label: 'Телефон',
          maskColor: palette.muted,
          required: must('Позвоним и уточним'),
        }),
        field(brush, 'emailInput', [PAD, 336, INNER - 56, 52], {
          name: 'email',
          placeholder: 'Почта для чека',
        }),
        element('rectangle', [PAD + INNER - 44, 340, 44, 44], 22, {
          backgroundColor: palette.accentSoft,
        }),
        text(brush, 'title', [PAD + INNER - 44, 348, 44, 28], '?', {
          id: HINT,
          textAlign: 'center',
          fontSize: 20,
        }),
        element('arbitraryText', [0, 0, 190, 60], 14, {
          textContent: 'Чек придёт сюда, и больше ничего.',
          textColor: palette.surface,
          backgroundColor: palette.text,
          fontSize: 13,
          lineHeight: 20,
          whiteSpace: 'pre-line',
          tooltip: {
            useAsTooltip: true,
            elementId: HINT,
            manuallyPosition: true,
            manuallyPositionValues: { top: 272, left: 118 },
          },
        }),
        element('hidden-input', [0, 0, 0, 0], 0, { name: 'customText', hiddenInput: 'Торт на заказ' }),
        button(brush, 'Заказать', [PAD, 480, INNER, 52], {
          buttonAction: { type: 'submitAndPage', pageId: 'done' },
        }),
        text(
          brush,
          'small',
          [PAD, 416, INNER, 36],
          'Оплата при получении. Передумать можно до вечера накануне.',
        ),
      ],
      done: [
        card(brush, 400),
        poster(brush, 'poster-cake', 190),
        cross(brush),
        text(brush, 'title', [PAD, 212, INNER, 30], 'Уже месим тесто'),
        text(brush, 'body', [PAD, 250, INNER, 46], `{{${CAKE}}} будет готов {{${DAY}}}. Скоро позвоним.`),
        button(brush, 'Жду', [PAD, 324, INNER, 52], { buttonAction: { type: 'cancel' } }),
      ],
    },
    { overlay: { use: true, color: 'rgba(43, 26, 16, 0.55)', clickable: false } },
  );
}

/**
 * Styles one of the two captions inside the file input, its button and its hint, which differ only
 * in words and colours.
 */
function part(text: string, textColor: string, backgroundColor: string): object {
  return { text, textColor, backgroundColor, fontFamily: 'Onest', fontSize: 14, fontWeight: 500 };
}
