/*
 * Draws the logo as a background picture, scaled to fit whole into its box and held at the top
 * left corner.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { cssUrl, make } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

export interface LogoProps extends WidgetElementProps {
  logo?: { url?: string; enabled?: boolean };
}

export class LogoElementComponent extends WidgetElementComponent<LogoProps> {
  protected createElementContent(): HTMLElement {
    const content = make('div', 'widget-element__content');
    content.style.background = `${cssUrl(this.props.logo?.url ?? '')} top left / contain no-repeat`;
    return content;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    // Below the 200000 and more that an open multiselect gives itself, above the 10000 plus index
    // of a closed one.
    this.element.style.zIndex = '99999';
  }
}
