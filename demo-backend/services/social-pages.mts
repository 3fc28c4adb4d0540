/*
 * Plays the pages of social networks for signing in, joining a group and publishing a post. One
 * table maps each path to a function that draws the body from the query, and the loop at the end
 * makes every entry a GET route wrapped by page(). Nothing is stored on the server: the step
 * reached travels in the link that the visitor follows.
 */
import type { FastifyInstance } from 'fastify';
import { SOCIAL_DONE } from '../../src/editions/hosts.ts';
import { page } from './page.mts';

/** Where each network leads after its sign-in, with the buyer's consent and without. */
const ANSWERS: Record<string, { title: string; yes: string; no: string }> = {
  vkontakte: { title: 'ВКонтакте', yes: 'code=demo', no: 'error=denied&error_description=Refused' },
  odnoklassniki: { title: 'Одноклассники', yes: 'access_token=demo&expires=0', no: 'error=access_denied' },
};

/**
 * An address that begins with a question mark keeps the current path, so ?joined=1 opens the same
 * page in its second state.
 */
const go = (url: string, text: string, name = '') => `<a class="button ${name}" href="${url}">${text}</a>`;

const POST = `<p>«Лучшие булочки с корицей в городе. Кто со мной в субботу?»</p>
  <img src="/pictures/news-bread.svg" alt="">`;

/** The pages of social networks, as far as a bonus leads through them. */
export function serveSocialPages(app: FastifyInstance): void {
  const pages: Record<string, (query: Record<string, string | undefined>) => string> = {
    '/pages/social-login': ({ network = '' }) => {
      const { title, yes, no } = ANSWERS[network] ?? ANSWERS['vkontakte']!;
      // The outcome stands after the # sign, and browsers don't send that part to the server. Both
      // links therefore get the same page, and the answer has to be read from the address.
      return `<h1>${title}</h1><p>Кафе хочет узнать ваше имя и публиковать записи с вашего согласия.</p>
        ${go(`/pages/social-entered#${yes}`, 'Разрешить')}
        ${go(`/pages/social-entered#${no}`, 'Отказаться')}`;
    },
    '/pages/social-entered': () => '<h1>Готово</h1><p>Вернитесь в приложение.</p>',
    '/pages/social-group': ({ joined }) =>
      joined
        ? '<h1>Вы в группе</h1><p>Закройте страницу и получите бонусы в приложении.</p>'
        : `<h1>Кафе и друзья</h1><p>Рецепты, розыгрыши и свежая выпечка каждый день.</p>
          ${go('?joined=1', 'Вступить в группу')}`,
    '/pages/social-post': ({ published }) =>
      published
        ? `<h1>Опубликовано</h1>${go('#', 'Закрыть', 'js-confirm-widget-cancel')}`
        : `<h1>Новая запись</h1>${POST}${go('?published=1', 'Опубликовать', 'button-pro')}`,
    '/api/social-facebook-post': () =>
      `<h1>Поделиться</h1>${POST}${go('/pages/dialog/share/submit', 'Опубликовать')}`,
    '/pages/dialog/share/submit': () => '<h1>Опубликовано</h1>',
    '/api/social-facebook-group-join': () =>
      `<h1>Кафе и друзья</h1><p>Страница кафе</p>${go(SOCIAL_DONE, 'Нравится')}`,
    // The same constant is the link above and the route here, so the two can't drift apart. It has
    // to be a path, because the loop registers it as one.
    [SOCIAL_DONE]: () => '<h1>Спасибо!</h1>',
  };
  for (const [path, draw] of Object.entries(pages)) {
    app.get<{ Querystring: Record<string, string | undefined> }>(path, async ({ query }, reply) =>
      reply.type('text/html; charset=utf-8').send(page('Соцсети', draw(query))),
    );
  }
}
