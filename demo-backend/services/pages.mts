/*
 * Registers GET routes that answer with small HTML pages. The texts lie in a table, are picked by
 * the name in the address and wrapped by page(); a name that isn't there goes to the app's
 * not-found handler. The taxi page and the latte art lesson have routes of their own.
 */
import type { FastifyInstance } from 'fastify';
import { article } from '../data/articles.mts';
import { latteArt } from './latte-art.mts';
import { page } from './page.mts';

/** Web pages that the app opens in a browser or a frame. */
export function servePages(app: FastifyInstance): void {
  // Built once, when the routes are registered. The article for bread must exist by then: story()
  // destructures it, and an absent one would throw a TypeError at the start.
  const pages: Record<string, string> = {
    bread: story('bread-story'),
    partners: `<h1>Партнёры</h1>
      <p>Покажите карту друга — и получите подарок у соседей.</p>
      <p><b>Книжный на Рубинштейна</b><br>−10% на все книги</p>
      <p><b>Цветы «Пион»</b><br>Открытка к каждому букету</p>
      <p><b>Велопрокат у канала</b><br>Второй час бесплатно</p>`,
    'personal-data': `<h1>Ваши данные</h1>
      <p>Имя, телефон и день рождения нужны, чтобы вести вашу карту гостя. Никому другому мы их не отдаём и удалим, как только вы попросите.</p>`,
    'table-booking': '<h1>Столик</h1><p>Позвоните нам, и мы оставим для вас место у окна.</p>',
    'fireside-menu': `<h1>Меню вечера</h1>
      <p><b>Какао с зефиром</b><br>290 ₽, второе — 145 ₽</p>
      <p><b>Тыквенный суп</b><br>С семечками и сливками, 360 ₽</p>
      <p><b>Яблочный пирог</b><br>Тёплый, с шариком пломбира, 320 ₽</p>`,
    'gift-cards': `<h1>Подарочные карты</h1>
      <p>Карта на 1000, 3000 или 5000 ₽ — на завтраки, кофе и всё остальное.</p>
      <p>Спросите у бариста в любом нашем кафе.</p>`,
  };

  app.get<{ Params: { name: string } }>('/pages/:name', async ({ params: { name } }, reply) => {
    // Inherited keys such as toString must not pass for page names.
    if (!Object.hasOwn(pages, name)) {
      return reply.callNotFound();
    }
    return reply.type('text/html; charset=utf-8').send(page('Кафе', pages[name]!));
  });

  app.get('/taxi/route', async (_request, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(
        page(
          'Такси',
          '<h1>Такси</h1><p>Здесь откроется приложение такси: откуда и куда, мы уже подсказали.</p>',
        ),
      ),
  );

  // latteArt() returns a whole document, so it goes out without page(). Fastify prefers a fixed
  // path to one with a parameter, so this route wins over /pages/:name in whatever order they are
  // registered.
  app.get('/pages/latte-art', async (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(latteArt()),
  );
}

function story(id: string): string {
  const { title, text, pictures } = article(id)!;
  return `<img src="/pictures/${pictures[0]}.svg" alt=""><h1>${title}</h1>${text}`;
}
