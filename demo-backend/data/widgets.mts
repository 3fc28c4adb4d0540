/**
 * Marketing widgets by hash, as the widget engine draws them: pages of elements, each placed in pixels.
 * One is embedded in the main page, the other pops up over it.
 */
export const WIDGETS: Record<string, object> = {
  'coffee-poll': widget('none', 358, [
    text('1', 'Какой кофе сварить на следующей неделе?', 16, 12, 326, 52, 18, 700),
    button('2', 'Эфиопия', 16, 76, 157),
    button('3', 'Колумбия', 185, 76, 157),
  ]),
  'sunday-gift': widget('fade', 320, [
    text('1', 'Воскресный подарок', 16, 24, 288, 36, 22, 700),
    text('2', 'Закажите завтрак до полудня, и мы положим к нему печенье.', 16, 66, 288, 66, 16, 400),
    button('3', 'Спасибо!', 16, 148, 288),
  ]),
};

/**
 * Puts the elements on a single page behind a white ground. WIDGETS above calls this function,
 * text and button while the module loads, which works only because function declarations are
 * hoisted; as const arrow functions they would throw there.
 */
function widget(appearance: string, width: number, elements: object[]): object {
  // The height follows from the appearance, not from the elements: 136 is the poll's button top 76
  // + 44 + 16 of air, and 212 is the gift's 148 + 44 + 20. Longer content needs new numbers here.
  // The corners come after the spread so that 16 replaces the 0 from element.
  const background = {
    ...element('0', 'rectangle', 0, 0, width, appearance === 'none' ? 136 : 212),
    corners: corners(16),
    backgroundColor: '#ffffff',
  };
  return {
    pages: [{ id: 'first', title: 'first' }],
    elementsProps: [background, ...elements],
    margins: { top: 0, right: 0, bottom: 0, left: 0 },
    position: { vertical: 'center', horizontal: 'center' },
    overlay: { use: appearance !== 'none', color: 'rgba(43, 26, 16, 0.5)', clickable: true },
    animationMode: 'widget',
    animation: {
      appearance,
      appearanceDuration: 300,
      appearanceDelay: 0,
      disappearance: appearance,
      disappearanceDuration: 200,
      disappearanceDelay: 0,
    },
    logoEnabled: false,
  };
}

function corners(radius: number): object {
  return { topLeft: radius, topRight: radius, bottomRight: radius, bottomLeft: radius };
}

/**
 * The page id 'first' must match the one page that widget lists. Ids are given by hand, and '0' is
 * taken by the ground, so callers count from '1'.
 */
function element(id: string, elementType: string, left: number, top: number, width: number, height: number) {
  return {
    id,
    elementType,
    pageId: 'first',
    label: '',
    size: { width, height },
    position: { left, top },
    corners: corners(0),
  };
}

function text(
  id: string,
  textContent: string,
  left: number,
  top: number,
  width: number,
  height: number,
  fontSize: number,
  fontWeight: number,
): object {
  // The line height grows with the font: size 18 gives about 23.4, so two lines take some 47 of
  // the 52 pixels in the poll's question.
  return {
    ...element(id, 'arbitraryText', left, top, width, height),
    textContent,
    textAlign: 'center',
    textColor: '#3a2a20',
    backgroundColor: 'transparent',
    fontSize,
    fontWeight,
    fontFamily: 'Open Sans',
    lineHeight: fontSize * 1.3,
    whiteSpace: 'pre-wrap',
    rotation: 0,
  };
}

function button(id: string, title: string, left: number, top: number, width: number): object {
  // One object serves all three states, so hovering or pressing changes no colour.
  const colors = { text: '#ffffff', background: '#b54a26', border: '#b54a26' };
  return {
    ...element(id, 'button', left, top, width, 44),
    corners: corners(12),
    title,
    label: title,
    type: 'button',
    buttonAction: { type: 'submit', title: '', closeAfter: 0 },
    fontSize: 16,
    fontWeight: 600,
    fontFamily: 'Open Sans',
    colors: { normal: colors, hover: colors, active: colors },
  };
}
