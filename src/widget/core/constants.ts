import type { WidgetElementType } from './widget-props';

/** First part of every class and DOM id that the engine makes. */
export const UNIQ_ID = 'd2lkz2v0';

/** Address of the widget service, unless the page names another. */
export const WIDGETS_API = '/widgets';

/** The platform's API, which registers customers, unless the page names another. */
export const KVR_API = '/api/';
export const KVR_WIDGET_LEAD_UNAUTHORIZED = 'widget-lead-unauthorized';

/** The style sheet lies beside the engine's script. */
const script = document.currentScript as HTMLScriptElement | null;
export const STYLESHEET_URL = new URL('styles/widget.css', script?.src || document.baseURI).href;

/** Kinds without a size of their own: they don't widen the page and aren't animated. */
export const NO_SIZE_ELEMENTS: readonly WidgetElementType[] = ['hidden-input', 'html-input'];

/** Fetches the mask pictures of rectangles for us, where their hosts don't allow it; "" loads them directly. */
export const MASK_PROXY = '';
