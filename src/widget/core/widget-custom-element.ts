import { make } from './dom';
import { STYLESHEET_URL } from './constants';

/** Holds all pop-ups, apart from the styles of the host page. */
export class WidgetCustomElement extends HTMLElement {
  readonly elementsContainer = this.attachShadow({ mode: 'open' });

  /** Without its styles a widget would be a heap of words. */
  readonly styled: Promise<unknown>;

  constructor() {
    super();
    const style = make('link');
    this.styled = new Promise((resolve) => (style.onload = style.onerror = resolve));
    style.rel = 'stylesheet';
    style.href = STYLESHEET_URL;
    this.elementsContainer.append(style);
    // A link to nowhere would take the host to its first page.
    this.elementsContainer.addEventListener('click', (event) => {
      const link = (event.target as Element).closest('a');
      if (/^#?$/.test(link?.getAttribute('href') ?? 'none')) {
        event.preventDefault();
      }
    });
    // A sheet of the host that lies below would take the focus back from our fields.
    window.addEventListener('focus', (event) => event.target === this && event.stopPropagation(), true);
  }
}
