import { APP_SETTINGS, shopSettings } from './settings.mts';
import type { Brand } from './brands.mts';
import { SHOWCASE, SHOWCASE_OF_BAKERY } from './menu.mts';

/** The shops that the server can play in place of the usual one; `DEMO_SHOP` names one of them. */
const SHOPS = {
  /** A kitchen and a bakery under one roof, each with a menu of its own. */
  brands: {
    app: { product_showcases_type: 200 },
    shop: {
      is_brands_enabled: true,
      brands: [
        { id: 'kitchen', name: 'Кухня', img: '/pictures/brand-kitchen.svg' },
        { id: 'bakery', name: 'Пекарня', img: '/pictures/brand-bakery.svg' },
      ],
      showcases: [SHOWCASE, { ...SHOWCASE, id: SHOWCASE_OF_BAKERY, client_organization_brand_id: 'bakery' }],
    },
  },
};

export type Shop = keyof typeof SHOPS;

export function shopNamed(name: string): Shop {
  if (!Object.hasOwn(SHOPS, name)) {
    throw new Error(`Unknown shop "${name}". Use one of: ${Object.keys(SHOPS).join(', ')}.`);
  }
  return name as Shop;
}

export function settingsOf(brand: Brand, shop?: Shop): object {
  const own = shop && SHOPS[shop];
  return {
    app_settings: { ...APP_SETTINGS, ...(brand.hasLongMenu && { menu_type: 2 }), ...own?.app },
    shop_settings: { ...shopSettings(brand), ...own?.shop },
  };
}
