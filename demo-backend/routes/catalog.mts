import { list, Refusal, text, type Endpoints } from '../call.mts';
import { MENU } from '../data/menu.mts';
import { allProducts, product, productsOf, type Product } from '../data/products.mts';

/** The menu; guests may read it without signing in. */
export const catalog: Endpoints = {
  'shop-root-category-list-page': () => ({ category_list: CATEGORIES }),

  'shop-product-list-page': ({ body }) => {
    const category = CATEGORIES.find(({ id }) => id === text(body.category_id));
    if (!category) throw new Refusal('Раздел не найден');
    return {
      category,
      category_list: [],
      product_list: productsOf(category.id),
    };
  },

  'shop-product-search-list-page': ({ body }) => {
    const words = text(body.product_name).toLowerCase();
    const matches = ({ name }: { name: string }) => name.toLowerCase().includes(words);
    if (!words) return { category_list: [], product_list: [] };
    return {
      category_list: CATEGORIES.filter(matches),
      product_list: allProducts().filter(matches),
    };
  },

  'product-list-no-auth-hierarchical': () =>
    Object.fromEntries(
      MENU.map(({ id, name }) => [
        id,
        {
          id,
          name,
          products: Object.fromEntries(productsOf(id).map((dish) => [dish.id, brief(dish)])),
        },
      ]),
    ),

  'related-products-recommendation': ({ body }) => {
    const chosen = new Set(list(body.products_ids));
    const offered = ['croissant', 'cookie', 'lemonade', 'honey-cake', 'cappuccino', 'muffin'];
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

const CATEGORIES = MENU.map(({ id, name, description }) => ({
  id,
  external_id: `till-${id}`,
  name,
  description,
  raw_image_url: `/pictures/category-${id}.svg`,
  image_url: `/pictures/category-${id}.svg`,
  is_external_url: false,
  external_url: '',
  active: true,
  hidden: false,
  error_message: '',
}));

/** The whole menu in one answer names single additions by id only. */
function brief({ modifiers, ...dish }: Product): object {
  if (!modifiers.single) return { ...dish, modifiers };
  const single = Object.fromEntries(modifiers.single.map(({ id }) => [id, true]));
  return { ...dish, modifiers: { ...modifiers, single } };
}

function slideOf(id: string): object {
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
