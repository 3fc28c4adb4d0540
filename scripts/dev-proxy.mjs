/**
 * With live reload the development server gives out the app, and the demo backend everything else. The app is the
 * start page, scripts and styles at the top, `/media`, `/widget`, `/fonts`, `/img`, and whatever the development server marks with "@".
 */
const OF_THE_BACKEND =
  '^/(?!$|\\?|@|media/|widget/|fonts/|img/|node_modules/|index\\.html|[^/?]+\\.(?:js|css|map|json|ico)(?:\\?|$))|^/env\\.js';

export default { [OF_THE_BACKEND]: { target: process.env.DEMO_BACKEND, changeOrigin: false } };
