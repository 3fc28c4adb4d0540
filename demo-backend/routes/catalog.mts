/*
 * Serves categories, their products, search results and a slider of suggestions from the static
 * menu data. Handlers pick categories, often through isIn, then describe turns a category into its
 * wire form and byId turns products into a keyed object. Nothing here changes state.
 */
import { list, Refusal, text, type Endpoints } from '../call.mts';
import { MENU, SHOWCASE_OF_BAKERY, type Category } from '../data/menu.mts';
import { CATEGORIES, product, productsOf } from '../data/products.mts';
import type { Values } from '../state/types.mts';

/** The menu; guests may read it without signing in. */
export const catalog: Endpoints = {
  'shop-root-category-list-page': ({ body }) => ({
    category_list: MENU.filter(isIn(body)).map(describe),
  }),

  'shop-product-list-page': ({ body }) => {
    // Looks through CATEGORIES rather than MENU and without the showcase filter, so a category
    // opens by its id whatever showcase the request names.
    const category = CATEGORIES.find(({ id }) => id === text(body.category_id));
    if (!category) {
      throw new Refusal('Раздел не найден');
    }
    return {
      category: describe(category),
      category_list: (category.parts ?? []).map(describe),
      product_list: byId(productsOf(category)),
    };
  },

  'shop-product-search-list-page': ({ body }) => {
    const words = text(body.product_name).toLowerCase();
    const categories = CATEGORIES.filter(isIn(body));
    const matches = ({ name }: { name: string }) => name.toLowerCase().includes(words);
    // Every name includes an empty string, so without this return an empty search would answer
    // with the whole showcase.
    if (!words) {
      return { category_list: [], product_list: {} };
    }
    // Categories and products are matched by name separately: a dish is found even if its
    // category's name doesn't match. A dish that sits in several categories comes out once,
    // because byId keeps one entry per id.
    return {
      category_list: categories.filter(matches).map(describe),
      product_list: byId(categories.flatMap(productsOf).filter(matches)),
    };
  },

  'product-list-no-auth-hierarchical': ({ body }) =>
    Object.fromEntries(
      CATEGORIES.filter(isIn(body)).map((category) => [
        category.id,
        { id: category.id, name: category.name, products: byId(productsOf(category)) },
      ]),
    ),

  'related-products-recommendation': ({ body }) => {
    const chosen = new Set(list(body.products_ids));
    const offered = ['croissant', 'cookie', 'lemonade', 'honey-cake', 'cappuccino', 'muffin'];
    // Takes the first four suggestions that aren't chosen yet. With croissant and cookie chosen,
    // these are lemonade, honey-cake, cappuccino and muffin; with more of them chosen the slider
    // gets shorter.
    const slides = offered.filter((id) => !chosen.has(id)).slice(0, 4);
    return {
      data: {
        title: 'С этим берут',
        block: {
          id: 'related',
          type: 'slider',
          title: 'С этим берут',
          style: {
            marginVertical: 8,
            marginHorizontal: 16,
            borderWidthVertical: 0,
            borderWidthHorizontal: 0,
          },
          image_param: { width: 200, height: 200 },
          slider_options: {
            show_slider_mode: 'all',
            slides_per_view: 2,
            slides_offset: 30,
            space_between: 12,
            free_mode: true,
          },
          slider_content: slides.map(slideOf),
        },
      },
    };
  },
};

const BAKED = ['coffee', 'bakery', 'desserts'];

/** Whether a category belongs to the showcase that the request names. */
function isIn({ product_showcase_id }: Values): (category: Category) => boolean {
  // Only the bakery's showcase narrows the menu, to the ids in BAKED. Any other value lets all
  // categories through.
  return ({ id }) => text(product_showcase_id) !== SHOWCASE_OF_BAKERY || BAKED.includes(id);
}

/**
 * An id such as "cakes-2" loses its final hyphen and digits and gets category-cakes.svg, so copies
 * must be named by that pattern. A category marked hasNoPicture gets an empty address instead.
 */
function describe({ id, name, description, link = '', hasNoPicture }: Category): object {
  // Copies of a category in the big menu share its picture.
  const picture = hasNoPicture ? '' : `/pictures/category-${id.replace(/-\d+$/, '')}.svg`;
  return {
    id,
    external_id: `till-${id}`,
    name,
    description,
    raw_image_url: picture,
    image_url: picture,
    is_external_url: !!link,
    external_url: link,
    active: true,
    hidden: false,
    error_message: '',
  };
}

/** Products go out as an object, in the order of the menu. */
function byId<T extends { id: string }>(products: T[]): Record<string, T> {
  // String keys keep the order they were added in, but ids that look like whole numbers would jump
  // to the front. For a repeated id the first place and the last value win.
  return Object.fromEntries(products.map((entry) => [entry.id, entry]));
}

function slideOf(id: string): object {
  // The ids come from the fixed list of suggestions, so each of them needs a product in the data;
  // without one, reading its picture would throw.
  const dish = product(id)!;
  return {
    file: dish.image_url,
    name: dish.name,
    price: dish.price,
    action_code: 'shop_product',
    action_params: id,
    parent_slider_id: 'related',
    showcase_id: dish.product_showcase_id,
    element_code: `related-${id}`,
  };
}
