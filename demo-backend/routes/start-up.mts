/*
 * Gives the app what it needs to start: style, variables, settings and menus of the brand, and the
 * saved choices for an order. get-state and set-state share the object that valuesOf returns. In
 * get-state the saved values are spread last, so a chosen city replaces the default one.
 */
import { guestOrBuyer, record, type Call, type Endpoints } from '../call.mts';
import { BOTTOM_MENU, sideMenuOf } from '../data/menus.mts';
import { settingsOf } from '../data/shops.mts';
import { styleOf } from '../data/style.mts';
import { variablesOf } from '../data/variables.mts';
import type { Values } from '../state/types.mts';

export const startUp: Endpoints = {
  'app-start': ({ brand, shop }) => ({
    style: styleOf(brand),
    app_variables: variablesOf(brand),
    ...settingsOf(brand, shop),
    integration_settings: { zentor_project_key: `demo-${brand.edition}` },
  }),

  // The style is a JSON string inside the JSON answer, so the reader has to parse it separately.
  graphql: ({ brand }) => ({
    data: { style: { value: JSON.stringify(styleOf(brand)) } },
  }),

  'main-menu': ({ brand }) => ({ side_menu: sideMenuOf(brand), bottom_menu: BOTTOM_MENU }),

  // Most guests live where the first café stands; one brand asks everybody instead.
  'get-state': (call) => ({ ...(!call.brand.asksForCity && { city_id: 'spb' }), ...valuesOf(call) }),

  'set-state': (call) => {
    const values = valuesOf(call);
    // Keys outside ORDER_PARAMETERS are dropped without a refusal.
    for (const [key, value] of Object.entries(record(call.body.items))) {
      if (ORDER_PARAMETERS.has(key)) {
        values[key] = value;
      }
    }
  },

  'release-channel': () => ({ channel: 'stable' }),
  log: () => {},
};

const ORDER_PARAMETERS = new Set([
  'type',
  'city_id',
  'address_id',
  'takeaway_physical_sale_point_id',
  'brand_id',
  'is_nearest_delivery_time',
  'delivery_date',
  'delivery_interval',
  'showcase_id',
]);

/**
 * Returns the stored object itself, not a copy; set-state relies on that to write into it.
 */
function valuesOf(call: Call): Values {
  return (guestOrBuyer(call) ?? call.session).values;
}
