import { WidgetElementComponent } from '../components/widget-element.component';
import { make } from '../core/dom';
import { safeMarkup } from '../core/safe-markup';
import type { WidgetElementProps } from '../core/widget-props';

interface MarkupProps extends WidgetElementProps {
  defaultHtml?: string;
  postHtml?: string;
}

/** Markup of somebody else's: a block of HTML, or the post of a social network. */
export class HTMLInputElementComponent extends WidgetElementComponent<MarkupProps> {
  protected createElementContent(): HTMLElement {
    const { defaultHtml, postHtml } = this.props;
    return make('div', 'widget-element__content', safeMarkup(defaultHtml ?? postHtml ?? ''));
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.element.style.overflow = 'visible';
  }
}
