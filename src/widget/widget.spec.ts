/*
 * Drives the engine through ecom().widget and checks the events it reports and the DOM in its
 * shadow root. beforeAll replaces animations, fetch and the tracker before main is imported, and
 * that single engine serves the whole file. A test registers answers in services, calls show, then
 * acts through tap and type. settle ends the pending movements, so acting before it means acting
 * while the widget still appears. Events collect in one shared array that beforeEach empties, and
 * afterEach insists that no widget, body class or timer stays behind.
 */
import { ecom } from './core/ecom';

/**
 * The engine as a whole: settings go in where the widget service gives them, people tap and type, and the
 * tracker is told. Movements last until `settle`.
 */
const events: [name: string, payload: { widget_data?: object[]; widget_meta: object }][] = [];
/**
 * Answers by URL. A handler that returns an unresolved promise keeps its request waiting, and a
 * URL without an entry is answered with an empty object.
 */
const services = new Map<string, (body: unknown) => unknown>();
/**
 * Resolvers of the movements under way; calling one ends its animation.
 */
const moving: (() => void)[] = [];

/**
 * Laid under each element by show, so that a test names only what matters to it. An element's own
 * value wins, even a null size.
 */
const CARD = { size: { width: 300, height: 200 }, position: { left: 0, top: 0 } };
const MOVE = { appearance: 'fade', disappearance: 'fade' };

beforeAll(async () => {
  Element.prototype.getAnimations = () => [];
  Element.prototype.animate = () => {
    // The promise runs its executor at once, so cancel is set before it is returned.
    let cancel!: () => void;
    const finished = new Promise<void>((resolve, reject) => {
      moving.push(resolve);
      cancel = () => reject(new Error('cancelled'));
    });
    // A cancelled movement may have no listener; this handler keeps its rejection from being
    // reported as unhandled.
    finished.catch(() => undefined);
    return { finished, cancel } as unknown as Animation;
  };
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  vi.stubGlobal('fetch', async (url: string, { body, signal }: RequestInit = {}) => {
    const serve = services.get(url);
    const answer = await serve?.(body && JSON.parse(String(body)));
    // Looked at after the answer has come, so a request given up while it waited rejects instead
    // of delivering late.
    signal?.throwIfAborted();
    return { json: async () => answer ?? {} };
  });
  ecom().processEvent = (name, payload) => events.push([name, payload as (typeof events)[0][1]]);
  ecom().getSessionKey = () => 'session';
  ecom().getApiUrl = () => 'https://backend/';
  // The import builds the engine, so it has to wait for the stubs above; a static import would run
  // before them.
  await import('./main');
  root().querySelector('link')!.dispatchEvent(new Event('load'));
});

beforeEach(() => {
  // The clock stands still as well, so delays and countdowns move only when a test advances them.
  vi.useFakeTimers();
  events.length = 0;
  services.clear();
  services.set('/widgets/register', () => ({ widgetShowId: 'registered' }));
});

afterEach(async () => {
  // The checks follow without settle, so closeAll must clear the page at once, without a closing
  // movement. Timers are counted before the real ones return, because the count belongs to the
  // fake clock.
  ecom().widget!.closeAll();
  expect(root().children).toHaveLength(1);
  expect(document.body.className).toBe('');
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});

const root = () => document.querySelector('zentor-widget')!.shadowRoot!;
/**
 * The :is() keeps the whole list of selectors inside the element. Without it, the id would bind
 * only the first one, and any input of the widget could match.
 */
const find = <T extends HTMLElement>(id: string, part = 'button, input, textarea') =>
  root().querySelector<T>(`#d2lkz2v0-${id} :is(${part})`)!;
/**
 * click() does nothing on a disabled button, so a tap respects that state.
 */
const tap = (id: string, part?: string) => find(id, part).click();
const names = () => events.map(([name]) => name.replace('ecom_popup_', ''));
/**
 * Undefined as long as nothing was submitted.
 */
const lastSubmission = () => events.filter(([name]) => name === 'ecom_popup_submit').at(-1)?.[1].widget_data;

/**
 * Assigning a value fires no event, so the input event is sent by hand. The text replaces what the
 * field held.
 */
function type(id: string, text: string): void {
  const field = find<HTMLInputElement>(id, 'input, textarea');
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

/** Lets requests answer and movements end. */
async function settle(): Promise<void> {
  // One movement's end can start a request or another movement, hence several rounds. splice
  // empties the list first, so movements that begin meanwhile are ended in the next round. The
  // clock advances by 0 ms, so no real delay runs out here.
  for (let round = 0; round < 4; round++) {
    await vi.advanceTimersByTimeAsync(0);
    moving.splice(0).forEach((end) => end());
  }
  await vi.advanceTimersByTimeAsync(0);
}

/**
 * Returns while the widget is still appearing; call settle to let it arrive. The random hash keeps
 * tests apart, since a closed widget rests for a while before its hash may be shown again.
 * Settings are spread last and can replace elementsProps or the animation.
 */
async function show(elements: object[], settings: object = {}, hash = `w${Math.random()}`): Promise<string> {
  const elementsProps = elements.map((element) => ({ ...CARD, ...element }));
  services.set(`/widgets/${hash}`, () => ({ settings: { animation: MOVE, elementsProps, ...settings } }));
  ecom().widget!.show(hash, 'show');
  await vi.advanceTimersByTimeAsync(0);
  return hash;
}

/**
 * The button that tests tap as 99. It is disabled while a visible required field is empty or
 * wrong, which makes it the gauge for validity.
 */
const SEND = {
  id: 99,
  elementType: 'button',
  title: 'Send',
  label: 'Send',
  buttonAction: { type: 'submit' },
};
/**
 * A submission lists the tapped button too, after the fields.
 */
const SENT = { type: 'button', id: 'zentor_99', value: 'Send' };
/**
 * The message is the text shown under a required field left empty.
 */
const must = { use: true, message: 'Please' };

describe('an element', () => {
  const options = [
    { id: 'a', label: 'A', value: 'a' },
    { id: 'b', label: 'B', value: 'b' },
  ];
  const look = { size: 20, color: '', backgroundColor: '', checkedColor: '' };

  // Each row gives a type, its settings, what people do and the value reported. A number takes a
  // decimal comma, so "1,5" is 1.5, while a lone "-" is empty. A phone is reduced to its digits,
  // and one not filled in counts as 0. A date turns from 2024-03-09 into 09-03-2024. Multiple
  // choices keep the order of tapping, and an image option without a value reports its label.
  it.each<[string, object, () => void, unknown]>([
    ['textInput', {}, () => type('1', 'Anna'), 'Anna'],
    ['numInput', {}, () => type('1', '1,5'), 1.5],
    ['numInput', {}, () => type('1', '-'), ''],
    ['phoneInput', { name: 'phone' }, () => {}, 0],
    // Another country's.
    ['phoneInput', { name: 'phone', defaultValue: { phone: '998901234567' } }, () => {}, 0],
    ['phoneInput', { name: 'phone' }, () => type('1', '+7 (916) 111 - 22 - 33'), '79161112233'],
    [
      'phoneInput',
      { elementSubtype: 'homeland', defaultValue: { phone: '79161112233' } },
      () => {},
      '79161112233',
    ],
    ['timepicker', { defaultValue: '12:30:00' }, () => {}, '12:30:00'],
    ['timepicker', {}, () => type('1', '__:__'), ''],
    ['datepicker', {}, () => type('1', '2024-03-09'), '09-03-2024'],
    ['checkbox', { checkbox: look }, () => tap('1'), true],
    ['star-rating', { starsCount: 5 }, () => tap('1', '[value="4"]'), 4],
    ['radioBtn', { radio: { ...look, availableBtns: options } }, () => tap('1', '[value=b]'), 'b'],
    ['multiselect', { select: { options, defaultOption: 'a' } }, () => tap('1', '[data-value=b]'), ['b']],
    [
      'multiselect',
      { select: { options, multiOptions: true } },
      () => ['b', 'a'].forEach((value) => tap('1', `[data-value=${value}]`)),
      ['b', 'a'],
    ],
    [
      'imgMultiselect',
      { select: { options: options.map((option) => ({ ...option, url: '/x' })), imgBlockSize: {} } },
      () => tap('1', '[aria-label=B]'),
      ['b'],
    ],
    [
      'imgMultiselect',
      { select: { options: ['A', 'B'].map((label) => ({ label, value: '' })) } },
      () => tap('1', '[aria-label=A]'),
      ['A'],
    ],
    ['hidden-input', { hiddenInput: 'secret' }, () => {}, 'secret'],
  ])('%s %j reports what was entered', async (elementType, more, act, value) => {
    // The row's settings come last, so a phone's own name replaces customText.
    await show([{ id: 1, elementType, name: 'customText', ...more }, SEND]);
    await settle();
    act();
    tap('99');
    // Checked without settle: the submission is reported within the tap itself, before the widget
    // starts to leave.
    expect(lastSubmission()).toEqual([expect.objectContaining({ id: 'zentor_1', value }), SENT]);
    await settle();
  });

  // "1_:__" is a time begun and not finished, so it is a fault, whereas the "__:__" of the table
  // above counts as empty.
  it.each<[string, object, string, string]>([
    ['emailInput', {}, 'me@home', 'Некорректное значение'],
    ['emailInput', { required: must }, '', 'Please'],
    ['textArea', { required: must }, '', 'Please'],
    ['phoneInput', {}, '+7 (916) 1', 'Некорректное значение'],
    ['timepicker', {}, '1_:__', 'Некорректное значение'],
  ])('%s %j with "%s" says "%s" while one types', async (elementType, more, text, fault) => {
    await show([{ id: 1, elementType, ...more }, SEND]);
    await settle();
    const box = root().querySelector('#d2lkz2v0-1')!;
    // No fault shows before the first input, not even for an empty required field.
    expect(box.className).not.toContain('invalid');
    type('1', text);
    expect(find('99')).toHaveProperty('disabled', true);
    expect(box.className).toContain('invalid');
    expect(box.textContent).toContain(fault);
  });

  // The radio button lacks its radio settings, so it is dropped with one warning and the rest
  // still appears. For the limits, null must not become 0 as Number(null) does: with 0 as maximum,
  // the 7 would not survive the blur.
  it('that is incomplete is left out of its widget, and an empty limit is none', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const limits = { numberProps: { min: null, max: null } };
    await show([{ id: 2, elementType: 'radioBtn' }, { id: 1, elementType: 'numInput', ...limits }, SEND]);
    await settle();
    expect(warn).toHaveBeenCalledOnce();
    type('1', '7');
    find('1').dispatchEvent(new Event('blur'));
    expect(find('1')).toHaveProperty('value', '7');
    await settle();
  });

  // The default is matched by id, and numbers and strings are the same there: '7' finds 7. The
  // match is exact, so 1 picks 'b' and not the option with id 10. In a map the key serves as id,
  // and values come out as strings. With no options to choose from, a required select doesn't
  // block the button.
  it.each<[string, object, string[]]>([
    [
      'multiselect',
      { select: { options: { 7: { label: 'A' }, 8: { label: 'B', value: 2 } }, defaultOption: 8 } },
      ['2'],
    ],
    [
      'multiselect',
      {
        select: {
          options: [
            { id: 10, value: 'a' },
            { id: 1, value: 'b' },
          ],
          defaultOption: 1,
        },
      },
      ['b'],
    ],
    ['multiselect', { select: { options: [] }, required: must }, []],
    ['imgMultiselect', { select: { options: [{ id: 7, value: 7 }], defaultOption: '7' } }, ['7']],
  ])('%s with %j begins with %j', async (elementType, more, value) => {
    await show([{ id: 1, elementType, ...more }, SEND]);
    await settle();
    tap('99');
    expect(lastSubmission()![0]).toMatchObject({ value: value.length ? value : [] });
    await settle();
  });

  // '0' and [] are truthy in JavaScript, so a bare truth test would read both as on.
  it.each([
    ['0', false],
    [[], false],
    [1, true],
    ['true', true],
  ])('is required and hidden as %j says', async (flag, isOn) => {
    await show([
      { id: 1, elementType: 'textInput', required: { use: flag } },
      { id: 2, elementType: 'textInput', hidden: flag },
      SEND,
    ]);
    expect(find('99')).toHaveProperty('disabled', isOn);
    expect(root().querySelector<HTMLElement>('#d2lkz2v0-2')!.style.visibility === 'hidden').toBe(isOn);
  });

  // Text has to keep its "\n", so the two values that would collapse it are swapped for their
  // nearest relatives: normal becomes pre-line, nowrap becomes pre.
  it.each([
    [undefined, 'pre-line'],
    ['normal', 'pre-line'],
    ['nowrap', 'pre'],
    ['pre-wrap', 'pre-wrap'],
  ])('with text in "%s" keeps its line breaks', async (whiteSpace, shown) => {
    await show([{ id: 1, elementType: 'arbitraryText', textContent: 'a\nb', whiteSpace }]);
    expect(root().querySelector<HTMLElement>('#d2lkz2v0-1')!.style.whiteSpace).toBe(shown);
  });

  // Reading a file is asynchronous. Until it ends the button stays disabled, but the field is not
  // marked as invalid.
  it('with files waits until they are read, and finds no fault meanwhile', async () => {
    const look = { text: 'Choose' };
    await show([
      { id: 1, elementType: 'fileInput', file: { formats: ['.txt'], button: look, hint: look } },
      SEND,
    ]);
    await settle();
    const field = find<HTMLInputElement>('1');
    // A script can't assign a plain array to files, so the property is redefined on this one
    // input.
    Object.defineProperty(field, 'files', { value: [new File(['Hi'], 'a.txt', { type: 'text/plain' })] });
    field.dispatchEvent(new Event('change'));
    expect(root().querySelector('#d2lkz2v0-1')!.className).not.toContain('invalid');
    expect(find('99')).toHaveProperty('disabled', true);
    // The read doesn't end with a single step of the clock, so the check is repeated until it
    // holds.
    await vi.waitFor(() => expect(find('99')).toHaveProperty('disabled', false));
    tap('99');
    expect(lastSubmission()![0]).toMatchObject({ value: 'data:text/plain;base64,SGk=' });
    await settle();
  });

  // The line break inside "javascript:" matters: browsers drop it when they parse an address, so a
  // plain comparison of the prefix would miss it. The <b> has to survive, which shows that markup
  // is filtered and not just thrown away.
  it('from outside brings neither scripts nor handlers', async () => {
    const defaultHtml =
      '<b onclick="steal()">Hi</b><script>steal()</script><a href="javascript:steal()">x</a>';
    await show([
      { id: 1, elementType: 'html-input', defaultHtml },
      { id: 2, elementType: 'link', link: { value: 'java\nscript:steal()', label: 'x' } },
    ]);
    const markup =
      root().querySelector('[id$="-1"]')!.outerHTML + root().querySelector('[id$="-2"]')!.outerHTML;
    expect(markup).toContain('<b>Hi</b>');
    expect(markup).not.toContain('steal');
  });
});

describe('a widget', () => {
  // The second tap falls into the closing movement and leaves no event.
  it('is sent once, however often one taps, and tells of its show and its close', async () => {
    await show([SEND]);
    await settle();
    tap('99');
    tap('99');
    await settle();
    expect(names()).toEqual(['show', 'button_click', 'submit', 'close']);
  });

  // There is no settle before the taps, so they arrive during the appearance. The first is kept
  // and carried out once; the second must not reach the button of page b, and the absence of a
  // close shows that it didn't.
  it('does what is tapped while it appears as soon as it is there, on the page that was tapped', async () => {
    await show(
      [
        { ...SEND, id: 1, pageId: 'a', buttonAction: { type: 'submitAndPage', pageId: 'b' } },
        { ...SEND, pageId: 'b' },
      ],
      { pages: [{ id: 'a' }, { id: 'b' }] },
    );
    tap('1');
    tap('1');
    await settle();
    await settle();
    expect(names()).toEqual(['show', 'button_click', 'submit']);
  });

  it('that is closed while it appears goes as soon as it is there, and rests before it comes again', async () => {
    const hash = await show([{ id: 1, elementType: 'close', icon: '02-cancel' }]);
    tap('1');
    tap('1');
    await settle();
    await settle();
    expect(names()).toEqual(['show', 'button_cancel', 'close']);

    // settle doesn't move the clock, so this call comes at the very moment of the close and is
    // ignored. After 2001 ms the same hash is shown again.
    ecom().widget!.show(hash, 'again');
    await settle();
    expect(names()).toHaveLength(3);
    await vi.advanceTimersByTimeAsync(2001);
    ecom().widget!.show(hash, 'again');
    await settle();
    expect(names().at(-1)).toBe('show');
  });

  // didDismiss comes when the closing movement has ended, not at the tap.
  it('tells the host that its buttons lie free again', async () => {
    const lieFree = vi.fn();
    document.addEventListener('didDismiss', lieFree, { once: true });
    await show([{ id: 1, elementType: 'close', icon: '02-cancel' }]);
    await settle();
    tap('1');
    expect(lieFree).not.toHaveBeenCalled();
    await settle();
    expect(lieFree).toHaveBeenCalledOnce();
  });

  // A widget closed before it has fully appeared reports neither its show nor a close, and its
  // hash doesn't have to rest.
  it('that never appeared leaves no trace, and may come at once', async () => {
    const hash = await show([SEND]);
    ecom().widget!.closeAll();
    await settle();
    expect(names()).toEqual([]);
    ecom().widget!.show(hash, 'again');
    await settle();
    expect(names()).toEqual(['show']);
  });

  // closeAfter is in seconds. The 1000 ms pass while the turn of the page is still moving, because
  // only settle ends movements, so the close is due but held back until the second page is there.
  it('turns one page at a time, and a close that falls due meanwhile waits', async () => {
    const toSecond = { type: 'page', pageId: 'second', closeAfter: 1 };
    await show(
      [
        { id: 1, pageId: 'first', elementType: 'button', buttonAction: toSecond },
        { id: 2, pageId: 'second', elementType: 'button', buttonAction: { type: 'page', pageId: 'nowhere' } },
      ],
      { pages: [{ id: 'first' }, { id: 'second' }] },
    );
    await settle();
    tap('1');
    tap('1');
    await vi.advanceTimersByTimeAsync(1000);
    expect(names()).toEqual(['show', 'button_click']);
    await settle();
    await settle();
    expect(names()).toEqual(['show', 'button_click', 'close']);
  });

  // Typed text must be inserted literally. "{{5}}" must not be filled in a second time, and "$&"
  // would stand for the matched text if it were passed to replace as a string. {{7}} names no
  // element and becomes empty, and the spaces in ' 1 ' don't count.
  it('carries values to the next page, and asks only for what people can see', async () => {
    const radio = {
      size: 20,
      availableBtns: [
        { label: 'Yes', value: 'yes' },
        { label: 'No', value: 'no', elementId: 3 },
      ],
    };
    await show(
      [
        { id: 1, pageId: 'a', elementType: 'textInput', name: 'firstName' },
        { id: 2, pageId: 'a', elementType: 'button', buttonAction: { type: 'page', pageId: 'b' } },
        { id: 4, pageId: 'b', elementType: 'radioBtn', radio, required: must },
        { id: 3, pageId: 'b', elementType: 'textArea', hidden: true, required: must },
        { id: 5, pageId: 'b', elementType: 'textInput', sourceElementId: ' 1 ' },
        { id: 6, pageId: 'b', elementType: 'arbitraryText', textContent: 'Hello, {{ 1 }}!{{7}}' },
        { ...SEND, pageId: 'b' },
      ],
      { pages: [{ id: 'a' }, { id: 'b' }] },
    );
    await settle();
    type('1', '{{5}} $& Anna');
    tap('2');
    await settle();
    expect(find<HTMLInputElement>('5').value).toBe('{{5}} $& Anna');
    expect(root().querySelector('#d2lkz2v0-6')?.textContent).toBe('Hello, {{5}} $& Anna!');
    expect(find('99')).toHaveProperty('disabled', true);
    tap('4', '[value=yes]');
    expect(find('99')).toHaveProperty('disabled', false);
    // Choosing "no" reveals element 3 through its elementId. It is required and empty, so the
    // button closes again; with "yes" it stays hidden and isn't asked for.
    tap('4', '[value=no]');
    expect(find('99')).toHaveProperty('disabled', true);
  });

  // The button has to stay enabled here, since a disabled one would swallow the tap and nothing
  // would turn red. Page b also has an empty required field, but it isn't marked, and no click is
  // reported.
  it('tells what is missing when a button wants to go on, but only on the page that people see', async () => {
    const buttonAction = { type: 'submitAndPage', pageId: 'b' };
    await show(
      [
        { id: 1, pageId: 'a', elementType: 'textInput', required: must },
        { id: 2, pageId: 'a', elementType: 'button', type: 'submit', buttonAction },
        { id: 3, pageId: 'b', elementType: 'textInput', required: must },
      ],
      { pages: [{ id: 'a' }, { id: 'b' }] },
    );
    await settle();
    tap('2');
    const inRed = [...root().querySelectorAll('[class*=invalid]')].map(({ id }) => id);
    expect(inRed).toEqual(['d2lkz2v0-1']);
    expect(names()).toEqual(['show']);
  });

  // Only the second widget is registered; the first was given its show id by the caller. That id,
  // 'show', goes into the request, and the id in the answer marks the events of the new widget.
  it('leads to the next one, which knows where it comes from', async () => {
    const requests: unknown[] = [];
    services.set('/widgets/register', (body) => {
      requests.push(body);
      return { widgetShowId: 'next-show' };
    });
    services.set('/widgets/next', () => ({ settings: { elementsProps: [{ ...CARD, ...SEND }] } }));
    await show([{ id: 1, elementType: 'button', buttonAction: { type: 'next', widgetHash: 'next' } }]);
    await settle();
    tap('1');
    await settle();
    await settle();
    expect(requests).toEqual([{ widgetHash: 'next', widgetShowId: 'show', sessionKey: '' }]);
    expect(events.at(-1)).toEqual(['ecom_popup_show', { widget_meta: { widget_show_id: 'next-show' } }]);
  });

  it('leads nowhere any more once everything is closed', async () => {
    services.set('/widgets/next', () => ({ settings: { elementsProps: [{ ...CARD, ...SEND }] } }));
    let register!: (answer: object) => void;
    // The answer is held back until everything is closed. When it comes late, it must not bring up
    // the next widget, so no second show is reported.
    services.set('/widgets/register', () => new Promise((resolve) => (register = resolve)));
    await show([{ id: 1, elementType: 'button', buttonAction: { type: 'next', widgetHash: 'next' } }]);
    await settle();
    tap('1');
    await settle();
    ecom().widget!.closeAll();
    register({ widgetShowId: 'next-show' });
    await settle();
    expect(names()).toEqual(['show', 'button_click', 'close']);
  });

  // Each row leaves nothing to see on the page that opens: no element, an unknown type, no size, a
  // hidden button, or a button on the other page. With its overlay in use, such a widget would
  // only cover the app, so it isn't mounted at all.
  it.each<[object[], object?]>([
    [[]],
    [[{ elementType: 'unheard-of' }]],
    [[{ ...SEND, size: null }]],
    [[{ ...SEND, hidden: '1' }]],
    [[{ ...SEND, pageId: 'b' }], { pages: { a: {}, b: {} } }],
  ])('of %j never lays itself over the app', async (elements, settings) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    await show(elements, { overlay: { use: true }, ...settings });
    expect(root().children).toHaveLength(1);
  });

  // Element 2 has no page and is shown either way. Element 3 belongs to a page that is gone, so it
  // is dropped if the remaining page has an element of its own; otherwise dropping it would leave
  // too little, and all are shown.
  it.each([
    ['nothing of a deleted page', 'new', [true, true, false]],
    ['everything if nothing is in its place', 'old', [true, true, true]],
  ])('shows on its only page %s', async (_what, pageId, shown) => {
    const elements = [
      { ...SEND, id: 1, pageId },
      { ...SEND, id: 2 },
      { ...SEND, id: 3, pageId: 'old' },
    ];
    await show(elements, { pages: [{ id: 'new' }] });
    await settle();
    expect([1, 2, 3].map((id) => !!root().querySelector(`#d2lkz2v0-${id}`))).toEqual(shown);
  });

  // The keys stand in for ids, so 5 can be tapped without an id of its own. Page ids match whether
  // written as the number 2, the string '2' or a key.
  it('written as maps is the same widget', async () => {
    const toSecond = { type: 'page', pageId: 2 };
    const elementsProps = {
      5: { ...CARD, pageId: 1, elementType: 'button', buttonAction: toSecond },
      99: { ...CARD, ...SEND, pageId: '2' },
    };
    await show([], { elementsProps, pages: { 1: { title: 'One' }, 2: { title: 'Two' } } });
    await settle();
    tap('5');
    await settle();
    tap('99');
    await settle();
    expect(names()).toEqual(['show', 'button_click', 'button_click', 'submit', 'close']);
  });

  const RATING = { id: 1, elementType: 'star-rating', required: must };
  // Only the time of day counts for this kind of timer, so endsIn(9) is 00:00:09, a countdown of
  // nine seconds.
  const endsIn = (seconds: number) => ({
    id: 1,
    elementType: 'timer',
    timestamp: { type: 'forAWhile', value: new Date(2020, 0, 1, 0, 0, seconds).getTime() },
    actionOnEnd: { type: 'cancel' },
  });

  // A cross is added only if the overlay is on and nothing else lets people out. A button that is
  // disabled or leads to a page that doesn't exist is no way out. A timer is one if it ends soon:
  // 9 seconds are enough, 11 are not.
  it.each<[string, object[], object, boolean]>([
    ['a way out', [{ id: 1, elementType: 'close' }], { use: '1' }, false],
    ['a tap beside it', [{ id: 1, elementType: 'rectangle' }], { use: 1, clickable: '1' }, false],
    ['no layer', [{ id: 1, elementType: 'rectangle' }], { use: '0' }, false],
    ['nothing of that', [{ id: 1, elementType: 'rectangle' }], { use: true, clickable: null }, true],
    [
      'a star that closes it',
      [{ ...RATING, starActions: [{ star: 1, actionType: 'submit' }] }],
      { use: 1 },
      false,
    ],
    ['a near end', [endsIn(9)], { use: true }, false],
    ['a far end', [endsIn(11)], { use: true }, true],
    ['a button to nowhere', [{ ...SEND, buttonAction: { type: 'page', pageId: 'x' } }], { use: true }, true],
    ['a form to fill in', [SEND, { id: 1, elementType: 'textInput', required: must }], { use: true }, true],
  ])('with %s can be closed', async (_what, elements, overlay, needsCross) => {
    await show(elements, { overlay });
    await settle();
    const cross = root().querySelector<HTMLElement>('[class*=close-button]');
    expect(!!cross).toBe(needsCross);
    cross?.click();
    await settle();
    // Without a cross nothing was clicked, so the widget must still be open; with one, the click
    // has to close it.
    expect(names().includes('close')).toBe(needsCross);
  });

  // The date is ignored and the local time of day is the length: 01:00:05 gives one hour and five
  // seconds. A moment before 1970 is valid although its number is usually negative. A value that
  // can't be read drops the timer; counted as zero, it would end at once and close the widget,
  // which the last check rules out.
  it.each([
    ['forAWhile', '00:20:00', '0дней0часов20минут0секунд'],
    ['forAWhile', '2020-01-01 01:00:05', '0дней1час0минут5секунд'],
    ['forAWhile', new Date(1969, 11, 31, 12, 20).getTime(), '0дней12часов20минут0секунд'],
    ['forAWhile', 'soon', undefined],
    ['forAWhile', null, undefined],
    ['inTime', '', undefined],
    ['inTime', 0, undefined],
  ])('counting down %s "%s" shows %s', async (type, value, shown) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const timer = {
      id: 1,
      elementType: 'timer',
      timestamp: { type, value },
      actionOnEnd: { type: 'cancel' },
    };
    await show([timer, SEND]);
    await settle();
    expect(root().querySelector('#d2lkz2v0-1')?.textContent).toBe(shown);
    await vi.advanceTimersByTimeAsync(5000);
    expect(names()).toEqual(['show']);
  });

  // settle takes no time, so the clock still shows all 5 seconds after it. Four seconds later one
  // is left, and the fifth ends the countdown; needTrack adds the timer_end event before the
  // close.
  it('ends its countdown on the page that shows it', async () => {
    const timestamp = { type: 'forAWhile', value: '2020-01-01T00:00:05' };
    await show([
      { id: 1, elementType: 'timer', timestamp, actionOnEnd: { type: 'cancel', needTrack: true } },
    ]);
    await settle();
    const clock = () => root().querySelector('#d2lkz2v0-1')?.textContent;
    expect(clock()).toBe('0дней0часов0минут5секунд');
    await vi.advanceTimersByTimeAsync(4000);
    expect(clock()).toBe('0дней0часов0минут1секунда');
    await vi.advanceTimersByTimeAsync(1000);
    await settle();
    expect(names()).toEqual(['show', 'timer_end', 'close']);
  });
});

// The two actions of the button tell the outcomes apart: a new registration submits the widget, an
// existing one cancels it.
describe('a registration', () => {
  const form = [
    { id: 1, elementType: 'textInput', name: 'firstName', defaultValue: 'Анна' },
    { id: 2, elementType: 'phoneInput', name: 'phone', required: must },
    {
      id: 3,
      elementType: 'kvrButton',
      title: 'Join',
      buyerGroup: { id: 7 },
      registrationChannel: { id: 'cafe' },
      kvrButtonActionRegistered: { type: 'submit' },
      kvrButtonActionExists: { type: 'cancel' },
    },
  ];

  // After a refusal or a minute of silence the widget stays open, the button gets its label back
  // and an alert is shown once.
  it.each([
    [{ success: true }, ['show', 'button_click', 'submit', 'close']],
    [{ success: true, already_registered: true }, ['show', 'button_cancel', 'close']],
    [{ success: false }, ['show']],
    // The backend keeps silent.
    [undefined, ['show']],
  ])('answered with %j ends in %j', async (answer, reports) => {
    const complain = vi.spyOn(window, 'alert').mockImplementation(() => {});
    const sent: unknown[] = [];
    let reply!: (answer?: object) => void;
    services.set('https://backend/widget-lead-unauthorized', (body) => {
      sent.push(body);
      // The request stays open until reply is called, which leaves time to look at the waiting
      // button.
      return new Promise((resolve) => (reply = resolve));
    });
    await show(form, { kvrOrganizationId: 12 });
    await settle();
    expect(find('3')).toHaveProperty('disabled', true);
    type('2', '+7 (916) 111 - 22 - 33');
    tap('3');
    // What is typed meanwhile doesn't open the button for a second registration.
    type('1', 'Анна');
    tap('3');
    await vi.advanceTimersByTimeAsync(0);
    expect(find('3').textContent).toBe('Подождите...');
    // One entry only: the second tap sent nothing. The phone goes out as bare digits, and group
    // and channel come from the button's settings.
    expect(sent).toEqual([
      {
        phone: '79161112233',
        name: 'Анна',
        organization_id: 12,
        buyer_group_id: 7,
        sale_point_id: 'cafe',
      },
    ]);
    if (answer) {
      reply(answer);
    }
    await vi.advanceTimersByTimeAsync(answer ? 0 : 60_000);
    expect(find('3').textContent).toBe('Join');
    await settle();
    expect(names()).toEqual(reports);
    expect(complain).toHaveBeenCalledTimes(answer?.success ? 0 : 1);
    complain.mockRestore();
  });
});

describe('an embedded widget', () => {
  const holder = () => document.getElementById('place')!;
  beforeEach(() => document.body.insertAdjacentHTML('beforeend', '<div id="place"></div>'));
  // Runs before the file-wide afterEach calls closeAll, so each test here has to empty the holder
  // through close itself.
  afterEach(() => {
    expect(holder().children).toHaveLength(0);
    holder().remove();
  });

  it('is closed by its hash alone, also while it is still being fetched', async () => {
    const { embed, close } = ecom().widget!;
    services.set('/widgets/poll', () => ({ settings: { elementsProps: [{ ...CARD, ...SEND }] } }));
    embed('poll', 'place');
    await settle();
    expect(holder().children).toHaveLength(1);
    close('poll');
    await settle();
    expect(names()).toEqual(['show', 'close']);

    // Closed before its settings arrive, the second widget never appears, and the two earlier
    // events remain the only ones.
    embed('poll', 'place');
    close('poll');
    await settle();
    expect(names()).toHaveLength(2);
  });

  // The holder now shows 'thanks', yet the page that embedded 'poll' knows only that hash, so it
  // has to close whatever took its place.
  it('is closed by the hash that was asked for, whatever it has led to', async () => {
    const buttonAction = { type: 'next', widgetHash: 'thanks' };
    const { embed, close } = ecom().widget!;
    services.set('/widgets/poll', () => ({
      settings: { elementsProps: [{ ...CARD, id: 1, elementType: 'button', buttonAction }] },
    }));
    services.set('/widgets/thanks', () => ({ settings: { elementsProps: [{ ...CARD, ...SEND }] } }));
    embed('poll', 'place');
    await settle();
    holder().querySelector('button')!.click();
    await settle();
    await settle();
    expect(holder().textContent).toBe('Send');
    close('poll');
    await settle();
  });
});
