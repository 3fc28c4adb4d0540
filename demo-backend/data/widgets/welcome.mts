/*
 * Describes two pop-ups that follow each other: a greeting with an offer, and the form that
 * registers the guest. The greeting's main button names the second widget by its hash rather than
 * by a page, since they are separate widgets. In the form, the submit button decides the way on: a
 * new number leads to the page that says the card is ready, a known one to the page that asks the
 * guest to sign in. The organization comes from the brush through popUp.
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
  quietButton,
  submitButton,
  text,
} from './draw.mts';

/** Greets a guest who is here for the first time, and leads to the registration. */
export function welcomeOffer(brush: Brush): object {
  // The hash 'club-card' has to match the key under which the index lists clubCard. The title's
  // line break survives because text sets 'pre-line', and its 58 pixels hold exactly two lines of
  // 29. With no third argument the default overlay stays, which is clickable, unlike the one in
  // the cake order and the survey.
  return popUp(brush, {
    offer: [
      card(brush, 456),
      poster(brush, 'poster-welcome', 190),
      cross(brush),
      text(brush, 'title', [PAD, 212, INNER, 58], 'Дарим 200 бонусов\nза знакомство'),
      text(brush, 'body', [PAD, 280, INNER, 46], 'Хватит на капучино. Нужны только имя и номер телефона.'),
      button(brush, 'Забрать бонусы', [PAD, 342, INNER, 52], {
        buttonAction: { type: 'next', widgetHash: 'club-card' },
      }),
      quietButton(brush, 'Не сейчас', [PAD, 400, INNER, 44], { buttonAction: { type: 'cancel' } }),
    ],
  });
}

const NAME = '11';

/** Makes a guest a buyer, who can then sign in with his phone. */
export function clubCard(brush: Brush): object {
  const { palette } = brush;
  // Shared by the last buttons of both closing pages, which have nothing left to submit.
  const closing = { buttonAction: { type: 'cancel' } };
  // The consent is drawn in three parts, because its last word is a link: a checkbox of 24 pixels
  // at 20, the words from 48 and the link from 198. The words are made with element rather than
  // text, so their box isn't widened by 8 pixels. The submit button's extras replace its type with
  // 'kvrButton' but keep 'submit', and its two actions name the pages 'done' and 'known', which
  // must exist below under those keys.
  return popUp(brush, {
    form: [
      card(brush, 500),
      element('logo', [PAD, 18, 120, 28], 0, { logo: { url: brush.picture('logo'), enabled: true } }),
      cross(brush),
      text(brush, 'title', [PAD, 64, INNER, 30], 'Карта гостя'),
      text(brush, 'small', [PAD, 98, INNER, 18], '200 бонусов придут сразу.'),
      field(brush, 'textInput', [PAD, 130, INNER, 52], {
        id: NAME,
        name: 'firstName',
        placeholder: 'Имя',
        required: must('Как к вам обращаться?'),
      }),
      field(brush, 'phoneInput', [PAD, 202, INNER, 52], {
        name: 'phone',
        type: 'phone',
        label: 'Номер телефона',
        defaultValue: '+7 (___) ___ - __ - __',
        required: must('Без номера карту не выпустить'),
      }),
      text(brush, 'small', [PAD, 274, INNER, 18], 'День рождения, чтобы прислать подарок'),
      field(brush, 'datepicker', [PAD, 298, INNER, 52], {
        id: '21',
        name: 'birthDate',
        label: 'День рождения',
        icon: { class: 'zentor-calendar', position: 'right' },
      }),
      element('checkbox', [PAD, 366, INNER, 40], 0, {
        name: 'allowPersonal',
        label: 'Согласие на обработку данных',
        checkbox: {
          size: 24,
          checked: false,
          backgroundColor: palette.surface,
          color: palette.muted,
          checkedColor: palette.accent,
        },
        required: must(''),
        zIndex: 1,
      }),
      element('arbitraryText', [PAD + 28, 358, INNER - 116, 36], 0, {
        textContent: 'Согласен на обработку',
        textColor: palette.text,
        fontSize: 13,
        lineHeight: 22,
        whiteSpace: 'nowrap',
      }),
      element('link', [PAD + 178, 359, 90, 36], 0, {
        fontSize: 13,
        link: {
          value: '/pages/personal-data',
          label: 'данных',
          targetBlank: true,
          color: { link: palette.accent, active: palette.accentDeep, visited: palette.accent },
        },
      }),
      ...submitButton(brush, 'Получить карту', [PAD, 424, INNER, 52], {
        elementType: 'kvrButton',
        registrationChannel: { id: 'rubinshteina' },
        buyerGroup: { id: 'guest' },
        kvrButtonActionRegistered: { type: 'submitAndPage', pageId: 'done' },
        kvrButtonActionExists: { type: 'submitAndPage', pageId: 'known' },
      }),
    ],
    done: [
      card(brush, 400),
      poster(brush, 'poster-thanks', 190),
      cross(brush),
      text(brush, 'title', [PAD, 212, INNER, 30], `{{${NAME}}}, карта готова`),
      text(brush, 'body', [PAD, 250, INNER, 46], 'Войдите по номеру телефона, бонусы уже ждут.'),
      button(brush, 'Отлично', [PAD, 324, INNER, 52], closing),
    ],
    known: [
      card(brush, 400),
      poster(brush, 'poster-thanks', 190),
      cross(brush),
      text(brush, 'title', [PAD, 212, INNER, 30], 'Мы уже знакомы'),
      text(
        brush,
        'body',
        [PAD, 250, INNER, 46],
        'У этого номера есть карта. Просто войдите с ним в приложение.',
      ),
      button(brush, 'Хорошо', [PAD, 324, INNER, 52], closing),
    ],
  });
}
