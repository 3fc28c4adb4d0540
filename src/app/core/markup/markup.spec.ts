/*
 * Checks the markup helpers by their exact output: typed text turned into links, backend markup
 * stripped of what it may not hold, and a player cut out of embedding code and resized. The tables
 * pair an input with what must come out, and the last one goes through both the sanitizing and the
 * resizing.
 */
import { fitVideo } from './fit-video';
import { linkText } from './link-text';
import { sanitizeMarkup } from './sanitize-markup';

/**
 * Both arguments go in as they are, so the rows have to pass them escaped already.
 */
const link = (address: string, words: string) => `<a data-outside-link href="${address}">${words}</a>`;

// Brackets and full stops around an address stay outside the link, and a scheme in capitals is
// kept as typed. A quotation mark inside an address is escaped, or it would end the `href` early.
it.each([
  ['Меню на www.cafe.ru.', `Меню на ${link('http://www.cafe.ru', 'www.cafe.ru')}.`],
  [
    '(HTTPS://cafe.ru/a?b=1&c=2)',
    `(${link('HTTPS://cafe.ru/a?b=1&amp;c=2', 'HTTPS://cafe.ru/a?b=1&amp;c=2')})`,
  ],
  ['Пишите: anna@cafe.ru', `Пишите: ${link('mailto:anna@cafe.ru', 'anna@cafe.ru')}`],
  ['mailto:anna@cafe.ru', link('mailto:anna@cafe.ru', 'anna@cafe.ru')],
  ['<b>Скидка</b>\r\n20 %', '&lt;b&gt;Скидка&lt;/b&gt;<br/>20 %'],
  ['http://a.ru/"id="b', link('http://a.ru/&quot;id=&quot;b', 'http://a.ru/&quot;id=&quot;b')],
])('shows %s with its links', (text, markup) => {
  expect(linkText(text)).toBe(markup);
});

// A refused address costs a link only its `href`, while a frame without an https address or one of
// the app's own goes altogether, hence the empty result of the last row.
it.each([
  [
    '<style>.a{color:red}</style><p class="a">Акция</p>',
    '<style>.a{color:red}</style><p class="a">Акция</p>',
  ],
  [
    '<iframe src="https://video.ru/1" allowfullscreen=""></iframe>',
    '<iframe src="https://video.ru/1" allowfullscreen=""></iframe>',
  ],
  ['<img src="x" onerror="steal()"><script>steal()</script>', '<img src="x">'],
  ['<a href="tg://resolve?domain=cafe">Чат</a>', '<a href="tg://resolve?domain=cafe">Чат</a>'],
  ['<img src="data:image/gif;base64,R0">', '<img src="data:image/gif;base64,R0">'],
  ...[
    'javascript:steal()',
    ' java\nscript://%0asteal()',
    'VBScript:steal()',
    'data:text/html,<script>steal()</script>',
    'file:///data/app/settings',
  ].map((address) => [`<a href="${address}">Меню</a>`, '<a>Меню</a>']),
  ['<iframe src="javascript:steal()"></iframe><iframe src="http://video.ru/1"></iframe>', ''],
])('leaves of the markup %s only what is harmless', (html, clean) => {
  expect(sanitizeMarkup(html)).toBe(clean);
});

it.each([
  [
    '<p>Урок</p><iframe width="560" height="315" src="https://video.ru/1" onload="steal()"></iframe>',
    'https://video.ru/1',
  ],
  ['<iframe src="//video.ru/1"></iframe>', 'https://video.ru/1'],
  ['<iframe src="http://video.ru/1"></iframe>', undefined],
  ['<iframe src="javascript:steal()"></iframe>', undefined],
  ['<script>steal()</script>', undefined],
])('takes out of %s the player of %s', (markup, src) => {
  const player = document.createElement('div');
  player.innerHTML = fitVideo(markup, 360, 1.5);
  const frame = player.querySelector('iframe');
  expect(frame?.getAttribute('src')).toBe(src);
  expect(frame?.outerHTML ?? '').not.toContain('steal');
  // The width of 360 divided by the ratio of 1.5 gives 240, whatever size the code asked for.
  // Without a player `fitVideo` returns an empty text, so there is no frame to measure.
  expect([frame?.width, frame?.height]).toEqual(src ? ['360', '240'] : [undefined, undefined]);
});
