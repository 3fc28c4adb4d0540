/*
 * Answers requests for articles, news lists and recipe cards. Articles come from the data by id,
 * and picture names become addresses under /pictures/ through addressOf. Both list endpoints share
 * newsOf, which falls back to the brand's news when the id has no article menu.
 */
import { Refusal, text, type Call, type Endpoints } from '../call.mts';
import { articleMenuCategory } from '../data/article-menus.mts';
import { article, newsFor } from '../data/articles.mts';
import { salePoint } from '../data/places.mts';
import { drawPicture } from '../pictures/album.mts';

export const content: Endpoints = {
  'content-item': ({ body, origin }) => {
    const found = article(text(body.id));
    if (!found) {
      throw new Refusal('Материал не найден');
    }
    const { id, title, pictures, text: html, button, video, place, brand = 'kitchen', css = '' } = found;
    // An article without a known place sends an empty object as its sale point. Otherwise the
    // brand goes out in braces, as "{kitchen}" when the article names none.
    const point = salePoint(place);
    return {
      item: {
        id,
        title,
        show_title: true,
        // One of the classes in it is an address.
        text: html.replaceAll(' /pages/', ` ${origin}/pages/`),
        images: pictures.map(addressOf),
        image_ratio: pictures[0] ? ratioOf(pictures[0]) : 0,
        video_url: video
          ? `<iframe width="560" height="315" src="${video}" title="${title}" allowfullscreen></iframe>`
          : '',
        button_text: button?.text ?? '',
        button_action: button?.action ?? '',
        button_action_param: button?.param ?? '',
        button_element_code: button ? `article-${id}` : '',
        physical_sale_point: point ? { ...point, organization_brand_ids: `{${brand}}` } : {},
        custom_css: css,
      },
    };
  },

  'content-list': newsOf,
  'content-category': newsOf,

  'recipes-list': () => ({
    list: ['recipe-cocoa', 'recipe-pancakes', 'recipe-bread'].map((picture) => ({
      card_image: addressOf(picture),
    })),
  }),

  'cross-url': () => ({ url: '/pages/partners' }),
};

const addressOf = (picture: string) => `/pictures/${picture}.svg`;

function ratioOf(picture: string): number {
  // The ratio comes from the drawing itself, so it follows changes to the picture: 800 by 400
  // gives 2. A picture that can't be drawn counts as a square.
  const drawing = drawPicture(addressOf(picture));
  return drawing ? drawing.width / drawing.height : 1;
}

function newsOf({ body, brand }: Call): object {
  // The two endpoints that share this function may name the category in different fields;
  // category_id wins when both are filled.
  const categoryId = text(body.category_id) || text(body.id);
  const { title, list } = articleMenuCategory(categoryId) ?? {
    title: 'Новости и акции',
    list: newsFor(brand.edition),
  };
  return {
    category: { id: categoryId, title },
    list: list.map(({ id, title, lead, pictures }) => {
      // The first picture doubles as the large and the small preview, and an article without
      // pictures gets empty strings there.
      const images = pictures.map(addressOf);
      return { id, title, text: lead, img: images[0] ?? '', small_img: images[0] ?? '', images };
    }),
  };
}
