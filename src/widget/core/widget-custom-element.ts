import { make } from './dom';
import { STYLESHEET_URL } from './constants';

/** Holds all pop-ups, apart from the styles of the host page. */
export class WidgetCustomElement extends HTMLElement {
  readonly elementsContainer = this.attachShadow({ mode: 'open' });

  constructor() {
    super();
    const style = make('link');
    style.rel = 'stylesheet';
    style.href = STYLESHEET_URL;
    this.elementsContainer.append(style);
  }
}
