import { Refusal, text, type Call, type Endpoints } from '../call.mts';
import { article, ARTICLES } from '../data/articles.mts';
import { SALE_POINTS } from '../data/places.mts';
import { drawPicture } from '../pictures/album.mts';

export const content: Endpoints = {
  'content-item': ({ body }) => {
    const found = article(text(body.id));
    if (!found) {
      throw new Refusal('Материал не найден');
    }
    const { id, title, picture, text: html, button } = found;
    const point = SALE_POINTS.find((known) => id === `place-${known.id}`) ?? SALE_POINTS[0];
    return {
      item: {
        id,
        title,
        show_title: true,
        text: html,
        images: [`/pictures/${picture}.svg`],
        image_ratio: ratioOf(picture),
        button_text: button?.text ?? '',
        button_action: button?.action ?? '',
        button_action_param: button?.param ?? '',
        physical_sale_point: { ...point, organization_brand_ids: '{kitchen}' },
        custom_css: '',
      },
    };
  },

  'content-list': newsOf,
  'content-category': newsOf,

  'recipes-list': () => ({
    list: [{ card_image: '/pictures/recipe-cocoa.svg' }, { card_image: '/pictures/recipe-pancakes.svg' }],
  }),

  'cross-url': () => ({ url: '/pages/partners' }),
};

function ratioOf(picture: string): number {
  const drawing = drawPicture(`/pictures/${picture}.svg`);
  return drawing ? drawing.width / drawing.height : 1;
}

function newsOf({ body }: Call): object {
  return {
    category: {
      id: text(body.category_id) || text(body.id),
      title: 'Новости и акции',
    },
    list: ARTICLES.map(({ id, title, lead, picture }) => {
      const image = `/pictures/${picture}.svg`;
      return {
        id,
        title,
        text: lead,
        img: image,
        small_img: image,
        images: [image],
      };
    }),
  };
}
